using Farshot.Engine;
using Farshot.Engine.Canvas;

namespace Farshot.Game.UI.Kit;

public static class Corners
{
    /// <summary>Attaches an object to a point of its parent: see <see cref="Placement.Hang"/>.</summary>
    public static T Hang<T>(this T part, float anchorX, float anchorY, float x, float y) where T : SceneObject
    {
        part.Require<Placement>().Hang(anchorX, anchorY, x, y);
        return part;
    }

    extension(Placement)
    {
        /// <summary>Centred on a point of the parent, with (0, 0) at its bottom left: for objects that overlap a corner or an edge.</summary>
        public static Placement Around(float anchorX, float anchorY, float x, float y, float size) => Around(anchorX, anchorY, x, y, size, size);

        public static Placement Around(float anchorX, float anchorY, float x, float y, float width, float height) => new()
        {
            AnchorMin = new(anchorX, anchorY),
            AnchorMax = new(anchorX, anchorY),
            Position = new(x, y),
            SizeDelta = new(width, height),
        };

        /// <summary>Vertical strip between two distances from the parent's lower and upper edge: for lists that fill the remaining height.</summary>
        /// <param name="side">0 for the left edge, 1 for the right one.</param>
        public static Placement Column(float side, float x, float width, float bottom, float top) => new()
        {
            AnchorMin = new(side, 0),
            AnchorMax = new(side, 1),
            Pivot = new(side, 0),
            Position = new(x, bottom),
            SizeDelta = new(width, -bottom - top),
        };
    }
}
