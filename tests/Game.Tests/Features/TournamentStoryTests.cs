using Farshot.Engine;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core;
using Farshot.Game.Core.Attributes;
using Farshot.Game.Events;
using Farshot.Game.Features.ActionTournament;
using Farshot.Game.Features.ActionTournament.Config;
using Farshot.Game.Features.ActionTournament.Screens;
using Farshot.Game.Features.Rating;
using Farshot.Game.Items.Inventory;
using Farshot.Game.Match.Progress;
using Farshot.Game.Tests.Match;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Screens;
using Xunit;

namespace Farshot.Game.Tests.Features;

/// <summary>A whole tournament, played with simulated touches.</summary>
public sealed class TournamentStoryTests : IDisposable
{
    private static readonly DateTimeOffset Monday = new(2027, 11, 1, 10, 0, 0, TimeSpan.Zero);

    private readonly LadderGame game = new();

    public TournamentStoryTests()
    {
        game.Game.Clock.SetUtcNow(Monday);
        game.Get<RemoteConfigsManager>().Change<ActionTournamentMainConfig>(static config => config with { UnlockWinsCount = 25 });
        game.Get<RemoteConfigsManager>().ChangeVariant<ActionTournamentRewardsConfigStorage, ActionTournamentRewardsConfig>(static config => new()
        {
            RewardConfigs = [.. config.RewardConfigs.Select(static kind => kind with
            {
                // a single win is not enough for one
                TournamentThresholdRewards = [.. kind.TournamentThresholdRewards.Select(static (reward, i) => reward with { Threshold = 110 + 130 * i })],
            })],
        });
        // its question would be shown at these wins
        game.Get<RemoteConfigsManager>().Change<AppRaterRemoteConfig>(static config => config with { IsEnabled = false });
        game.Game.Loop.Enter(() =>
        {
            for (var win = 0; win < 24; win++) game.Get<GameplayManager>().AddWin(null, "", 100, 1, GameType.Regular);
        });
    }

    private Button Tile => game.Game.World.GetAll<ActionTournamentWidget>()[0].Object.Require<Button>();
    private EventState State => game.Get<ActionTournamentLifecycleController>().State;
    private int Points => game.Get<ActionTournamentScoringModel>().CurrentPlayerScore;

    private long Balance(string currency) =>
        currency == Constants.Currencies.Money ? game.Get<InventoryManager>().MoneyWallet.Balance : game.Get<InventoryManager>().GemsWallet.Balance;

    public void Dispose() => game.Dispose();

    [Fact]
    public void Feats_raise_the_tournament_place_which_is_paid_once() => game.Play(async () =>
    {
        await game.WaitForLobby();
        await game.Tap(Tile);
        Assert.True((await Tap<ActionTournamentStartView>(static view => view.CloseButtons[0])).Unlock.Active); // one more win
        await game.LeaveLobby();
        await Win(bringsPoints: false);

        await Tap<ActionTournamentStartView>(static view => view.StartButton);
        var table = await Tap<ActionTournamentLeaderboardView>(static view => view.CloseButtons[0]);
        Assert.Equal(50, table.Places.Children.Count);
        await game.WaitForLobby();
        Assert.Equal((EventState.Active, 0), (State, Points));
        await game.LeaveLobby();
        await Win();
        Assert.InRange(Points, 12, 100); // won with a single shot, and possibly more

        await game.LeaveLobby();
        game.Get<ActionTournamentScoringModel>().AddPoints(230 - Points); // some duels later
        await Win(); // that makes two rewards
        foreach (var (unclaimed, won) in new[] { (2, Constants.Currencies.Money), (1, Constants.Currencies.Gems) })
        {
            var had = Balance(won);
            table = await Tap<ActionTournamentLeaderboardView>(static view => view.ClaimButton);
            Assert.Equal($"{unclaimed}", table.Unclaimed.Text);
            await Wait.Until(() => Balance(won) > had);
        }
        await Tap<ActionTournamentLeaderboardView>(static view => view.CloseButtons[0]);

        game.Game.Clock.Advance(TimeSpan.FromHours(40).TotalSeconds); // the rivals have earned points meanwhile
        var (money, place) = (Balance(Constants.Currencies.Money), game.Get<ActionTournamentScoringModel>().PlayerPosition);
        var prize = game.Get<ActionTournamentRewardsModel>().CurrentRewardsConfig.GetRewardsForPlace(place)[0];
        await Tap<ActionTournamentRewardsView>(static view => view.ClaimButton);
        await Tap<ActionTournamentStoreView>(static view => view.CloseButtons[0]); // the last opportunity to spend the shard
        Assert.Equal(prize.FixedAmount, Balance(prize.ItemId) - money);

        var next = await Tap<ActionTournamentStartView>(static view => view.StartButton);
        Assert.Equal(TournamentLook.BullseyeBlitz, next.Look);
        await Tap<ActionTournamentLeaderboardView>(static view => view.CloseButtons[0]);
        Assert.Equal((EventState.Active, 0), (State, Points));
        Assert.Empty(game.Game.Errors);
    });

    [Fact]
    public void Invitation_that_nobody_answers_gives_way_to_that_of_the_next_tournament() => game.Play(async () =>
    {
        await game.WaitForLobby();
        game.Get<GameplayManager>().AddWin(null, "", 100, 1, GameType.Regular);
        game.Get<ActionTournamentLifecycleController>().CheckState();
        await Wait.Until(() => game.Game.World.GetAll<ActionTournamentStartView>().Count > 0);
        game.Game.Clock.Advance(TimeSpan.FromHours(40).TotalSeconds);
        await Wait.Until(() => game.Game.World.GetAll<ActionTournamentStartView>() is [{ Look.IsHot: false }]);
        Assert.Equal(EventState.StartRequired, State); // the player has entered neither

        game.Game.Clock.Advance(TimeSpan.FromHours(48).TotalSeconds);
        await Wait.Until(() => game.Game.World.GetAll<ActionTournamentStartView>().Count == 0);
        Assert.Equal(EventState.Inactive, State); // a pause until Monday
    });

    /// <summary>Wins with a single shot, as the opponent has hardly any health left.</summary>
    private async Task Win(bool bringsPoints = true)
    {
        await Wait.Until(() => game.Enemy?.EnemyController?.Target is not null && game.Result is null);
        game.Enemy!.GetAttribute<CharacteristicsTag, HealthAttribute>()!.SetValue(1);
        if (bringsPoints) Tap<ActionTournamentWinScreenView>(static view => view.ClaimButton).Forget();
        await game.PlayMatch(hitChance: 0);
        await game.Continue();
    }

    /// <summary>Waits for a page and taps a button that closes it.</summary>
    private async Task<T> Tap<T>(Func<T, Button> choose) where T : ActionTournamentBaseView
    {
        await Wait.Until(() => Find() is not null);
        var view = Find()!;
        await game.Tap(choose(view));
        await Wait.Until(() => view.IsDestroyed);
        return view;

        T? Find() => game.Game.World.GetAll<T>()
            .Find(static view => view.Object.Parent?.Name == $"{UILayer.MiddlePopup}" || view.Object.Parent?.Name == $"{UILayer.FrontPopup}");
    }
}
