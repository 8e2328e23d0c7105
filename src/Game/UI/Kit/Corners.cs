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

        /// <summary>Reaches from one height above the parent's lower edge to another below its upper edge: for lists, which take what is left.</summary>
        /// <param name="side">0 at the left edge, 1 at the right one.</param>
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
