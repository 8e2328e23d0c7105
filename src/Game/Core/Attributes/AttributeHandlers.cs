using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.Core.Registry;

namespace Farshot.Game.Core.Attributes;

/// <summary>Writes a text into the label on its object.</summary>
public class StringAttributeHandler<T> : AttributeHandler<T> where T : StringAttribute
{
    protected override void Apply(T attribute)
    {
        if (Object.Get<Label>() is { } label) label.Text = attribute.Value;
    }
}

/// <summary>Writes the name of somebody who is registered under an id, whoever that is at the time.</summary>
public sealed class NameAttributeHandler : StringAttributeHandler<NameAttribute>
{
    [Inject] private readonly DataManager registry = null!;

    private IDisposable? subscription;

    public required string AttributableId { get; set; }

    protected override void OnCreate()
    {
        subscription = registry.SubscribeToDataUpdates<IAttributable>(AttributableId, owner => Attributable = owner);
        Attributable ??= registry.GetData<IAttributable>(AttributableId);
    }

    protected override void OnDestroy() => subscription?.Dispose();
}
