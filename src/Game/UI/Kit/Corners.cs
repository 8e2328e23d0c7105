using Farshot.Engine.Canvas;

namespace Farshot.Game.UI.Kit;

public static class Corners
{
    extension(Placement)
    {
        /// <summary>Its middle lies at a point of the parent, (0, 0) its bottom left: for what sits on a corner or an edge, half outside.</summary>
        public static Placement Around(float anchorX, float anchorY, float x, float y, float size) => Around(anchorX, anchorY, x, y, size, size);

        public static Placement Around(float anchorX, float anchorY, float x, float y, float width, float height) => new()
        {
            AnchorMin = new(anchorX, anchorY),
            AnchorMax = new(anchorX, anchorY),
            Position = new(x, y),
            SizeDelta = new(width, height),
        };
    }
}
