using Farshot.Engine;
using Farshot.Engine.Canvas;

namespace Farshot.Game.Debugging;

/// <summary>Generates the icons of the debug pages from digits: each is a pixel's index in the colour palette.</summary>
public static class CheatIconGenerator
{
    public static Picture GenerateSprite(string maskShape, params IReadOnlyList<Color> palette) => new Pixels(maskShape.Split('\n'), palette);

    private sealed class Pixels(string[] rows, IReadOnlyList<Color> palette) : Drawing(rows.Length, rows.Length)
    {
        private const float Size = 1.25f; // no gaps between the pixels

        protected override void Draw(Painter painter)
        {
            for (var y = 0; y < rows.Length; y++)
                for (var x = 0; x < rows[y].Length; x++)
                    if (rows[y][x] - '0' is >= 0 and var color && color < palette.Count) painter.Box(x, y, Size, Size, 0, palette[color]);
        }
    }
}
