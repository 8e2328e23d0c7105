using System.Numerics;

namespace Farshot.Engine.Canvas;

/// <summary>Grid layout: places its children in cells of one size, line by line from the top left.</summary>
public sealed class GridGroup : LayoutGroup
{
    public Vector2 CellSize { get; set => Set(ref field, value); } = new(100);
    public Vector2 Spacing { get; set => Set(ref field, value); }

    /// <summary>
    /// Limits of a horizontal spacing with which the first line fills the width; null for the fixed <see cref="Spacing"/>. An upper
    /// limit of 0 is none.
    /// </summary>
    public (float Least, float Most)? FlexibleSpacing { get; set => Set(ref field, value); }

    /// <summary>The number of cells in a line; 0 for as many as fit.</summary>
    public int Columns { get; set => Set(ref field, value); }

    /// <summary>Aligns an incomplete last line by the alignment of the group instead of starting it below the first column.</summary>
    public bool AlignsLastLine { get; set => Set(ref field, value); }

    public override Vector2 Measure(float? width)
    {
        var (count, room) = (Members.Count, width ?? Size.X);
        return Block(count, CellsInLine(room, count), SpacingIn(room, count)) + new Vector2(Padding.Width, Padding.Height);
    }

    protected internal override void Arrange()
    {
        var members = Members;
        if (members.Count == 0) return;
        var columns = CellsInLine(Size.X, members.Count);
        var spacing = SpacingIn(Size.X, members.Count);
        var spare = Size - new Vector2(Padding.Width, Padding.Height) - Block(members.Count, columns, spacing);
        var (left, top) = (Padding.Left + spare.X * Alignment.X, Padding.Top + spare.Y * (1 - Alignment.Y));
        var step = CellSize + spacing;
        var missing = AlignsLastLine ? (columns - members.Count % columns) % columns : 0;
        var last = members.Count - (columns - missing); // index of the last line's first member
        for (var i = 0; i < members.Count; i++)
        {
            var indent = i >= last ? missing * step.X * Alignment.X : 0;
            Place(members[i], left + indent + i % columns * step.X, top + i / columns * step.Y, CellSize);
        }
    }

    private int CellsInLine(float width, int count)
    {
        if (Columns > 0) return Math.Min(Columns, count);
        var step = CellSize.X + Spacing.X;
        return step <= 0 ? count : Math.Clamp((int)((width - Padding.Width + Spacing.X + 0.001f) / step), 1, Math.Max(1, count));
    }

    private Vector2 SpacingIn(float width, int count)
    {
        if (FlexibleSpacing is not var (least, most)) return Spacing;
        var cells = Math.Min(Math.Max(1, Columns), count);
        var filling = (width - Padding.Width - cells * CellSize.X) / Math.Max(1, cells - 1);
        return Spacing with { X = Math.Max(least, most > 0 ? Math.Min(filling, most) : filling) };
    }

    private Vector2 Block(int count, int columns, Vector2 spacing)
    {
        var lines = columns == 0 ? 0 : (count + columns - 1) / columns;
        return new(columns * CellSize.X + Math.Max(0, columns - 1) * spacing.X, lines * CellSize.Y + Math.Max(0, lines - 1) * spacing.Y);
    }
}
