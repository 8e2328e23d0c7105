using Farshot.Engine;
using Farshot.Engine.Canvas;

namespace Farshot.Game.Core.Texts;

/// <summary>Sets the text of the label beside it in the current language, and updates it when the language changes.</summary>
public sealed class Translator : Component
{
    private Localization? texts;

    /// <summary>The key of the text.</summary>
    public required string Key
    {
        get;
        set
        {
            field = value;
            Translate();
        }
    }

    /// <summary>Values of the placeholders {0}, {1} … of the text.</summary>
    public IReadOnlyList<object> Values
    {
        get;
        set
        {
            field = value;
            Translate();
        }
    } = [];

    [Inject]
    private void Construct(Localization texts) => this.texts = texts;

    protected override void OnEnable()
    {
        texts!.LanguageChanged += Translate;
        Translate();
    }

    protected override void OnDisable() => texts!.LanguageChanged -= Translate;

    private void Translate()
    {
        if (IsRunning && texts is not null) Object.Require<Label>().Text = texts.Format(Key, [.. Values]);
    }
}
