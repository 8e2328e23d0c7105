namespace Farshot.Game.Core.Texts;

/// <summary>The operating system's language, from a locale such as de_AT.UTF-8 or pt-BR.</summary>
public sealed record SystemLanguage(string Locale)
{
    /// <summary>Language code in the translation tables.</summary>
    public string Code => Locale.Split('_', '-', '.')[0].ToUpperInvariant() switch
    {
        "ZH" => Locale.Contains("TW", StringComparison.OrdinalIgnoreCase) || Locale.Contains("HANT", StringComparison.OrdinalIgnoreCase) ? "ZH-TW" : "ZH-CN",
        "IW" => "HE", // the older codes
        "IN" => "ID",
        var language and ("AR" or "DE" or "ES" or "FR" or "HE" or "ID" or "IT" or "JA" or "KO" or "PT" or "RU" or "TH") => language,
        _ => Localization.English,
    };

    /// <summary>Two-letter country code; null when the locale has none.</summary>
    public string? Region => Locale.Split('.', '@')[0].Split('_', '-') is [_, .., { Length: 2 } region] ? region.ToUpperInvariant() : null;
}
