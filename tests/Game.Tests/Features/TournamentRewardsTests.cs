using Farshot.Engine;
using Farshot.Game.App.Ads;
using Farshot.Game.App.Loading;
using Farshot.Game.Combat.Opponent;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core;
using Farshot.Game.Features.ActionTournament;
using Farshot.Game.Features.ActionTournament.Config;
using Farshot.Game.Features.ActionTournament.Saves;
using Farshot.Game.Features.ActionTournament.Screens;
using Farshot.Game.Items.Inventory;
using Farshot.Game.Items.Rewards;
using Farshot.Game.Match.Flow;
using Farshot.Game.Match.Hud.Feats;
using Farshot.Game.Match.Progress;
using Farshot.Game.Tests.Items;
using Farshot.Game.Tests.Match;
using Farshot.Game.UI.Screens;
using Xunit;

namespace Farshot.Game.Tests.Features;

public sealed class TournamentRewardsTests
{
    [Fact]
    public void Prizes_are_paid_once_and_retried_while_they_cannot_be_granted()
    {
        using ReturningPlayer player = new();
        RefusableRewards grants = new();
        var gems = 0L;
        player.Changes = services => services.Add(grants);
        Pay(isRefusing: true, first: true, expected: 0);
        Pay(isRefusing: false, first: false, expected: 700); // at the next start
        Pay(isRefusing: false, first: false, expected: 700);

        void Pay(bool isRefusing, bool first, int expected)
        {
            using var game = player.Start();
            var services = game.Host.Services;
            (grants.Real, grants.IsRefusing) = (services.Get<RewardsManager>(), isRefusing);
            game.Play(async () =>
            {
                var save = services.Get<ActionTournamentScoreSaveManager>();
                if (first) save.SaveData.UnclaimedEventRewards = [new(Constants.Currencies.Gems, 300), new(Constants.Currencies.Gems, 400)];
                if (first) save.Save();
                var before = services.Get<InventoryManager>().GemsWallet.Balance;
                Assert.Equal(!isRefusing, await services.Get<ActionTournamentRewardsGiver>().GiveEventRewards());
                Assert.Equal(isRefusing, services.Get<ActionTournamentRewardsModel>().HasUnclaimedRewards);
                gems += services.Get<InventoryManager>().GemsWallet.Balance - before;
            });
            Assert.Equal(expected, gems);
        }
    }

    [Fact]
    public void Unknown_reward_does_not_block_the_others()
    {
        using ReturningPlayer player = new();
        using var game = player.Start();
        var (save, giver) = (game.Get<ActionTournamentScoreSaveManager>().SaveData, game.Get<ActionTournamentRewardsGiver>());
        game.Play(async () =>
        {
            save.UnclaimedThresholdRewards = [new("Gmes", 3), new(Constants.Currencies.Gems, 30)];
            save.UnclaimedEventRewards = [new("Gmes", 3), new(Constants.Currencies.Gems, 300)];
            Assert.True(await giver.GiveThresholdReward(doubled: false));
            Assert.True(await giver.GiveEventRewards());
        });
        Assert.Equal((330, 0, 0),
            (game.Get<InventoryManager>().GemsWallet.Balance, save.UnclaimedThresholdRewards.Count, save.UnclaimedEventRewards.Count));
        Assert.Equal(2, game.Errors.Count(static error => error.Contains("Gmes")));
    }

    [Fact]
    public void Threshold_reward_is_doubled_by_a_video_and_then_removed()
    {
        using var game = Join();
        game.Play(async () =>
        {
            game.Get<ActionTournamentScoringModel>().AddPoints(60);
            var (gems, giver) = (game.Get<InventoryManager>().GemsWallet, game.Get<ActionTournamentRewardsGiver>());
            var before = gems.Balance;
            Assert.True(await giver.GiveThresholdReward(doubled: false)); // money
            Assert.True(await giver.GiveThresholdReward(doubled: true)); // 25 gems
            Assert.False(await giver.GiveThresholdReward(doubled: true));
            Assert.Equal((before + 50, 2), (gems.Balance, game.Get<ActionTournamentRewardsModel>().CurrentClaimThreshold));
        });
    }

    [Fact]
    public void Feats_of_a_won_duel_give_points_that_a_video_doubles()
    {
        using var game = Join();
        var scoring = game.Get<ActionTournamentScoringModel>();
        game.Play(async () =>
        {
            using CancellationTokenSource decided = new();
            game.KeepShooting(0, decided.Token).Forget();
            await Wait.Until(() => game.Game.World.GetAll<ActionTournamentIcon>().Any(static icon => icon.MainReward.Text == "+12")); // beside the feat
            await Wait.Until(() => game.Get<UIService>().TryGetScreen<ActionTournamentWinScreenView>() is not null);
            decided.Cancel();
            var (view, points) = (game.Get<UIService>().TryGetScreen<ActionTournamentWinScreenView>()!, scoring.CurrentPlayerScore);
            Assert.True(points >= 12); // they are saved before the player touches anything
            game.Get<AdvertisementsManager>().Behaviour = VideoBehaviour.Plays;
            await game.Tap(view.DoubleButton);
            await Wait.Until(() => game.Game.World.GetAll<VideoScreen>().Any(static video => video.Close.Active));
            await game.Tap(game.Game.World.GetAll<VideoScreen>().Single().Close);
            await game.WaitForResult();
            Assert.Equal((2 * points, 0), (scoring.CurrentPlayerScore, scoring.CurrentMatchScore));
        });
        Assert.Empty(game.Game.Errors);
    }

    [Fact]
    public void Points_of_a_win_count_without_waiting_for_the_animation()
    {
        using var game = Join();
        game.Play(async () =>
        {
            using CancellationTokenSource decided = new();
            game.KeepShooting(0, decided.Token).Forget();
            await Wait.Until(() => game.Games.GlobalGamesWon == 1);
            decided.Cancel();
            Assert.True(game.Get<ActionTournamentScoringModel>().CurrentPlayerScore >= 12);
        });
        Assert.Empty(game.Game.Errors);
    }

    [Fact]
    public void Points_of_a_won_Ring_Cup_final_count()
    {
        using var game = Join();
        game.Play(async () =>
        {
            await Wait.Until(() => game.Enemy?.EnemyController?.Target is not null && !game.Get<LoadingManager>().IsLoading);
            await game.Get<SideMatchStarter>().Play(SceneNames.Tournament, 3);
            await Wait.Until(() => game.Player?.PlayerController is { IsCanControl: true } && !game.Get<LoadingManager>().IsCovering);
            game.Enemy!.EnemyController!.SetDifficulty(0, 0);
            using CancellationTokenSource decided = new();
            game.KeepShooting(0, decided.Token).Forget();
            await Wait.Until(() => game.Get<GameplayManager>().RudiroGamesWon == 1);
            decided.Cancel();
            Assert.InRange(game.Get<ActionTournamentScoringModel>().CurrentPlayerScore, 12, int.MaxValue);
        });
    }

    /// <summary>A player who takes part in a tournament of hard hits.</summary>
    private static LadderGame Join()
    {
        LadderGame game = new();
        game.Game.Clock.SetUtcNow(new(2027, 11, 2, 10, 0, 0, TimeSpan.Zero));
        var configs = game.Get<RemoteConfigsManager>();
        configs.Change<ActionTournamentMainConfig>(static config => config with { UnlockWinsCount = 0 });
        configs.ChangeVariant<ActionTournamentConfigStorage, ActionTournamentConfig>(static config => config with
        {
            Tournaments = [.. config.Tournaments.Select(static tournament => tournament with
            {
                ComboActions = [new(ActionFeat.Shooter, 12)], // two hits in a row
            })],
        });
        game.Game.Loop.Enter(() =>
        {
            var save = game.Get<ActionTournamentEventSaveManager>();
            save.Reset();
            game.Get<ActionTournamentRewardsModel>().Reset();
            game.Get<ActionTournamentTimeModel>().Initialize();
            (save.SaveData.IsStarted, save.SaveData.CurrentTournamentType) = (true, ActionTournamentType.DamageDealer);
            game.Get<ActionTournamentLifecycleController>().CheckState();
        });
        return game;
    }
}
