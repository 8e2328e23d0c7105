using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.UI.Effects;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Icons;
using Farshot.Game.UI.Kit.Skins;
using Farshot.Game.UI.Tabbed;
using Farshot.Game.UI.Tweening;

namespace Farshot.Game.Features.Survival.Screens;

/// <summary>Layout of the lobby's match tab: the player's fighter on a broken pillar, and below it the price and the prize of a match.</summary>
public static class SurvivalLobbyTemplate
{
    public static SceneObject Build()
    {
        var exit = Buttons.Close();
        var help = Buttons.Corner("Help", SignIcons.Question, Tone.Dusk, 0);
        var timer = Counters.Pill(SignIcons.Clock, "", 60).Hang(0.5f, 1, 0, -182);
        var energy = EnergyBar.Build().Hang(0.5f, 0, 0, 262);
        var (prize, keys, trophies) = BuildPrize();
        var start = Buttons.Text("", Tone.Gold, 620, 176, TextStyles.Golden(96)).Translate("Match.Fight").Hang(0.5f, 0, 0, 52);
        var word = start.Label.Object.Require<Placement>(); // leaves room for the price beside it
        (word.SizeDelta, word.Position) = (new(-226, 0), new(-83, 0));
        var cost = Parts.Label("Cost", "", TextStyles.Number with { Size = 66 }, Placement.At(1, 0.5f, -34, 0, 60, 90));
        start.Face.Children.AddRange(Parts.Icon("Energy", CurrencyIcons.SurvivalEnergy, Placement.At(1, 0.5f, -92, 0, 88, 88)), cost);

        var hand = Parts.Icon("Hand", SignIcons.Finger, Placement.At(0.5f, 0, 56, -44, 160, 160)); // between the text and the price
        hand.Add(new SequenceTweener { Motion = "hop" });
        hand.Active = false;
        start.Children.Add(hand);

        SceneObject pillars = new("Pillars")
        {
            Components = { Placement.Fill(new(0, 0, 0, -Tabs.Height)), new Image { IsHitTarget = false }, new PillarScenery() },
        };
        SceneObject main = new("Match")
        {
            Components = { Placement.Fill() },
            Children = { pillars, Parts.Surface("Shade", FadeSkin.To(SurvivalColors.Night.WithAlpha(0.85f)), Placement.AlongBottom(640)), timer, prize, energy, start },
        };
        var (shop, table) = (SurvivalShopPage.Build(), SurvivalLeaderboardPage.Build());
        var screen = TabbedScreen.Build(
            tabs => new SurvivalLobbyScreen
            {
                Tabs = tabs,
                ExitButton = exit.Button,
                HelpButton = help.Button,
                Timer = timer.Label,
                Energy = energy.Require<EnergyBar>(),
                Keys = keys,
                Trophies = trophies,
                Prize = prize,
                StartButton = start.Button,
                StartLook = start.Look,
                Hand = hand,
                StartCost = cost.Label,
                Shop = shop.Require<SurvivalShopPage>(),
                Table = table.Require<SurvivalLeaderboardPage>(),
            },
            (TabbedScreen.Tab(ChestIcons.Survival2, "Menu.Store"), shop),
            (TabbedScreen.Tab(FeatureIcons.SurvivalTournament, "Ranked.Survival"), main),
            (TabbedScreen.Tab(CurrencyIcons.SurvivalTrophy, "Leaderboard.Title"), table));
        screen.RequireInTree<Surface>().Skin = new SurvivalDuskSkin();
        screen.Children.Add(Panels.Frame(Ribbons.Event("Ranked.Survival", FeatureIcons.SurvivalTournament, SurvivalColors.Green), exit, help));
        return screen;
    }

    /// <summary>Prize of a match's winner.</summary>
    private static (SceneObject, Label Keys, Label Trophies) BuildPrize()
    {
        var style = TextStyles.Title with { Size = 60 };
        var (keys, trophies) = (Parts.Label("Keys", "", style, new() { Fit = Fit.Both }, SurvivalColors.Glow),
            Parts.Label("Trophies", "", style, new() { Fit = Fit.Both }, SurvivalColors.Glow));
        SceneObject prize = new("Prize")
        {
            Components =
            {
                Placement.At(0.5f, 0, 0, 404, 560, 96),
                new Surface { Skin = new ButtonSkin(SurvivalColors.Green, 48, 10), IsHitTarget = false },
                new HorizontalGroup { Spacing = 12, Padding = new(20, 0, 30, 10) },
            },
            Children =
            {
                Parts.Icon("First", PlaceIcons.Crown, Placement.Sized(92, 92)),
                Parts.Icon("Key", CurrencyIcons.SurvivalKeys, Placement.Sized(82, 82)), keys,
                Parts.Icon("Trophy", CurrencyIcons.SurvivalTrophy, Placement.Sized(82, 82)), trophies,
            },
        };
        return (prize, keys.Require<Label>(), trophies.Require<Label>());
    }
}
