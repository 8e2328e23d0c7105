using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Storage;
using Farshot.Game.Core.Texts;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Icons;
using Xunit;

namespace Farshot.Game.Tests.Core;

public sealed class LanguageTests : IDisposable
{
    private readonly DataFolder saves = new(Directory.CreateTempSubdirectory("saves-").FullName);

    public void Dispose() => Directory.Delete(saves.Path, recursive: true);

    [Fact]
    public void Every_text_follows_the_language_which_survives_a_restart()
    {
        using (var game = Start("fr_CA.UTF-8"))
        {
            var screen = OpenScreen(game);
            Assert.Equal("Plus tard | NIVEAU 7 | Mein Name", Read(screen));
            var languages = game.Get<LocalizationManager>();
            game.Loop.Enter(() => languages.SetLanguage("DE"));
            Assert.Equal("Später | STUFE 7 | Mein Name", Read(screen));
            screen.Find("Hidden")!.Active = true;
            Assert.Equal("Später | STUFE 7 | Mein Name | Bewerten", Read(screen));
            Assert.Equal(("EN", "PT"), (languages.GetNextLanguage(), languages.GetPreviousLanguage()));
            Assert.Empty(game.Errors);
        }
        using (var game = Start("fr_CA.UTF-8")) Assert.Equal("Später | STUFE 7 | Mein Name", Read(OpenScreen(game)));
    }

    [Theory]
    [InlineData("pt-BR", "PT")]
    [InlineData("zh_TW.UTF-8", "EN")]
    [InlineData("pl_PL.UTF-8", "EN")]
    [InlineData("C", "EN")]
    [InlineData("", "EN")]
    public void First_start_uses_the_system_language_or_English(string locale, string code)
    {
        using var game = Start(locale);
        var texts = game.Get<Localization>();
        Assert.Equal(code, texts.LanguageCode);
        // a system without a language requests none
        Assert.Equal(locale.StartsWith("zh"), game.Lines.Any(static line => line.Contains("is not defined")));
        Assert.All(texts.LanguageCodes, static code => Assert.Contains(code, FlagIcons.All));
    }

    private HeadlessGame Start(string locale)
    {
        HeadlessGame game = new(data: saves);
        game.Host.Install(GameScope.Install, services => services.Add(new SystemLanguage(locale)));
        return game;
    }

    private static SceneObject OpenScreen(HeadlessGame game) => game.Open(new("Screen")
    {
        Components = { Placement.Fill(), new CanvasLayer() },
        Children =
        {
            Buttons.Text("", Tone.Blue).Translate("Rate.Us.Postpone"),
            Parts.Label("Level", "", TextStyles.Title, Placement.Fill()).Translate("LEVEL_NUM", 7),
            Parts.Label("Name", "Mein Name", TextStyles.Title, Placement.Fill()),
            new("Hidden") { Active = false, Children = { Buttons.Text("", Tone.Gold).Translate("Rate.Us.Rate") } },
        },
    });

    private static string Read(SceneObject screen) => string.Join(" | ", screen.GetAllInTree<Label>(inactive: false).Select(static label => label.Text));
}
