using Farshot.Engine;

namespace Farshot.Game.Core.Registry;

/// <summary>Registers an object of its scene in the <see cref="DataManager"/> while the scene lives.</summary>
public sealed class DataProvider<T> : Component where T : class
{
    [Inject] private readonly DataManager data = null!;

    public required string Id { get; set; }
    public required T Value { get; set; }

    protected override void OnCreate() => data.SetData(Id, Value);

    protected override void OnDestroy() => data.RemoveData(Id, Value);
}
