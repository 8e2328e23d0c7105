using Farshot.Engine;
using Farshot.Game.App.Connection;
using Farshot.Game.App.Loading;
using Farshot.Game.App.Notifications;
using Farshot.Game.App.Sharing;
using Farshot.Game.Combat.Equipment;
using Farshot.Game.Core;
using Farshot.Game.Core.Scheduling;
using Farshot.Game.Core.Time;
using Farshot.Game.Features.ActionTournament;
using Farshot.Game.Features.ActionTournament.Screens;
using Farshot.Game.Features.Armory;
using Farshot.Game.Features.FeaturePreviews;
using Farshot.Game.Features.Headshot;
using Farshot.Game.Features.Headshot.Saves;
using Farshot.Game.Features.Headshot.Screens;
using Farshot.Game.Features.Leagues.Screens;
using Farshot.Game.Features.Rating;
using Farshot.Game.Features.Store;
using Farshot.Game.Features.Survey;
using Farshot.Game.Features.Survival;
using Farshot.Game.Features.Survival.Saves;
using Farshot.Game.Features.Survival.Screens;
using Farshot.Game.Features.Tourneys;
using Farshot.Game.Features.Tourneys.Screens;
using Farshot.Game.Features.WorldClash;
using Farshot.Game.Features.WorldClash.Saves;
using Farshot.Game.Features.WorldClash.Screens;
using Farshot.Game.Items;
using Farshot.Game.Items.Chests;
using Farshot.Game.Items.Inventory;
using Farshot.Game.Items.Progression;
using Farshot.Game.Items.Rewards;
using Farshot.Game.Items.Views;
using Farshot.Game.Match.Results;
using Farshot.Game.Menu;
using Farshot.Game.Menu.GetMore;
using Farshot.Game.Menu.Header;
using Farshot.Game.Menu.Portraits;
using Farshot.Game.Menu.Rewards;
using Farshot.Game.Menu.Settings;
using Farshot.Game.Modes;
using Farshot.Game.Publisher;
using Farshot.Game.Shop.Popups;
using Farshot.Game.Shop.Providers;
using Farshot.Game.UI;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Icons;
using Farshot.Game.UI.Popups;
using Farshot.Game.UI.Screens;

namespace Farshot.Game.Tests.Menu;

/// <summary>List of the menu's pages, popups and dialogs, each with the state that it needs and the call that opens it.</summary>
internal sealed class ScreenTour(MenuGame menu)
{
    private CancellationTokenSource questions = new();

    public IReadOnlyList<(string Name, Action Prepare, Action Open)> All =>
    [
        ("lobby", Nothing, Nothing), Page(GameState.Store), Page(GameState.Ranked), Page(GameState.Armory), Page(GameState.DailyTasks),
        ("feats", Nothing, () => Enter(GameState.DiscoveryActions)),
        ("item of the armory", () => Enter(GameState.Armory), () => menu.Game.World.GetAll<ArmoryPage>().Single().ChosenCard.Open("AcademyStarAxe")),
        ("settings", Nothing, () => Get<UIService>().TryGetScreen<HeaderBarView>()!.Settings.PointerClick(default)),
        ("portraits", Nothing, () => Get<UiManager>().ShowUiElement<PortraitScreen>(UILayer.FrontPopup)),
        ("league", Nothing, () => Get<UiManager>().ShowUiElement<LeagueScreen>(UILayer.MiddlePopup)),
        ("all leagues", Nothing, () => Get<UiManager>().ShowUiElement<AllLeaguesScreen>(UILayer.FrontPopup)),
        ("headshot: invitation", () => Climb(hours: 0), () => Get<HeadshotFlow>().ShowLesson().Forget()),
        ("headshot: tower", () => Climb(hours: 40), () => Get<HeadshotFlow>().ShowTower().Forget()),
        ("headshot: waiting", () => Climb(hours: 90), () => Get<HeadshotFlow>().ShowWaiting().Forget()),
        ("clash: invitation", () => Clash(hours: 10), () => Get<WorldClashFlow>().ShowHelp().Forget()),
        ("clash: teams", () => Clash(hours: 10), () =>
        {
            Get<WorldClashLifecycleController>().CheckState(); // it closes when the week is not running
            Get<WorldClashFlow>().ShowTeams().Forget();
        }),
        ("clash: board", () => Clash(hours: 51.6), () => Get<WorldClashFlow>().ShowLeaderboard().Forget()),
        ("clash: missions", () => Clash(hours: 51.6), () => Get<WorldClashFlow>().ShowRewards().Forget()),
        ("clash: rewards", () => Clash(hours: 101), () => Get<WorldClashFlow>().ShowRewards().Forget()),
        ("tournament: invitation", Compete, () => Get<ActionTournamentStartViewController>().ShowView().Forget()),
        ("tournament: table", Compete, () => Get<ActionTournamentLeaderboardViewController>().ShowView().Forget()),
        ("tournament: costume", Compete, () => Get<ActionTournamentStoreViewController>().ShowView().Forget()),
        ("tournament: rewards", Compete, () => Get<ActionTournamentRewardsViewController>().ShowView().Forget()),
        ("survival: invitation", Survive, () => Get<SurvivalFlow>().ShowLesson().Forget()),
        ("survival: lobby", Survive, () => Get<SurvivalFlow>().OpenTab(SurvivalFlow.Match).Forget()),
        ("survival: shop", Survive, () => Get<SurvivalFlow>().OpenTab(SurvivalFlow.Shop).Forget()),
        ("survival: table", Survive, () => Get<SurvivalFlow>().OpenTab(SurvivalFlow.Leaderboard).Forget()),
        ("chest", Nothing, () => Get<IRewardsManager>().TryReceive(new CaseReward(Constants.Chests.SuperChest), new("Benchmark"))),
        ("chest: what is in it", Nothing, () => Get<IChestInformation>().Show("Gold Chest")),
        ("reward", Nothing, () => Get<RewardPresentation>().Show([new("GalewingBow_Epic", 1), new("ValkyrieUniform", 1), new("Money", 2_500)]).Forget()),
        ("offer", Nothing, () => Get<IOfferPresenter>().Show(Get<OfferProviders>().Upgrade.GetOfferData()!).Forget()),
        ("offer after a defeat", Nothing, () => Show<LoseOfferPopup>(nameof(LoseOfferPopup), UILayer.Overlay)),
        ("won", Nothing, () => Show<WinGameView>(MatchWinViewController.AssetName, UILayer.Base).Show(new(
            [new(new(Constants.Currencies.Money, 1265), 2), new(new("SunKeeperCrown", 2))],
            Get<ItemsCombatHelper>().GetPlayerBattleItems(EquipmentSlotType.Bow), []), static _ => Task.FromResult(true)).Forget()),
        ("lost", Nothing, () => Show<LoseGameView>(MatchLoseViewController.AssetName, UILayer.Base).Show(new(new(Constants.Currencies.Money, 94), 2), 24,
            [new(Constants.Currencies.LeaguePoints, 36)], static _ => Task.FromResult(true)).Forget()),
        ("ring: cheer", Nothing, () => Get<RingTourney>().CelebrateRound(1, default).Forget()),
        ("ring: prizes", Nothing, () => Get<UiManager>().ShowUiElement<RankedWinScreen>(UILayer.FrontUI)),
        ("costume", Nothing, () => Get<ICharacterPreviewService>().ShowCostume("Item.ValkyrieUniform",
            ["ValkyrieUniform", "ValkyrieCrown", "ValkyrieAxe", "ValkyrieBow", "ValkyrieSpear"]).Forget()),
        ("sources of money", Nothing, () => Get<GetMorePopupService>().ShowAsync(CurrencyType.Money).Forget()),
        ("what comes next", Nothing, () => Show<FeaturePreviewPopupViewController>(nameof(FeaturePreviewPopupViewController), UILayer.Overlay)),
        ("new weapon", Nothing, () => Get<UiManager>().ShowUiElement<UnlockScreen>(UILayer.MiddlePopup, static screen => screen.Initialize("LifeguardAxe"))),
        ("league milestone", Nothing, () => Get<UiManager>().ShowUiElement<MilestoneClaimScreen>(UILayer.FrontPopup, static screen => screen.Show(0, Nothing).Forget())),
        ("headshot: result", () => Climb(hours: 40), () => Get<UiManager>().ShowUiElement<HeadshotFinishScreen>(UILayer.MiddlePopup, screen =>
            screen.Object.Require<HeadshotEnding>().Show(Get<HeadshotScoreManager>().GetStandings()))),
        ("clash: before the start", () => Clash(hours: 10), () => Get<UiManager>().ShowUiElement<WorldClashCompetitionWaitView>(UILayer.MiddlePopup)),
        ("survival: energy", Survive, () => Get<UiManager>().ShowUiElement<EnergyOffersScreen>(UILayer.MiddlePopup)),
        ("refund", () => Enter(GameState.Armory), () =>
        {
            var card = menu.Game.World.GetAll<ArmoryPage>().Single().ChosenCard;
            card.Open("AcademyStarAxe");
            card.RefundPopup.ShowPopup(0.5m, 100, null);
        }),
        ("message", Nothing, () => MessagePopup.Tell(Get<UIService>(), "Settings.Privacy", "Settings.PrivacyText").Forget()),
        Ask("rating", static () => CustomAppRater.CreateQuestion(StarRow.Build())),
        Ask("survey", static () => SurveyManager.CreateInvitation(CurrencyIcons.Gems, 50)),
        Ask("notifications", LocalNotificationManager.CreateQuestion),
        Ask("saved file", static () => SavedFileNotice.CreateQuestion("Log.Title", "/clips/clip.gif")),
        Ask("privacy", () => PrivacyNotice.CreateQuestion(Get<PrivacyChoices>())),
        Ask("refunded stars", static () => RankUpService.CreateRefundMessage(50)),
        Ask("failure", static () => FailurePrompt.CreateQuestion(IFailurePrompt.Quit)),
        Ask("offline", static () => PlaneModeController.CreateQuestion(static () => false)),
    ];

    /// <summary>Closes all popups over the lobby, including those that follow.</summary>
    /// <param name="rest">Plays half a second.</param>
    public void Close(Action rest)
    {
        questions.Cancel();
        questions = new();
        for (var tries = 0; tries < 10; tries++)
        {
            var shown = FindPopups();
            if (shown.Count == 0) break;
            menu.Do(() =>
            {
                foreach (var part in shown)
                {
                    if (part is AbstractScreen screen) screen.Close();
                    else if (part is RewardScreenView rewards) rewards.ExitButton.PointerClick(default);
                    else ((UiScreenBase)part).Close();
                }
            });
            rest();
        }
        menu.Do(() => Enter(GameState.MainMenu));
        rest();
    }

    public bool IsAnythingOpen => FindPopups().Count > 0;

    private List<Component> FindPopups() =>
        Get<UiLayers>().Containers.SelectMany(static layer => layer.Object.Children).Where(static child => child.Active)
            .SelectMany(static child => child.Components.OfType<Component>())
            .Where(static part => part is AbstractScreen or RewardScreenView or UiScreenBase and not MainMenuViewBase)
            .ToList();

    private static void Nothing() { }

    private T Show<T>(string name, UILayer layer) where T : UiScreenBase
    {
        var screen = Get<UIService>().CreateScreen<T>(name);
        Get<UIService>().ShowScreen(screen, layer);
        return screen;
    }

    private (string, Action, Action) Ask(string name, Func<Question> question) =>
        (name, Nothing, () => Get<Dialogs>().Ask(question(), questions.Token).Forget());

    private (string, Action, Action) Page(GameState page) => ($"page {page}", Nothing, () => menu.TabOf(page).Require<Button>().PointerClick(default));

    private void Enter(GameState page) => Get<IMainMenuTabManager>().SwitchToTab(page).Forget();

    private void Climb(double hours)
    {
        var data = Get<HeadshotSaveDataManager>().SaveData;
        (data.PreviousEventStartTimestamp, data.StartedLevel, data.PlayedOneTime) = (Now(hours), 30, true);
        if (hours is 0 or > 72) return;
        Get<HeadshotScoreManager>().FillPrizePool();
        Get<HeadshotV2LifecycleController>().SetStarted();
        data.LastUpdateTimestamp = Now(hours / 2);
        (data.ProcessedScore, data.ProcessedPrizePool) = (4700, data.PrizePool / 2);
        Get<HeadshotV2LifecycleController>().AddScore(9400, "Benchmark");
    }

    private void Clash(double hours)
    {
        var (save, model) = (Get<WorldClashEventSaveManager>(), Get<WorldClashDataModel>());
        (save.SaveData.IsStarted, save.SaveData.TeamSelectionTutorialPassed) = (true, true);
        save.SaveData.PrevEventStartTimestamp = Now(hours);
        model.ReInitialize();
        Get<WorldClashMissionsModel>().ReInitialize();
        model.RegisterPlayer(true);
        model.Player!.ScoreEntries.Add(new(0.03f, 68_260));
    }

    private void Compete()
    {
        Get<ActionTournamentFlow>().ScheduleStart();
        Get<ActionTournamentScoringModel>().AddPoints(1338);
    }

    private void Survive()
    {
        Get<SurvivalSaveDataManager>().SaveData.PreviousEventStartTimestamp = Now(60);
        Get<SurvivalEventLifecycleController>().SetStarted();
        Get<InventoryManager>().SurvivalTrophyWallet.Set(900);
        Get<InventoryManager>().SurvivalKeysWallet.Set(640);
        Get<SurvivalSaveDataManager>().SaveData.NeedsShowLeaderboard = false; // otherwise the table would open automatically
    }

    private long Now(double hoursAgo) => Get<TimeService>().CurrentTimeStamp - (long)(hoursAgo * 3600);

    private T Get<T>() where T : class => menu.Get<T>();
}
