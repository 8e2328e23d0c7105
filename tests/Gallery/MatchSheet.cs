using Farshot.Engine;
using Farshot.Engine.Graphics;
using Farshot.Game.App.Ads;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core;
using Farshot.Game.Core.Texts;
using Farshot.Game.Items;
using Farshot.Game.Items.Persons;
using Farshot.Game.Items.Rewards;
using Farshot.Game.Match.Feats;
using Farshot.Game.Match.Matchmaking;
using Farshot.Game.Match.Results;
using Farshot.Game.UI.Screens;

namespace Farshot.Gallery;

/// <summary>The screens before and after a duel, over the arena.</summary>
internal sealed class MatchSheet : Component
{
    [Inject] private readonly UIService screens = null!;
    [Inject] private readonly Localization texts = null!;
    [Inject] private readonly RemoteConfigsManager configs = null!;

    public static readonly Entry[] All =
    [
        .. from language in new[] { Localization.English, "DE" }
           from moment in new (string Name, Action<MatchSheet> Show, double Seconds)[]
           {
               ("matchmaking-search", Matchmaking, 1.6), ("matchmaking-found", Matchmaking, 3.2), ("matchmaking-open", Matchmaking, 5.5),
               ("matchmaking-faces", FacesMatchmaking, 3.2), ("matchmaking-weapon", WeaponDraw, 1.4), ("matchmaking-weapon-found", WeaponDraw, 3),
               ("win", static sheet => Win(sheet, hasFeats: true), 5), ("win-plain", static sheet => Win(sheet, hasFeats: false), 3),
               ("win-bar", WinWithBar, 3.7), ("win-caught", WinCaught, 4.2), ("win-full", WinOfEverything, 9),
               ("lose", Lose, 4.5), ("lose-increase", Lose, 2.7),
               ("lose-ring", static sheet => Lose(sheet, "LevelContext.Save", "Tourney.GetYourBucksBack", new(new(Constants.Currencies.Money, 240)), []), 3),
               ("lose-survival",
                   static sheet => Lose(sheet, "LevelContext.Rematch", "Tourney.GetYourEnergyBack", null, [new(Constants.Currencies.SurvivalEnergy, 3)]), 3),
               ("video", Video, 2),
           }
           select new WorldEntry($"{moment.Name}-{language}", () => Build(language, moment.Show), moment.Seconds),
        new MatchEntry("duel-won", IsWon: true),
        new MatchEntry("duel-lost", IsWon: false),
    ];

    public required string Language { get; set; }
    public required Action<MatchSheet> Open { get; set; }

    protected override void OnStart()
    {
        texts.SetLanguage(Language);
        Open(this);
    }

    /// <summary>Only the last frames are drawn, so studio pictures rendered earlier would be empty.</summary>
    protected override void OnUpdate()
    {
        foreach (var studio in World.GetAll<Studio>()) studio.Retake();
    }

    private static SceneObject Build(string language, Action<MatchSheet> open)
    {
        var scene = DuelScene.Build("autumn_forest");
        scene.Components.Add(new MatchSheet { Language = language, Open = open });
        return scene;
    }

    private static readonly People People = new();

    private static void Matchmaking(MatchSheet sheet) => Matchmaking(sheet, sheet.screens.CreateScreen<MatchmakingView>(MatchmakingViewController.AssetName));

    private static void FacesMatchmaking(MatchSheet sheet) =>
        Matchmaking(sheet, sheet.screens.CreateScreen<MatchmakingView>(MatchmakingViewController.AssetNameRevamp2));

    private static void WeaponDraw(MatchSheet sheet) =>
        Matchmaking(sheet, sheet.screens.CreateScreen<MatchmakingViewRevamp>(MatchmakingViewController.AssetNameRevamp));

    private static void Matchmaking(MatchSheet sheet, MatchmakingScreen view)
    {
        view.Initialize(new(
            EquipmentSlotType.Bow,
            new("Robin", 1284, "robin", new(new("TraditionalEnglishBowUncommon", 7, 3), new("RedPerformanceGlassesRare", 3, 1),
                new("RegularUniformUncommon", 5)), static gear => 61 * gear.UpgradeLevel),
            new("Mara", 1190, "mara", new(new("WoodenBowUncommon", 6), new("BrassGogglesRare", 4, 2), new("SportsUniformRare", 4)),
                static gear => 61 * gear.UpgradeLevel),
            [.. People.Bodies.Take(12).Select(People.PortraitOf)]));
        sheet.screens.ShowScreen(view, UILayer.MiddleUI);
        view.StartFlow(default).Forget();
    }

    private static void Win(MatchSheet sheet, bool hasFeats)
    {
        var view = sheet.screens.CreateScreen<WinGameView>(MatchWinViewController.AssetName);
        sheet.screens.ShowScreen(view, UILayer.Base);
        ActionFeatsHolder feats = new();
        List<FeatRewardEntry> earned = [];
        foreach (var (feat, money) in new[] { (ActionFeat.Shooter, 10), (ActionFeat.Pinhead, 24), (ActionFeat.KneeHit, 18), (ActionFeat.FlawlessKill, 46) })
        {
            earned.Add(new(feat, feats.Find(feat)!.Icon));
            earned[^1].Add(money);
        }
        view.Show(new(
            hasFeats ? [new(new(Constants.Currencies.Money, 1265), 2), new(new("SunKeeperCrown", 2))] : [new(new(Constants.Currencies.Money, 1167), 2)],
            new(new("TraditionalEnglishBowUncommon", 7), new("RedPerformanceGlassesRare", 3), new("RegularUniformUncommon", 5)),
            hasFeats ? earned : []), static _ => Task.FromResult(true)).Forget();
    }

    /// <summary>A win with all possible rewards at once.</summary>
    private static void WinOfEverything(MatchSheet sheet)
    {
        var view = sheet.screens.CreateScreen<WinGameView>(MatchWinViewController.AssetName);
        sheet.screens.ShowScreen(view, UILayer.Base);
        ActionFeatsHolder feats = new();
        List<FeatRewardEntry> earned = [.. feats.ActionFeats.Take(8).Select(static feat => new FeatRewardEntry(feat.ActionFeatName, feat.Icon))];
        foreach (var feat in earned) feat.Add(20);
        view.Show(new(
            [
                new(new(Constants.Currencies.Money, 12_650), 2), new(new(Constants.Currencies.HeadshotScore, 840), 2),
                new(new(Constants.Currencies.LeaguePoints, 1320), 2, 1.5f),
                new(new(Constants.Currencies.SurvivalKeys, 2)), new(new("SunKeeperCrown", 2)), new(new("LifeguardBow", 1)),
            ],
            new(new("TraditionalEnglishBowUncommon", 7), new("RedPerformanceGlassesRare", 3), new("RegularUniformUncommon", 5)), earned),
                static _ => Task.FromResult(true)).Forget();
    }

    private static void WinWithBar(MatchSheet sheet)
    {
        sheet.configs.Change<WinRvMultiplierBarRemoteConfig>(static config => config with { IsEnabled = true });
        Win(sheet, hasFeats: false);
    }

    /// <summary>The multiplier moves to the money.</summary>
    private static void WinCaught(MatchSheet sheet)
    {
        WinWithBar(sheet);
        Catch().Forget();

        async Task Catch()
        {
            await Wait.Seconds(3.7);
            sheet.screens.TryGetScreen<WinGameView>()!.Rows[0].ClickDouble();
        }
    }

    private static readonly BattleItemsSet Clothes = new(null, new("RedPerformanceGlassesRare", 3), new("RegularUniformUncommon", 5));

    private static void Lose(MatchSheet sheet)
    {
        var view = sheet.screens.CreateScreen<LoseGameView>(MatchLoseViewController.AssetName);
        sheet.screens.ShowScreen(view, UILayer.Base);
        view.ShowLoser(Clothes);
        view.Localize("LevelContext.Rematch", "LevelContext.SaveBucksPoints", isHidden: false);
        view.Show(new(new(Constants.Currencies.Money, 94), 2), 24, [new(Constants.Currencies.LeaguePoints, 36)], static _ => Task.FromResult(true)).Forget();
    }

    private static void Lose(MatchSheet sheet, string button, string hint, RewardOffer? consolation, IReadOnlyList<ItemReward> lost)
    {
        var view = sheet.screens.CreateScreen<LoseGameView>(MatchLoseViewController.AssetName);
        sheet.screens.ShowScreen(view, UILayer.Base);
        view.ShowLoser(Clothes);
        view.Localize(button, hint, isHidden: false);
        view.Show(consolation, 0, lost, static _ => Task.FromResult(true)).Forget();
    }

    private static void Video(MatchSheet sheet) =>
        sheet.Object.Children.Add(VideoScreen.Build(Constants.AdPlacements.DoubleOf(Constants.Currencies.Money), new("Tip.Refund", "explains"), static _ => { }));
}
