using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Text;

namespace Farshot.Gallery;

internal static class CutTexts
{
    extension(World world)
    {
        /// <summary>Finds texts that are larger than their box, or outside the bitmap in which a parent is cached.</summary>
        public IEnumerable<string> FindCutTexts() =>
            from label in world.GetAll<Label>()
            where label.IsRunning && label.Text.Length > 0 && label.Alpha > 0 && (!label.HasRoom || LeavesBitmap(label))
            select $"no room for \"{label.Text}\" in {label.Object.Path}";

        /// <summary>Finds texts whose end is covered by a neighbour, such as an icon or a button.</summary>
        public IEnumerable<string> FindCoveredTexts() =>
            from label in world.GetAll<Label>()
            where label.IsRunning && label.Text.Length > 0 && label.Alpha > 0 && label.Object.Parent is not null
            from neighbour in label.Object.Parent!.Children.Skip(label.Object.SiblingIndex + 1)
            where neighbour.Active && neighbour.Transform.Placement is not null && (neighbour.Get<Surface>() is not null || neighbour.Get<Image>() is not null)
            let covered = Overlap(label, neighbour.Transform.Placement!)
            where covered.X > Touching && covered.Y > Touching
            select $"\"{label.Text}\" in {label.Object.Path} lies under {neighbour.Name}";
    }

    private const float Touching = 6; // canvas units

    private static bool LeavesBitmap(Label label)
    {
        if (label.Object.GetInParents<BitmapCache>() is not { Transform: { Placement.Rect: var box } place, Margin: var margin }) return false;
        var (from, to) = Corners(label);
        var (start, end) = Corners(place, new(box.Left - margin, box.Bottom - margin, box.Width + 2 * margin, box.Height + 2 * margin));
        var (before, after) = (start - from, to - end);
        return MathF.Max(MathF.Max(before.X, before.Y), MathF.Max(after.X, after.Y)) > Touching; // lines have empty edges
    }

    /// <summary>The overlap of a text with another object, in width and height.</summary>
    private static Vector2 Overlap(Label label, Placement neighbour)
    {
        var (from, to) = Corners(label);
        var (start, end) = Corners(neighbour.Object.Transform, neighbour.Rect);
        return Vector2.Min(to, end) - Vector2.Max(from, start);
    }

    private static (Vector2 From, Vector2 To) Corners(Label label)
    {
        var (box, size) = (label.Transform.Placement!.Rect, label.DrawnSize);
        var left = label.Style.Side switch { TextSide.Left => box.Left, TextSide.Right => box.Right - size.X, _ => box.Center.X - size.X / 2 };
        return Corners(label.Transform, new(left, box.Center.Y - size.Y / 2, size.X, size.Y));
    }

    private static (Vector2 From, Vector2 To) Corners(Transform place, Rect rect)
    {
        var (first, second) = (place.ToWorldPoint(new(rect.BottomLeft, 0)), place.ToWorldPoint(new(rect.Right, rect.Top, 0)));
        return (new(first.X, first.Y), new(second.X, second.Y));
    }
}
