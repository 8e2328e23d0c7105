namespace Farshot.Game.Core.Texts;

/// <summary>The language of the player's machine, from a name such as de_AT.UTF-8 or pt-BR.</summary>
public sealed record SystemLanguage(string Locale)
{
    /// <summary>Its code in the table of texts.</summary>
    public string Code => Locale.Split('_', '-', '.')[0].ToUpperInvariant() switch
    {
        "C" or "POSIX" or "" => Localization.English, // it is set to no language
        "ZH" => Locale.Contains("TW", StringComparison.OrdinalIgnoreCase) || Locale.Contains("HANT", StringComparison.OrdinalIgnoreCase) ? "ZH-TW" : "ZH-CN",
        var language => language,
    };

    /// <summary>The country that the machine is set to, in two capital letters; null when it is set to none.</summary>
    public string? Region => Locale.Split('.', '@')[0].Split('_', '-') is [_, .., { Length: 2 } region] ? region.ToUpperInvariant() : null;
}
