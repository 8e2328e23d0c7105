using System.Numerics;

namespace Farshot.Engine.Canvas;

/// <summary>Places its children in cells of one size, row by row from the top left.</summary>
public class GridGroup : LayoutGroup
{
    public Vector2 CellSize { get; set => Set(ref field, value); } = new(100);
    public Vector2 Spacing { get; set => Set(ref field, value); }

    /// <summary>The number of cells in a row; 0 takes as many as the width has room for.</summary>
    public int Columns { get; set => Set(ref field, value); }

    /// <summary>Spreads the cells over the width instead of spacing them evenly: how near and how far apart they may come then.</summary>
    public (float Least, float Most)? Stretch { get; set => Set(ref field, value); }

    /// <summary>Aligns an incomplete last row by itself instead of under the cells above.</summary>
    public bool AlignsLastRow { get; set => Set(ref field, value); }

    public override Vector2 Measure(float? width)
    {
        var count = Members.Count;
        var columns = Math.Min(ColumnsIn(width ?? Size.X), count);
        return Block(columns, Rows(count, columns), GapIn(width ?? Size.X, columns)) + new Vector2(Padding.Width, Padding.Height);
    }

    protected internal override void Arrange()
    {
        var members = Members;
        if (members.Count == 0) return;
        var columns = Math.Min(ColumnsIn(Size.X), members.Count);
        var rows = Rows(members.Count, columns);
        var gap = GapIn(Size.X, columns);
        var room = Size - new Vector2(Padding.Width, Padding.Height);
        var block = Block(columns, rows, gap);
        var top = (room.Y - block.Y) * (1 - Alignment.Y);
        for (var i = 0; i < members.Count; i++)
        {
            var (row, column) = (i / columns, i % columns);
            var width = AlignsLastRow && row == rows - 1 ? Block(members.Count - row * columns, 1, gap).X : block.X;
            var left = (room.X - width) * Alignment.X;
            Place(members[i], Padding.Left + left + column * (CellSize.X + gap), Padding.Top + top + row * (CellSize.Y + Spacing.Y), CellSize);
        }
    }

    private int ColumnsIn(float width)
    {
        if (Columns > 0) return Columns;
        var step = CellSize.X + Spacing.X;
        return step <= 0 ? int.MaxValue : Math.Max(1, (int)((width - Padding.Width + Spacing.X + 0.001f) / step));
    }

    private float GapIn(float width, int columns)
    {
        if (Stretch is not { } stretch) return Spacing.X;
        var spare = width - Padding.Width - columns * CellSize.X;
        return Math.Max(stretch.Least, Math.Min(stretch.Most, spare / Math.Max(1, columns - 1)));
    }

    private static int Rows(int count, int columns) => columns == 0 ? 0 : (count + columns - 1) / columns;

    private Vector2 Block(int columns, int rows, float gap) =>
        new(columns * CellSize.X + Math.Max(0, columns - 1) * gap, rows * CellSize.Y + Math.Max(0, rows - 1) * Spacing.Y);
}
