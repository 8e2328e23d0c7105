using Farshot.Engine;
using Farshot.Game.Core.Saving;

namespace Farshot.Game.Core.Texts;

/// <summary>Saves the chosen language. Until the player chooses one, the operating system's language is used, if it is supported.</summary>
public sealed class LocalizationManager(Localization texts, DatabaseManager database, SystemLanguage system) : IInitialize
{
    private const string DatabaseKey = "Localization";

    private readonly string[] codes = [.. texts.LanguageCodes.Order(StringComparer.Ordinal)];

    public void Initialize() => texts.SetLanguage(database.ReceiveString(DatabaseKey) is { Length: > 0 } chosen ? chosen : system.Code);

    public void SetLanguage(string languageCode)
    {
        texts.SetLanguage(languageCode);
        database.Provide(DatabaseKey, texts.LanguageCode);
    }

    /// <summary>The language after the current one, in a cycle.</summary>
    public string GetNextLanguage() => codes[(Current + 1) % codes.Length];

    public string GetPreviousLanguage() => codes[(Current + codes.Length - 1) % codes.Length];

    private int Current => Array.IndexOf(codes, texts.LanguageCode);
}
