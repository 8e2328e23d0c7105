using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.Core.Attributes;
using Farshot.Game.Core.Texts;

namespace Farshot.Game.UI.Views;

/// <summary>Shows a text in the player's language, and changes with it. What has no such text shows none.</summary>
public abstract class DataLocalizedTextView<TText> : BaseDataView where TText : LocalizedStringAttribute
{
    [Inject] private readonly Localization texts = null!;

    public required Label Text { get; set; }

    public override void Initialize(object? data)
    {
        if (data is not IAttributable) return;
        LastData = data;
        Show();
    }

    protected override void OnEnable()
    {
        texts.LanguageChanged += Show;
        if (LastData is not null) Show();
    }

    protected override void OnDisable() => texts.LanguageChanged -= Show;

    private void Show() =>
        Text.Text = (LastData as IAttributable)?.GetAttribute<StaticsTag, TText>() is { Value.Length: > 0 } text ? text.Translate(texts) : "";
}

/// <summary>Shows what something is called.</summary>
public sealed class DataLocalizedNameView : DataLocalizedTextView<LocalizedNameAttribute>;

/// <summary>Shows what there is to say about something.</summary>
public sealed class DataLocalizedDescriptionView : DataLocalizedTextView<LocalizedDescriptionAttribute>;
