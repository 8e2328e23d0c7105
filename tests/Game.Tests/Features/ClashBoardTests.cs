using Farshot.Engine.Canvas;
using Farshot.Game.Features.WorldClash.Screens;
using Farshot.Game.Tests.UI;
using Xunit;

namespace Farshot.Game.Tests.Features;

public class ClashBoardTests
{
    [Theory]
    [InlineData(118_426_330, 1_200_450)]
    [InlineData(0, 103_905_112)]
    public void Both_team_totals_are_readable_at_any_ratio(int own, int other)
    {
        using Interface shown = new();
        var board = ClashBoardTemplate.Build();
        shown.Game.Open(new("Layer") { Components = { Placement.Fill(), new CanvasLayer() }, Children = { board } });
        var view = board.Require<WorldClashLeaderboardView>();
        shown.Do(() => view.SetPoints(own, other));
        shown.Game.Step(180);
        var scale = view.Scale;
        Assert.Equal(($"{own:N0}", $"{other:N0}"), (scale.Own.Text, scale.Other.Text));
        var globe = scale.Globe.Transform.WorldPosition.X;
        var reach = scale.Globe.Size.X / 2;
        Assert.True(EdgeOf(scale.Own, -1) + scale.Own.WidthOf(scale.Own.Text) < globe - reach);
        Assert.True(EdgeOf(scale.Other, 1) - scale.Other.WidthOf(scale.Other.Text) > globe + reach);

        static float EdgeOf(Label total, int side)
        {
            var box = total.Object.Require<Placement>();
            return box.Transform.WorldPosition.X + (box.Rect.X + box.Rect.Width / 2) + side * box.Size.X / 2;
        }
    }

    [Fact]
    public void Globe_is_heard_only_when_it_is_seen_to_roll()
    {
        using Interface shown = new();
        var board = ClashBoardTemplate.Build();
        shown.Game.Open(new("Layer") { Components = { Placement.Fill(), new CanvasLayer() }, Children = { board } });
        Assert.Equal([true, false, false, true], new[] { 60_000_000, 60_000_900, 60_002_000, 75_000_000 }.Select(IsHeard)); // new totals come every few seconds

        bool IsHeard(int points)
        {
            shown.Do(() => board.Require<WorldClashLeaderboardView>().SetPoints(points, 40_000_000));
            shown.Game.Step();
            var isHeard = shown.Game.Host.Mixer.Playing.Any(static voice => voice.Name == "globe");
            shown.Game.Step(180);
            return isHeard;
        }
    }
}
