using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.Core.Registry;

namespace Farshot.Game.Core.Attributes.Handlers;

/// <summary>Shows a text attribute in a label.</summary>
public class StringAttributeHandler<T> : ValueAttributeHandler<T, string> where T : StringAttribute
{
    public Label? Text { get; set; }

    protected override void Initialize()
    {
        base.Initialize();
        if (Followed is { } text) OnValueChangedHandler(text.Value);
    }

    protected override void OnValueChangedHandler(string value) => Text.Live?.Text = value;
}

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
