using System.Numerics;
using Farshot.Engine.Cameras;
using Farshot.Engine.Canvas;

namespace Farshot.Game.Match.Hud.Damage;

/// <summary>Converts world positions to canvas positions.</summary>
internal static class WorldToCanvas
{
    extension(Camera camera)
    {
        /// <summary>The canvas position of a point in the world. Null when the point is not in view.</summary>
        public Vector2? Find(Vector3 worldPosition, Canvas canvas)
        {
            var seen = camera.ToPicture(worldPosition);
            var (across, down) = (seen.X / camera.PictureSize.X, seen.Y / camera.PictureSize.Y);
            return seen.Z <= 0 || across is < 0 or > 1 || down is < 0 or > 1 ? null : new(across * canvas.Size.X, (1 - down) * canvas.Size.Y);
        }
    }
}
