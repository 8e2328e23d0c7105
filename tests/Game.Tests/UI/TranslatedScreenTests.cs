using Farshot.Engine.Canvas;
using Farshot.Game.Core.Texts;
using Farshot.Game.UI.Screens;
using Xunit;

namespace Farshot.Game.Tests.UI;

public class TranslatedScreenTests
{
    [Fact]
    public void Every_text_of_every_screen_fits_in_every_language()
    {
        using Interface ui = new();
        var (game, texts) = (ui.Game, ui.Game.Get<Localization>());
        List<string> cut = [];
        foreach (var template in game.Get<IReadOnlyList<UiTemplate>>())
        {
            var screen = template.Build();
            game.Open(new(template.Name) { Components = { Placement.Fill(), new CanvasLayer() }, Children = { screen } });
            foreach (var language in texts.LanguageCodes)
            {
                game.Loop.Enter(() => texts.SetLanguage(language));
                cut.AddRange(
                    from label in screen.GetAllInTree<Label>()
                    where label.IsRunning && !label.HasRoom
                    select $"{language}: {label.Text} in {label.Object.Path}");
            }
            screen.Root.Destroy();
            game.Step();
        }
        Assert.Empty(cut);
    }
}
