using System.Globalization;
using Farshot.Engine;
using Newtonsoft.Json;

namespace Farshot.Game.Core.Texts;

/// <summary>
/// Translations by key and language. A text that a language lacks is shown in English; an unknown key gives an empty text and an error
/// in the log.
/// </summary>
public sealed class Localization
{
    public const string English = "EN";

    private readonly Dictionary<string, Dictionary<string, string>> rows = [];

    /// <param name="folder">Files with rows: a key, and its text in each language.</param>
    public Localization(TextsFolder folder)
    {
        string[] files = Directory.Exists(folder.Path) ? Directory.GetFiles(folder.Path, "*.json") : [];
        foreach (var file in files.Order(StringComparer.Ordinal))
        {
            try
            {
                var read = JsonConvert.DeserializeObject<Dictionary<string, Dictionary<string, string>>>(File.ReadAllText(file));
                foreach (var (key, texts) in read ?? [])
                    if (!rows.TryAdd(key, texts)) Log.Error($"The text {key} stands twice; the second time in {Path.GetFileName(file)}");
            }
            catch (Exception error) when (error is JsonException or IOException) { Log.Error($"The texts in {file} cannot be read", error); }
        }
        if (rows.Count == 0) Log.Error("No valid Localization dataset could be load.");
        LanguageCodes = [English, .. rows.Values.SelectMany(row => row.Keys).Distinct().Where(code => code != English).Order(StringComparer.Ordinal)];
    }

    /// <summary>Raised after a change of the language: labels look up their texts again.</summary>
    public event Action? LanguageChanged;

    public string LanguageCode { get; private set; } = English;
    public IReadOnlyList<string> LanguageCodes { get; }

    /// <summary>Test mode: shows every text in the language in which it is longest.</summary>
    public bool IsLongestStringMode
    {
        get;
        set
        {
            field = value;
            LanguageChanged.Raise(this);
        }
    }
    public IReadOnlyCollection<string> Keys => rows.Keys;

    /// <summary>Changes the language; English for an unknown code.</summary>
    public void SetLanguage(string code)
    {
        LanguageCode = LanguageCodes.Contains(code) ? code : English;
        if (LanguageCode != code) Log.Error($"{code} is not defined in the localization registry. Switching to English as default.");
        Numbers.SetLanguage(LanguageCode);
        LanguageChanged.Raise(this);
    }

    public bool KeyExist(string key) => rows.ContainsKey(key);

    /// <summary>Whether a text is translated into a language.</summary>
    public bool Has(string key, string code) => rows.GetValueOrDefault(key)?.GetValueOrDefault(code) is { Length: > 0 };

    public string GetTranslation(string key)
    {
        if (!rows.TryGetValue(key, out var texts))
        {
            Log.Error($"Key: <color=cyan>{key}</color> doesn't exist.");
            return "";
        }
        if (IsLongestStringMode) return texts.Values.MaxBy(GetRoughLength) ?? "";
        return texts.GetValueOrDefault(LanguageCode) is { Length: > 0 } text ? text : texts.GetValueOrDefault(English, "");
    }

    /// <summary>Approximate width of a text, without font metrics.</summary>
    private static int GetRoughLength(string text) => text.Sum(static letter => letter switch
    {
        'M' or 'W' or 'm' or 'w' => 4,
        'I' or 'i' or 'l' => 1,
        _ => 2,
    });

    /// <summary>
    /// A translation with its placeholders {0}, {1} … filled; those without a value stay as they are. A row with the suffix ".One" is the
    /// singular form of a text.
    /// </summary>
    public string Format(string key, params ReadOnlySpan<object> values)
    {
        var text = GetTranslation(values is [1, ..] && KeyExist($"{key}.One") ? $"{key}.One" : key);
        for (var i = 0; i < values.Length; i++)
            text = text.Replace($"{{{i}}}", values[i] is int or long ? $"{values[i]:N0}" : Convert.ToString(values[i], CultureInfo.InvariantCulture));
        return text;
    }
}

/// <summary>The folder of the translation files.</summary>
public sealed record TextsFolder(string Path);
