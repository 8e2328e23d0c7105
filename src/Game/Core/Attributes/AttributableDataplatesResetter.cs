using Farshot.Engine;

namespace Farshot.Game.Core.Attributes;

/// <summary>Restores shared authored data: takes a snapshot of the attributes when it is created and applies it when it is disabled.</summary>
public sealed class AttributableDataplatesResetter : Component
{
    private List<(IAttributable Data, AttributeBag Start)> snapshots = [];

    public List<IAttributable> Attributables { get; set; } = [];

    protected override void OnCreate() =>
        snapshots = [.. Attributables.Select(static data => (data, (AttributeBag)data.Attributes.Clone()))];

    protected override void OnDisable()
    {
        foreach (var (data, start) in snapshots)
            foreach (var tag in data.Attributes.Tags)
                foreach (var attribute in data.Attributes.All(tag).ToArray())
                    if (start.All(tag).FirstOrDefault(before => before.GetType() == attribute.GetType()) is { } before) attribute.SetInstance(before);
                    else data.Attributes.RemoveAttribute(tag, attribute);
    }
}
