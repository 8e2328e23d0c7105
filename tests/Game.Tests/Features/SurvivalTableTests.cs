using Farshot.Engine.Canvas;
using Farshot.Game.Features.Survival.Screens;
using Farshot.Game.Tests.UI;
using Farshot.Game.UI.Kit;
using Xunit;

namespace Farshot.Game.Tests.Features;

public class SurvivalTableTests
{
    [Fact]
    public void Leaderboard_animation_passes_every_overtaken_rival()
    {
        using Interface shown = new();
        var page = SurvivalLeaderboardPage.Build();
        shown.Game.Open(new("Layer") { Components = { Placement.Fill(), new CanvasLayer() }, Children = { page } });
        var table = page.Require<SurvivalLeaderboardPage>();
        table.Show([.. Enumerable.Range(1, 30)
            .Select(static place => new Survivor(place == 4 ? "Robin" : $"Rival {place}", null, 3000 - 50 * place, place == 4))]);

        shown.Do(() => table.Climb(from: 20, to: 4, trophiesBefore: 2010, trophies: 2800));
        shown.Game.Step(2);
        Assert.Equal(["Rival 3", "Rival 5", "Rival 6"], Names().Skip(2).Take(3));
        Assert.Equal("Robin", Names()[19]);

        shown.Game.Step(5 * 60);
        Assert.Equal(["Rival 3", "Robin", "Rival 5"], Names().Skip(2).Take(3));
        Assert.Equal(Enumerable.Range(1, 30).Select(static place => $"{place}"), Rows().Select(static row => row.Medal.Number.Text));
        Assert.StartsWith("2,800", Rows().ElementAt(3).Score.Text);
        Assert.Empty(shown.Game.Errors);

        IEnumerable<PersonRow> Rows() =>
            table.Rows.Object.Children.Select(static row => row.Require<PersonRow>())
            .OrderByDescending(static row => row.Object.Require<Placement>().Position.Y);
        List<string> Names() => [.. Rows().Select(static row => row.Name.Text)];
    }
}
