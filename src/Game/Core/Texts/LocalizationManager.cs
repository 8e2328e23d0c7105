using Farshot.Engine;
using Farshot.Game.Core.Saving;

namespace Farshot.Game.Core.Texts;

/// <summary>Keeps the language that the player has chosen. Until then the game speaks the machine's language, if it knows it.</summary>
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

    /// <summary>The language after the current one; after the last comes the first.</summary>
    public string GetNextLanguage() => codes[(Current + 1) % codes.Length];

    public string GetPreviousLanguage() => codes[(Current + codes.Length - 1) % codes.Length];

    private int Current => Array.IndexOf(codes, texts.LanguageCode);
}
