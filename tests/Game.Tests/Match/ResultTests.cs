using System.Globalization;
using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Input;
using Farshot.Engine.Storage;
using Farshot.Game.App.Ads;
using Farshot.Game.App.Loading;
using Farshot.Game.Combat.Opponent;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core;
using Farshot.Game.Core.Scheduling;
using Farshot.Game.Items.Economy;
using Farshot.Game.Items.Inventory;
using Farshot.Game.Items.Rewards;
using Farshot.Game.Match.Feats;
using Farshot.Game.Match.Ladder;
using Farshot.Game.Match.Progress;
using Farshot.Game.Match.Results;
using Farshot.Game.Publisher;
using Farshot.Game.Tests.Menu;
using Farshot.Game.Tests.UI;
using Newtonsoft.Json.Linq;
using Xunit;

namespace Farshot.Game.Tests.Match;

/// <summary>The reward of a match must equal the number on its result screen.</summary>
public sealed class ResultTests
{
    public enum Video { None, Watched, Skipped, Failed, StayedAway }

    [Theory]
    [InlineData(true, Video.None)]
    [InlineData(true, Video.Watched)]
    [InlineData(true, Video.Skipped)]
    [InlineData(true, Video.Failed)]
    [InlineData(true, Video.StayedAway)]
    [InlineData(false, Video.None)]
    [InlineData(false, Video.Watched)]
    [InlineData(false, Video.Skipped)]
    public void Money_rises_by_exactly_the_displayed_number(bool isWon, Video video)
    {
        using LadderGame game = new();
        game.Get<RemoteConfigsManager>().Change<MatchGameplayConfig>(static config => config with { GuaranteedWins = 0 });
        var (plain, shown, before) = (0, 0, 0L);
        game.Play(async () =>
        {
            await Wait.Until(() => game.Enemy is not null);
            game.Get<RemoteConfigsManager>().Change<GameRemoteConfig>(static config => config with { SkipLobbyUntilLevel = 0 });
            before = Money(game);
            await Play(game, isWon);
            var row = game.Result is LoseGameView lost ? lost.Reward : await RowOf((WinGameView)game.Result!);
            await Wait.Until(() => game.Result!.NextButton.IsReacting);
            plain = NumberOf(row);
            if (video is not Video.None) await Watch(game, row, video);
            shown = NumberOf(row);
            if (video is Video.None) await PressEscape(game, () => game.Result is null);
            else await game.Continue();
            await Wait.Until(() => game.Get<GameStateManager>().CurrentState is GameState.MainMenu);
        });
        game.Game.Step(60);
        using HeadlessGame next = new(data: game.Get<DataFolder>()); // only saved data counts
        next.Host.Install(GameScope.Install);
        Assert.True(plain > 0);
        Assert.Equal((video is Video.Watched ? 2 * plain : plain, shown),
            (shown, (int)(next.Get<InventoryManager>().MoneyWallet.Balance - before)));
        Assert.Empty(game.Game.Errors);
    }

    [Fact]
    public void Rematch_pays_once_and_starts_a_duel()
    {
        using LadderGame game = new();
        game.Get<RemoteConfigsManager>().Change<MatchGameplayConfig>(static config => config with { GuaranteedWins = 0 });
        game.Play(async () =>
        {
            await Wait.Until(() => game.Enemy is not null);
            var before = Money(game);
            await Play(game, isWon: false);
            var view = (LoseGameView)game.Result!;
            await Wait.Until(() => view.NextButton.IsReacting);
            var shown = NumberOf(view.Reward);
            game.Get<AdvertisementsManager>().Behaviour = VideoBehaviour.Plays;
            game.Get<InventoryManager>().LeaguesPointsWallet.Set(7);
            await game.Tap(view.RvButton);
            await AnswerVideo(game, Video.Watched);
            Assert.False(view.NextButton.IsReacting); // the other button is sufficient
            await Wait.Until(() => game.Result is null);
            Assert.Equal(7, game.Get<InventoryManager>().LeaguesPointsWallet.Balance); // saved, as promised for the video
            await game.PlayMatch(hitChance: 0);
            var won = await RowOf((WinGameView)game.Result!);
            await Wait.Until(() => game.Result!.NextButton.IsReacting);
            Assert.Equal(before + shown + NumberOf(won), Money(game));
        });
        Assert.Equal((2, 1), (game.Games.GlobalGamesPlayed, game.Games.GlobalGamesWon));
        Assert.Empty(game.Game.Errors);
    }

    [Theory]
    [InlineData(Video.Watched)]
    [InlineData(Video.Skipped)]
    public void Interstitials_on_the_way_to_the_lobby_are_occasional_and_block_nobody(Video answer)
    {
        using LadderGame game = new();
        game.Play(async () =>
        {
            await Wait.Until(() => game.Enemy is not null);
            game.Get<RemoteConfigsManager>().Change<GameRemoteConfig>(static config => config with { SkipLobbyUntilLevel = 0 });
            game.Get<RemoteConfigsManager>().Change<AdsRemoteConfig>(static config => config with { IsEnabled = true });
            game.Get<InterstitialPacing>().ResetInterstitialCooldown();
            await Play(game, isWon: true);
            game.Get<AdvertisementsManager>().Behaviour = VideoBehaviour.Plays;
            await game.Tap(game.Result!.NextButton);
            await AnswerVideo(game, answer);
            await game.WaitForLobby();
            await game.LeaveLobby();
            await game.PlayMatch(hitChance: 0);
            await game.Continue();
            await game.WaitForLobby(); // without another result, which would have to be closed
        });
        Assert.Empty(game.Game.Errors);
    }

    [Fact]
    public void Quitting_on_the_defeat_screen_keeps_its_money()
    {
        using LadderGame game = new();
        game.Get<RemoteConfigsManager>().Change<MatchGameplayConfig>(static config => config with { GuaranteedWins = 0 });
        var before = 0L;
        game.Play(async () =>
        {
            await Wait.Until(() => game.Player?.PlayerController is { IsCanControl: true });
            before = Money(game);
            game.Get<ActionFeatsController>().DebugAddFeat(ActionFeat.Bullseye);
            await Play(game, isWon: false);
        });
        var shown = NumberOf(((LoseGameView)game.Result!).Reward);
        Assert.True(game.Get<ActionFeatsModel>().TotalFeatReward > 0);
        Assert.Equal(game.Get<EconomyManager>().GetCurrentMatchLoseMoney() + game.Get<ActionFeatsModel>().TotalFeatReward, shown);
        game.Game.Quit();
        Assert.Equal(before + shown, Money(game));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Match_counts_if_the_window_closes_during_the_last_fall(bool isWon)
    {
        using LadderGame game = new();
        game.Get<RemoteConfigsManager>().Change<MatchGameplayConfig>(static config => config with { GuaranteedWins = 0 });
        var before = 0L;
        game.Play(async () =>
        {
            await Wait.Until(() => game.Enemy?.EnemyController?.Target is not null);
            before = Money(game);
            await game.PlayToLastHit(isWon);
        });
        game.Game.Quit();
        Assert.Equal((1, isWon ? 1 : 0, true), (game.Games.GlobalGamesPlayed, game.Games.GlobalGamesWon, Money(game) > before));
        Assert.Empty(game.Game.Errors);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Result_and_money_are_saved_together(bool isWon)
    {
        using LadderGame game = new();
        game.Get<RemoteConfigsManager>().Change<MatchGameplayConfig>(static config => config with { GuaranteedWins = 0 });
        var before = 0L;
        game.Play(async () =>
        {
            await Wait.Until(() => game.Enemy?.EnemyController?.Target is not null);
            game.Get<TournamentsManager>().ComputeTemporaryLevelInfo(); // the ladder has already chosen the next match
            before = Money(game);
            await game.PlayToLastHit(isWon);
            await Wait.Until(() => game.Games.GlobalGamesPlayed == 1);
            Assert.True(Money(game) > before);
            await Wait.Seconds(0.7); // the result is not visible yet
        });
        using HeadlessGame next = new(data: game.Get<DataFolder>()); // as after a crash: nothing more was saved
        next.Host.Install(GameScope.Install);
        Assert.Equal((Money(game), isWon ? 1 : 0), (
            next.Get<InventoryManager>().MoneyWallet.Balance, next.Get<GameplayManager>().GlobalGamesWon));
        Assert.False(game.Get<TournamentsManager>().TemporaryLevelInfo!.IsFinished);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Tapping_speeds_up_a_result_but_never_skips_the_rewards(bool isWon)
    {
        const int Hold = 90; // frames in which the rewards can be read
        var (patient, hurried) = (FramesToLeave(isHurried: false), FramesToLeave(isHurried: true));
        Assert.InRange(hurried, Hold + 10, patient - 50);

        int FramesToLeave(bool isHurried)
        {
            using Interface game = new();
            ResultView view = isWon ? game.ShowScreen<WinGameView>(MatchWinViewController.AssetName)
                : game.ShowScreen<LoseGameView>(LoseGameViewControllerBase.AssetName);
            RewardOffer money = new(new("Money", 25), 2);
            game.Game.Loop.Enter(() => (view is WinGameView win ? win.Show(new([money], new(null, null, null), []), static _ => Task.FromResult(true))
                : ((LoseGameView)view).Show(money, 0, [], static _ => Task.FromResult(true))).Forget());
            var frames = 0;
            for (; !view.NextButton.IsReacting; frames++)
            {
                if (isHurried && frames == 10) game.Tap(view.Backdrop.Object);
                game.Game.Step();
            }
            return frames;
        }
    }

    [Theory]
    [InlineData("Money")]
    [InlineData("Money RamhornBowRare")]
    public void Money_of_feats_is_listed_and_its_sum_has_a_title_without_item_cards(string won)
    {
        using Interface game = new();
        game.Game.Get<RemoteConfigsManager>().Change<WinMoneyBreakdownRemoteConfig>(static config => config with { IsEnabled = true });
        var view = game.ShowScreen<WinGameView>(MatchWinViewController.AssetName);
        FeatRewardEntry feat = new(ActionFeat.Shooter, null);
        feat.Add(10);
        game.Game.Loop.Enter(() => view.Show(new([.. won.Split(' ').Select(static id => new RewardOffer(new(id, 25)))], new(null, null, null), [feat]),
            static _ => Task.FromResult(true)).Forget());
        game.Game.Step(300);
        Assert.True(game.Game.Shows("Two in a row!"));
        Assert.Equal(won == "Money", view.Breakdown.TotalTitle.IsActiveInTree);
    }

    [Fact]
    public void Already_doubled_money_gets_no_multiplier_bar()
    {
        using Interface game = new();
        game.Game.Get<RemoteConfigsManager>().Change<WinRvMultiplierBarRemoteConfig>(static config => config with { IsEnabled = true });
        var view = game.ShowScreen<WinGameView>(MatchWinViewController.AssetName);
        game.Game.Loop.Enter(() => view.Show(new([new(new("Money", 25), 2)], new(null, null, null), []), static _ => Task.FromResult(true)).Forget());
        game.Game.Step(65);
        game.Game.Loop.Enter(view.Rows[0].ClickDouble);
        game.Game.Step(300);
        Assert.Equal("50", view.Rows[0].Amount.Text);
        Assert.Null(view.Object.GetInTree<WinRvMultiplierBarView>());
    }

    [Theory]
    [InlineData("2,3", "", "2 until 0.5, 3 until 1")]
    [InlineData(" 2 ,4,0.5", "1,2,1,9", "2 until 0.25, 4 until 0.75, 1 until 1")]
    [InlineData("2,4", "x,3", "2 until 0.25, 4 until 1")]
    [InlineData("2,lots", "", "")]
    [InlineData("2,NaN", "", "")]
    [InlineData("2,Infinity", "", "")]
    [InlineData("", "1", "")]
    public void Served_multipliers_build_the_bar_or_hide_it(string multipliers, string widths, string zones)
    {
        WinRvMultiplierBarRemoteConfig config = new() { Multipliers = multipliers, Widths = widths };
        Assert.Equal(zones, string.Join(", ", config.ReadZones().Select(static zone => FormattableString.Invariant($"{zone.Multiplier} until {zone.End}"))));
    }

    [Fact]
    public void Stopped_multiplier_is_paid()
    {
        using LadderGame game = new();
        game.Get<RemoteConfigsManager>().Change<WinRvMultiplierBarRemoteConfig>(static config => config with { IsEnabled = true });
        game.Play(async () =>
        {
            await Wait.Until(() => game.Enemy is not null);
            var before = Money(game);
            await Play(game, isWon: true);
            var row = await RowOf((WinGameView)game.Result!);
            await Wait.Until(() => game.Result!.Object.GetInTree<WinRvMultiplierBarView>() is { CollectButton.IsReacting: true });
            var bar = game.Result!.Object.GetInTree<WinRvMultiplierBarView>()!;
            Assert.False(row.DoubleButton.Object.Active || game.Result.NextButton.IsReacting);
            game.Get<AdvertisementsManager>().Behaviour = VideoBehaviour.Plays;
            await game.Tap(bar.MultiplyButton);
            await AnswerVideo(game, Video.Skipped);
            Assert.True(bar.MultiplyButton.IsReacting && bar.CollectButton.IsReacting); // the pointer keeps moving
            var plain = NumberOf(row);
            await Wait.Until(() => row.ButtonMultiplier.Text == "x4");
            row.ClickDouble();
            await AnswerVideo(game, Video.Watched);
            await Wait.Seconds(2.2); // it moves to the money, which then counts up
            Assert.True(game.Result.NextButton.IsReacting);
            Assert.Equal((4 * plain, before + 4 * plain), (NumberOf(row), Money(game)));
        });
        Assert.Empty(game.Game.Errors);
    }

    [Theory]
    [InlineData("given", true)]
    [InlineData("refused", false)]
    [InlineData("lost", false)]
    public void Multiplied_reward_is_only_shown_if_it_was_granted(string extra, bool isShown)
    {
        using Interface game = new();
        RewardDoubling doubling = new(new WatchedVideos(), new Purse(extra));
        game.Game.Play(async () => Assert.Equal(isShown, await doubling.TryMultiply(new("Money", 25), 1.5f, "somewhere")));
        Assert.Equal(isShown ? 0 : 1, game.Game.Errors.Count);
    }

    [Fact]
    public void Video_doubles_the_money_of_a_Ring_Cup_defeat()
    {
        using MenuGame game = new(0, static services => services.Add(new WatchedVideos()));
        var money = game.Get<InventoryManager>().MoneyWallet;
        var before = money.Balance;
        var screen = game.Get<RudiroLoseViewController>();
        LoseAndWatch(game, screen, () => screen.Show(money: 220, fromFeats: 20));
        Assert.Equal(before + 220, money.Balance);
    }

    [Fact]
    public void Video_restarts_a_survival_once_without_returning_to_the_menu()
    {
        List<string> story = [];
        FakeSurvival survival = new()
        {
            Open = async () =>
            {
                story.Add("begun");
                await Wait.Seconds(0.5);
                story.Add("open");
                return true;
            },
        };
        using MenuGame game = new(0, static services => services.Add(new WatchedVideos()), services => services.Add(survival));
        game.Get<LoadingManager>().OnMainMenuLoadStarted += () => story.Add("in vain");
        var screen = game.Get<SurvivalLoseViewController>();
        LoseAndWatch(game, screen, screen.Show);
        Assert.Equal(["begun", "open"], story);
        survival.CanRematch = false;
        game.Do(() => screen.Show().Forget());
        game.StepUntil(() => screen.View?.NextButton.IsReacting is true);
        Assert.False(screen.View!.RvButton.Object.Active);
    }

    [Fact]
    public void Targeting_events_are_sent_once_per_player()
    {
        using HeadlessGame first = new();
        for (var start = 1; start <= 2; start++)
        {
            using HeadlessGame game = new(data: first.Host.Data);
            game.Host.Install(GameScope.Install);
            game.Loop.Enter(() => game.Get<TargetingEventsManager>().SendTargetingEvent(TargetingEventsManager.HeadshotRewardDoubled));
            game.Quit();
        }
        var sent = File.ReadAllLines(first.Host.Data.PathOf("events.jsonl")).Select(JObject.Parse).Where(static line => (string?)line["event"] == "hs_reward_doubled");
        Assert.Equal(["ProductAnalytics", "AttributionAnalytics", null], sent.Select(static line => (string?)line["for"]));
    }

    private static void LoseAndWatch(MenuGame game, LoseGameViewControllerBase screen, Func<Task> show)
    {
        game.Do(() => show().Forget());
        game.StepUntil(() => screen.View?.RvButton.IsReacting is true);
        game.Game.Step(30);
        game.Game.Click(screen.View!.RvButton.Object);
        game.StepUntil(() => screen.View is null);
        Assert.Null(screen.View);
        Assert.True(game.Get<LoadingManager>().IsInMainMenu);
        Assert.Empty(game.Game.Errors);
    }

    [Fact]
    public void Unknown_reward_does_not_block_the_win_screen()
    {
        using Interface game = new();
        var view = game.ShowScreen<WinGameView>(MatchWinViewController.AssetName);
        game.Game.Loop.Enter(() => view.Show(new([new(new("Unheard Of", 1)), new(new("Money", 25))], new(null, null, null), []),
            static _ => Task.FromResult(false)).Forget());
        game.Game.Step(600);
        Assert.Equal("Money", Assert.Single(view.Rows).Offer!.Reward.ItemId);
        Assert.True(view.NextButton.IsReacting);
        Assert.Contains("Unheard Of", Assert.Single(game.Game.Errors));
    }

    private sealed class Purse(string extra) : IRewardsManager
    {
        public bool TryReceive(IReward reward, TransactionPayload payload, bool isRestore) =>
            extra == "lost" ? throw new IOException("the purse is torn") : extra == "given" && reward is ItemReward { Amount: 12 };
    }

    private static Task Play(LadderGame game, bool isWon) => isWon ? game.PlayMatch(hitChance: 0) : game.PlayMatch(error: 20, hitChance: 100);

    private static async Task<WinGameRewardView> RowOf(WinGameView view)
    {
        await Wait.Until(() => view.Rows.Count > 0);
        return view.Rows[0];
    }

    private static async Task Watch(LadderGame game, WinGameRewardView row, Video video)
    {
        var ads = game.Get<AdvertisementsManager>();
        ads.Behaviour = video switch { Video.Failed => VideoBehaviour.Fails, Video.StayedAway => VideoBehaviour.StaysAway, _ => VideoBehaviour.Plays };
        await game.Tap(row.DoubleButton);
        if (video is not Video.StayedAway) await AnswerVideo(game, video);
        await Wait.Seconds(1.5); // the counter is running
        Assert.Equal(video is not Video.Watched, row.DoubleButton.IsReacting);
    }

    private static async Task AnswerVideo(LadderGame game, Video video)
    {
        await Wait.Until(() => Screen() is not null);
        Assert.Equal(0, game.Game.Host.Time.Scale);
        var screen = Screen()!;
        // nothing can be tapped twice
        Assert.DoesNotContain(game.Result?.Object.GetAllInTree<Farshot.Game.UI.Kit.Button>() ?? [], static button => button.IsReacting);
        if (video is not Video.Skipped) await Wait.Until(() => screen.Close.Active);

        if (video is Video.Watched) await PressEscape(game, () => Screen() is null);
        else await game.Tap(video is Video.Skipped ? screen.Skip : screen.Close);
        await Wait.Until(() => Screen() is null);

        VideoScreen? Screen() => game.Game.World.GetAll<VideoScreen>().SingleOrDefault();
    }

    private static Task PressEscape(LadderGame game, Func<bool> hasWorked)
    {
        game.Game.Host.Keyboard.Press(Key.Escape);
        return Wait.Until(hasWorked);
    }

    private static int NumberOf(WinGameRewardView row) => int.Parse(row.Amount.Text, NumberStyles.AllowThousands, CultureInfo.InvariantCulture);

    private static long Money(LadderGame game) => game.Get<InventoryManager>().MoneyWallet.Balance;
}
