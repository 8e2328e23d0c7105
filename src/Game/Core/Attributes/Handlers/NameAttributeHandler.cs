using Farshot.Engine;
using Farshot.Game.Core.Registry;

namespace Farshot.Game.Core.Attributes.Handlers;

/// <summary>Shows the name of the object that is registered under an id, also of a later one.</summary>
public sealed class NameAttributeHandler : StringAttributeHandler<NameAttribute>
{
    [Inject] private readonly DataManager registry = null!;

    private IDisposable? updates;

    public required string AttributableId { get; set; }

    protected override void OnCreate()
    {
        Attributable ??= registry.GetData<IAttributable>(AttributableId);
        updates = registry.SubscribeToDataUpdates<IAttributable>(AttributableId, Follow);
    }

    protected override void OnDestroy() => updates?.Dispose();
}
