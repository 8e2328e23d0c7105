using System.Numerics;

namespace Farshot.Game.Core;

public enum Direction { Up, Right, Down, Left, Back, Forward }

public static class Directions
{
    extension(Vector2 way)
    {
        /// <summary>Which of the four sides a way on the screen leads to; exactly between two it leads to the right or left.</summary>
        public Direction ToDirection() => MathF.Abs(way.X) >= MathF.Abs(way.Y)
            ? way.X >= 0 ? Direction.Right : Direction.Left
            : way.Y > 0 ? Direction.Up : Direction.Down;
    }
}
