using Farshot.Engine;

namespace Farshot.Game.Core.Registry;

/// <summary>Registers an object of its scene in the <see cref="DataManager"/> while the scene lives.</summary>
public sealed class DataProvider<T> : Component where T : class
{
    private DataManager? data;

    public required string Id { get; set; }
    public required T Value { get; set; }

    // Not in OnCreate: others look for the object while it is still inactive.
    [Inject]
    private void Construct(DataManager data)
    {
        this.data = data;
        data.SetData(Id, Value);
    }

    protected override void OnDestroy() => data?.RemoveData(Id, Value);
}
