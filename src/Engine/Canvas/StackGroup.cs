using System.Numerics;

namespace Farshot.Engine.Canvas;

/// <summary>
/// Base of <see cref="HorizontalGroup"/> and <see cref="VerticalGroup"/>: places children one after another. Where room is short,
/// children that follow their content shrink, and texts get smaller.
/// </summary>
public abstract class StackGroup(bool isVertical) : LayoutGroup
{
    public float Spacing { get; set => Set(ref field, value); }

    /// <summary>Stretches every child to the height of the row or the width of the column.</summary>
    public bool FillsAcross { get; set => Set(ref field, value); }

    /// <summary>Reverses the order of the children.</summary>
    public bool IsReversed { get; set => Set(ref field, value); }

    public override Vector2 Measure(float? width)
    {
        var members = Members;
        var room = width - Padding.Width;
        float along = Math.Max(0, members.Count - 1) * Spacing, across = 0;
        foreach (var member in members)
        {
            var size = SizeOf(member, isVertical ? room : null);
            along += Along(size);
            across = Math.Max(across, Across(size));
        }
        return Turned(along, across) + new Vector2(Padding.Width, Padding.Height);
    }

    protected internal override void Arrange()
    {
        var members = Members;
        var room = Size - new Vector2(Padding.Width, Padding.Height);
        float used = Math.Max(0, members.Count - 1) * Spacing, shares = 0, soft = 0;
        foreach (var member in members)
        {
            var wanted = Along(SizeOf(member, room.X));
            used += wanted;
            shares += member.Share;
            if (member.Fit.HasFlag(AlongFit)) soft += wanted;
        }

        var spare = Along(room) - used;
        var squeeze = spare < 0 && soft > 0 ? Math.Max(0, 1 + spare / soft) : 1;
        var place = shares > 0 && spare > 0 ? 0 : (spare + soft * (1 - squeeze)) * (isVertical ? 1 - Alignment.Y : Alignment.X);
        for (var i = 0; i < members.Count; i++)
        {
            var member = members[IsReversed ? members.Count - 1 - i : i];
            var wanted = SizeOf(member, room.X);
            var along = Along(wanted) * (member.Fit.HasFlag(AlongFit) ? squeeze : 1) + (shares > 0 && spare > 0 ? spare * member.Share / shares : 0);
            var across = FillsAcross ? Across(room) : Across(wanted);
            var start = (Across(room) - across) * (isVertical ? Alignment.X : 1 - Alignment.Y);
            var (left, top) = isVertical ? (start, place) : (place, start);
            Place(member, Padding.Left + left, Padding.Top + top, Turned(along, across));
            place += along + Spacing;
        }
    }

    /// <summary>A column that fills its width passes it on, so that wrapped texts can compute their height.</summary>
    private Vector2 SizeOf(Placement member, float? room) => member.WantedSize(isVertical && FillsAcross ? room : null);

    private Fit AlongFit => isVertical ? Fit.Height : Fit.Width;
    private float Along(Vector2 size) => isVertical ? size.Y : size.X;
    private float Across(Vector2 size) => isVertical ? size.X : size.Y;
    private Vector2 Turned(float along, float across) => isVertical ? new(across, along) : new(along, across);
}
