using Farshot.Engine;

namespace Farshot.Game.Core.Attributes;

/// <summary>
/// Gives shared data its attributes back when a scene ends. What was there when the scene began has its value again, what has
/// come since goes; what was taken away does not come back.
/// </summary>
public sealed class AttributableDataplatesResetter : Component
{
    private List<AttributeBag> before = [];

    public IReadOnlyList<IAttributable> Attributables { get; set; } = [];

    protected override void OnCreate() => before = [.. Attributables.Select(static owner => (AttributeBag)owner.Attributes.Clone())];

    protected override void OnDisable()
    {
        foreach (var (owner, start) in Attributables.Zip(before))
            foreach (var tag in owner.Attributes.Tags.ToArray())
                Restore(owner.Attributes, tag, [.. start.All(tag)]);
    }

    /// <summary>Of several attributes of one class, the first gets the first one's value back, and so on.</summary>
    private static void Restore(AttributeBag bag, Type tag, List<IAttribute> start)
    {
        foreach (var attribute in bag.All(tag).ToArray())
        {
            var index = start.FindIndex(old => old.GetType() == attribute.GetType());
            if (index < 0)
            {
                bag.RemoveAttribute(tag, attribute);
                continue;
            }
            attribute.SetInstance(start[index]);
            start.RemoveAt(index);
        }
    }
}
