using Farshot.Engine;
using Farshot.Engine.Canvas;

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
