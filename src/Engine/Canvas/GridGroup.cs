using System.Numerics;

namespace Farshot.Engine.Canvas;

/// <summary>Places its children in cells of one size, line by line from a corner.</summary>
public class GridGroup : LayoutGroup
{
    public Vector2 CellSize { get; set => Set(ref field, value); } = new(100);
    public Vector2 Spacing { get; set => Set(ref field, value); }

    /// <summary>The number of cells in a line; 0 takes as many as there is room for.</summary>
    public int Columns { get; set => Set(ref field, value); }

    /// <summary>The lines go down instead of to the side.</summary>
    public bool IsVertical { get; set => Set(ref field, value); }

    // The corner in which the first cell stands, if it is not the top left.
    public bool StartsRight { get; set => Set(ref field, value); }
    public bool StartsBelow { get; set => Set(ref field, value); }

    /// <summary>Spreads the cells over the width instead of spacing them evenly: how near and how far apart they may come then.</summary>
    public (float Least, float Most)? Stretch { get; set => Set(ref field, value); }

    /// <summary>Aligns an incomplete last line by itself instead of under the cells above.</summary>
    public bool AlignsLastRow { get; set => Set(ref field, value); }

    public override Vector2 Measure(float? width)
    {
        var size = Size with { X = width ?? Size.X };
        var count = Members.Count;
        var perLine = CellsInLine(size, count);
        var (columns, rows) = Turned(perLine, Lines(count, perLine));
        return Block(columns, rows, GapIn(size.X, columns)) + new Vector2(Padding.Width, Padding.Height);
    }

    protected internal override void Arrange()
    {
        var members = Members;
        if (members.Count == 0) return;
        var perLine = CellsInLine(Size, members.Count);
        var lines = Lines(members.Count, perLine);
        var (columns, rows) = Turned(perLine, lines);
        var gap = GapIn(Size.X, columns);
        var step = CellSize + Spacing with { X = gap };
        for (var i = 0; i < members.Count; i++)
        {
            var isLast = AlignsLastRow && i / perLine == lines - 1;
            var (width, height) = isLast ? Turned(members.Count - i / perLine * perLine, lines) : (columns, rows);
            var (column, row) = Turned(i % perLine, i / perLine);
            if (StartsRight) column = width - 1 - column;
            if (StartsBelow) row = height - 1 - row;
            var spare = Size - new Vector2(Padding.Width, Padding.Height) - Block(width, height, gap);
            Place(members[i], Padding.Left + spare.X * Alignment.X + column * step.X, Padding.Top + spare.Y * (1 - Alignment.Y) + row * step.Y, CellSize);
        }
    }

    private (int Columns, int Rows) Turned(int along, int across) => IsVertical ? (across, along) : (along, across);

    private int CellsInLine(Vector2 size, int count)
    {
        if (Columns > 0) return Math.Min(Columns, count);
        var (room, step, spacing) = IsVertical
            ? (size.Y - Padding.Height, CellSize.Y + Spacing.Y, Spacing.Y)
            : (size.X - Padding.Width, CellSize.X + Spacing.X, Spacing.X);
        return step <= 0 ? count : Math.Clamp((int)((room + spacing + 0.001f) / step), 1, Math.Max(1, count));
    }

    private float GapIn(float width, int columns)
    {
        if (Stretch is not { } stretch) return Spacing.X;
        var spare = width - Padding.Width - columns * CellSize.X;
        return Math.Max(stretch.Least, Math.Min(stretch.Most, spare / Math.Max(1, columns - 1)));
    }

    private static int Lines(int count, int perLine) => perLine == 0 ? 0 : (count + perLine - 1) / perLine;

    private Vector2 Block(int columns, int rows, float gap) =>
        new(columns * CellSize.X + Math.Max(0, columns - 1) * gap, rows * CellSize.Y + Math.Max(0, rows - 1) * Spacing.Y);
}
