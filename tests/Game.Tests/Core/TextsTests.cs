using System.Globalization;
using System.Text.RegularExpressions;
using Farshot.Engine.Assets;
using Farshot.Game.Core;
using Farshot.Game.Core.Texts;
using Newtonsoft.Json;
using Xunit;

namespace Farshot.Game.Tests.Core;

public partial class TextsTests
{
    private static readonly string[] Languages = ["EN", "DE", "FR", "ES", "PT", "IT"];

    private readonly Localization texts = new(new(AssetFolder.PathOf("texts")));

    [Fact]
    public void Every_text_exists_in_every_language_with_the_same_placeholders()
    {
        List<string> faults = [];
        foreach (var key in texts.Keys)
        {
            texts.SetLanguage("EN");
            var english = PlacesOf(texts.GetTranslation(key));
            foreach (var language in Languages)
            {
                if (!texts.Has(key, language)) faults.Add($"{key} has no {language}");
                texts.SetLanguage(language);
                if (PlacesOf(texts.GetTranslation(key)) != english) faults.Add($"{key} in {language} has other places than in English");
            }
        }
        Assert.Empty(faults);

        static string PlacesOf(string text) => string.Join(" ", Place().Matches(text).Select(match => match.Value).Distinct().Order());
    }

    [Fact]
    public void Every_text_key_in_the_code_exists()
    {
        var missing =
            from file in Directory.GetFiles(Path.Combine(AssetFolder.PathOf(".."), "src", "Game"), "*.cs", SearchOption.AllDirectories)
            from use in KeyInCode().Matches(File.ReadAllText(file))
            let key = use.Groups["key"].Value
            where !texts.KeyExist(key)
            select $"{Path.GetFileName(file)}: {key}";
        Assert.Empty(missing.Distinct());
    }

    [Theory]
    [InlineData(1, "Öffnet nach 1 Sieg")]
    [InlineData(3, "Öffnet nach 3 Siegen")]
    public void Singular_is_used_for_one(int wins, string told)
    {
        texts.SetLanguage("DE");
        Assert.Equal(told, texts.Format("HomeScreen.UnlockAfterNWins", wins));
    }

    [Theory]
    [InlineData("{_isLocalized:false,_localizedKey:'HomeScreen.UnlockAfterNWins',_string:'{0} wins'}", "{0} wins")]
    [InlineData("{_localizedKey:'HomeScreen.UnlockAfterNWins',_string:'',_dynamicParts:[{_string:'3'}]}", "Opens after 3 wins")]
    public void Saved_text_is_literal_or_translated(string saved, string shown)
    {
        texts.SetLanguage("EN");
        Assert.Equal(shown, JsonConvert.DeserializeObject<SemiLocalizedString>(saved)!.GetLocalizedText(texts));
    }

    [Fact]
    public void Only_fractions_are_written_as_in_the_language()
    {
        CultureInfo.CurrentCulture = (CultureInfo)CultureInfo.InvariantCulture.Clone(); // as in the running game
        texts.SetLanguage("DE");
        Assert.Equal("12\u00A0480 1,5 1.5", $"{12_480:N0} {Numbers.Write(1.5)} {1.5f}");
        texts.SetLanguage("EN");
        Assert.Equal("12\u00A0480 1.5", $"{12_480:N0} {Numbers.Write(1.5)}");
        Assert.Equal("2\u00A0000 wins", texts.Format("HomeScreen.LockedFor", 2000));
    }

    [Theory]
    [InlineData("EN", "-00:00:05", "0h 0m 0s", null)]
    [InlineData("EN", "23:59:59", "23h 59m 59s", "23h 59m")]
    [InlineData("IT", "1.00:12", "1g 0h 12min", "1g 0h")]
    [InlineData("DE", "2.05:03", "2T 5h 3min", "2T 5h")]
    [InlineData("FR", "00:04:07", "0h 4min 7s", "4min 7s")]
    public void Remaining_time_uses_the_units_of_the_language(string language, string span, string countdown, string? brief)
    {
        texts.SetLanguage(language);
        var left = TimeSpan.Parse(span, CultureInfo.InvariantCulture);
        Assert.Equal(countdown, texts.FormatTimespanDHM(left));
        if (brief is not null) Assert.Equal(brief, texts.FormatTimespan(left));
    }

    [Fact]
    public void Every_shared_text_key_exists() =>
        Assert.All(typeof(Constants.Localization).GetFields().Select(static field => (string)field.GetValue(null)!),
            key => Assert.True(texts.KeyExist(key), key));

    [GeneratedRegex(@"\{\d+\}")]
    private static partial Regex Place();

    /// <summary>Matches text keys in code: a look-up, a localized attribute, or a property that takes a key.</summary>
    [GeneratedRegex("""(GetTranslation\(|Translate\(|Translator \{ Key = |texts\.Format\(|Localized\w+Attribute\(|TextKey\s*=\s*|TextKey\()"(?<key>[^"]+)"(?!\s*\+)""")]
    private static partial Regex KeyInCode();
}
