using System.Numerics;

namespace Farshot.Engine.Canvas;

/// <summary>Base of the layout groups, which place the children of their object. Inactive and free ones are left out.</summary>
public abstract class LayoutGroup : Component, IContent
{
    private readonly List<Placement> members = [];

    public Padding Padding { get; set => Set(ref field, value); }

    /// <summary>Alignment of the children in spare room: (0, 0) is the bottom left, (1, 1) the top right.</summary>
    public Vector2 Alignment { get; set => Set(ref field, value); } = new(0.5f);

    /// <summary>The size available to the children.</summary>
    protected Vector2 Size => Object.Transform.Placement!.SettledSize;

    /// <summary>The children in the layout, in order.</summary>
    protected List<Placement> Members
    {
        get
        {
            members.Clear();
            foreach (var child in Object.Children)
                if (child.Transform.Placement is { IsInGroup: true } member) members.Add(member);
            return members;
        }
    }

    public abstract Vector2 Measure(float? width);

    protected internal abstract void Arrange();

    /// <summary>Sets the size of a member and its distance from the group's left and top edges.</summary>
    protected static void Place(Placement member, float left, float top, Vector2 size) => member.PlaceInGroup(left, top, size);

    protected void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        Object?.Transform.Placement?.Rearrange();
    }

    protected override void OnEnable() => Object.Transform.Placement?.Rearrange();
    protected override void OnDisable() => Object.Transform.Placement?.Rearrange();
}
