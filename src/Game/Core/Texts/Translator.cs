using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Text;

namespace Farshot.Game.Core.Texts;

/// <summary>Writes a text into the label beside it, in the player's language, and again whenever he chooses another one.</summary>
public sealed class Translator : Component
{
    private Localization? texts;
    private TextStyle? usualStyle;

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

    /// <summary>What fills the places {0}, {1} … of the text.</summary>
    public IReadOnlyList<object> Values
    {
        get;
        set
        {
            field = value;
            Translate();
        }
    } = [];

    /// <summary>Another style for languages, by their codes, in which the text does not fit. A smallest size in the label's style mostly does.</summary>
    public IReadOnlyDictionary<string, TextStyle> Styles { get; set; } = new Dictionary<string, TextStyle>();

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
        if (!IsRunning || texts is null) return;
        var label = Object.Require<Label>();
        usualStyle ??= label.Style;
        label.Style = Styles.GetValueOrDefault(texts.LanguageCode, usualStyle);
        label.Text = texts.Format(Key, [.. Values]);
    }
}
