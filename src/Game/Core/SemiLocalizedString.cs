using Farshot.Game.Core.Texts;
using Newtonsoft.Json;

namespace Farshot.Game.Core;

/// <summary>A text in a table: literal, or the key of a translation whose placeholders {0}, {1} … are filled by further such texts.</summary>
public sealed record SemiLocalizedString
{
    /// <summary>Whether this is a translation. Where it is not saved, the key decides.</summary>
    [JsonProperty("_isLocalized")] public bool? IsLocalized { get => field ?? Key is not null; init; }

    [JsonProperty("_localizedKey")] public string? Key { get; init; }
    [JsonProperty("_string")] public string Text { get; init; } = "";
    [JsonProperty("_dynamicParts")] public IReadOnlyList<SemiLocalizedString> Parts { get; init; } = [];

    public string GetLocalizedText(Localization texts)
    {
        if (IsLocalized is not true) return Text;
        var text = texts.GetTranslation(Key ?? "");
        for (var i = 0; i < Parts.Count; i++) text = text.Replace($"{{{i}}}", Parts[i].GetLocalizedText(texts));
        return text;
    }
}
