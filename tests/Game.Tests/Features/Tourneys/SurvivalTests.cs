using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Cameras;
using Farshot.Engine.Canvas;
using Farshot.Engine.Storage;
using Farshot.Game.App.Ads;
using Farshot.Game.App.Loading;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Combat.Opponent;
using Farshot.Game.Combat.Projectiles;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core;
using Farshot.Game.Core.Arenas;
using Farshot.Game.Core.Attributes;
using Farshot.Game.Core.Events;
using Farshot.Game.Core.LevelState;
using Farshot.Game.Core.Registry;
using Farshot.Game.Core.Time;
using Farshot.Game.Features.Survival;
using Farshot.Game.Features.Survival.Config;
using Farshot.Game.Features.Survival.Saves;
using Farshot.Game.Features.Survival.Screens;
using Farshot.Game.Features.Tourneys;
using Farshot.Game.Features.Tourneys.Saves;
using Farshot.Game.Features.Tourneys.Screens;
using Farshot.Game.Items.Inventory;
using Farshot.Game.Match.Cameras;
using Farshot.Game.Match.Progress;
using Farshot.Game.Match.Results;
using Farshot.Game.Modes;
using Farshot.Game.Tests.Match;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Screens;
using Newtonsoft.Json.Linq;
using Xunit;

namespace Farshot.Game.Tests.Features.Tourneys;

public class SurvivalTests
{
    /// <param name="round">The round in which the player is defeated; 4 for never.</param>
    [Theory]
    [InlineData(2, 2)]
    [InlineData(3, 1)]
    [InlineData(4, 0)]
    public void Wounds_carry_over_between_survival_rounds_and_the_place_is_paid(int round, int place)
    {
        using LadderGame game = new();
        var (left, others) = (1f, 0);
        game.Get<EventsManager>().Subscribe<CharacterShotEvent>(shot => others += shot.IsBackgroundMatch ? 1 : 0);
        game.Play(async () =>
        {
            await Wait.Until(() => game.Enemy?.EnemyController?.Target is not null && !game.Get<LoadingManager>().IsLoading);
            game.Get<RemoteConfigsManager>().Change<GameRemoteConfig>(static config => config with { SkipLobbyUntilLevel = 0 });
            await game.Get<LoadingManager>().LoadMainMenuScene();
            await game.WaitForLobby();
            await game.Get<SurvivalRankedManager>().StartMatch(energy: 1);
            for (var fought = 1; fought <= Math.Min(round, 3); fought++)
            {
                await Wait.Until(() => game.Player is not null && !game.Get<LoadingManager>().IsCovering);
                var lanes = game.Get<DataManager>().GetData<Arena>(Arena.Id)!.Data.Lanes;
                Assert.Contains(lanes.OrderBy(static lane => MathF.Abs(lane.X)).Take(8 >> fought), lane => MathF.Abs(lane.X - game.Player!.Transform.WorldPosition.X) < 0.5f);
                var health = game.Player!.GetAttribute<CharacteristicsTag, HealthAttribute>()!;
                if (fought > 1) Assert.Equal(left, health.Value / health.MaxValue, 0.01f);
                await Wait.Until(() => game.Player?.PlayerController is { IsCanControl: true }); // the opponent may have the first turn
                if (fought < round) health.SetValueWithoutNotify(health.MaxValue * 0.7f);
                var before = others;
                await End(game, isWon: fought < round, onLastHit: () => before = others);
                if (fought == 1) Assert.True(others > before); // the other duels go on while the camera visits them
                left = health.Value / health.MaxValue;
            }
            var (cameras, podium) =
                (game.Get<DataManager>().GetData<RankedCamerasController>(RankedCamerasController.Id)!, game.Get<DataManager>().GetData<Arena>(Arena.Id)!.Data.Podium!);
            await Wait.Until(() => cameras.WinPodiumCamera.Object.Active);
            Assert.Equal(0, cameras.Cameras.Fade.Alpha);
            await Wait.NextFrame();
            var view = game.Get<CameraList>().Main!.Transform.WorldPosition;
            Assert.InRange(Vector3.Distance(view, podium.At), 0, 7); // no flight across the abandoned duel
            Assert.All(podium.Places, place => Assert.Single(game.Game.World.GetAll<Character>(), fighter =>
                fighter.Object.IsActiveInTree && Vector3.Distance(fighter.Transform.WorldPosition, place) < 0.2f));
            var player = game.Get<GameplayManager>().PlayerName;
            Assert.Equal(player, game.Get<SurvivalRankedManager>().GetWinners()[place].Nickname);
            await Wait.Until(() => game.Get<UiManager>().GetUiElement<RankedWinScreen>() is not null);
            await DoubleKeys(game, game.Get<UiManager>().GetUiElement<RankedWinScreen>()!.Prizes[0]);
            await game.Tap(game.Get<UiManager>().GetUiElement<RankedWinScreen>()!.ContinueButton);
            await game.WaitForLobby();
        });
        var rules = game.Get<ISurvivalRules>();
        Assert.Equal(
            (2 * rules.MatchResultKeyPrizes[place], rules.MatchResultPointsPrizes[place]),
            ((int)game.Get<InventoryManager>().GetItemAmount(Constants.Currencies.SurvivalKeys), (int)game.Get<InventoryManager>()
                .GetItemAmount(Constants.Currencies.SurvivalTrophy)));
        Assert.Equal((place == 0 ? 1 : 0, 1), (game.Get<GameplayManager>().SurvivalGamesWon, game.Get<SurvivalStageSave>().SaveData.Progress));
        game.Game.Quit(); // writes the last events
        var reports = File.ReadLines(game.Get<DataFolder>().PathOf("events.jsonl")).Select(JObject.Parse)
            .SkipWhile(static line => (string?)line["event"] != "srv.round_start").ToList();
        Assert.Equal(("1.00", "1.00"), ((string?)reports[0]["player_start_hp"], (string?)reports[0]["enemy_hp"]));
        var end = reports.FindIndex(static line => (string?)line["event"] == "srv.match_finish");
        Assert.Equal(($"{Math.Min(round, 3)}", $"{place + 1}"), ((string?)reports[end]["last_round_number"], (string?)reports[end]["podium_place"]));
        Assert.Equal(["game_finished", "srv.round_finish"], reports.Skip(end + 1).Take(2).Select(static line => (string?)line["event"]));
        Assert.Equal((string?)reports.Single(static line => (string?)line["event"] == "game_started")["Guid"], (string?)reports[end + 1]["Guid"]);
        Assert.Empty(game.Game.Errors);
    }

    [Fact]
    public void League_points_of_a_survival_are_not_presented_behind_the_loading_screen()
    {
        using LadderGame game = new();
        game.Play(async () =>
        {
            await Wait.Until(() => game.Enemy?.EnemyController?.Target is not null && !game.Get<LoadingManager>().IsLoading);
            game.Get<RemoteConfigsManager>().Change<GameRemoteConfig>(static config => config with { SkipLobbyUntilLevel = 0 });
            game.Get<RemoteConfigsManager>().Change<SurvivalRemoteConfig>(static config => config with { UnlockWinsCount = 0 });
            game.Get<GameplayManager>().AddWin(null, "", 100, 1, GameType.Regular); // opens the leagues
            game.Get<SurvivalSaveDataManager>().SaveData.PreviousEventStartTimestamp = game.Get<TimeService>().CurrentTimeStamp - 3600;
            game.Get<SurvivalEventLifecycleController>().SetStarted();
            for (var times = 0; times < 2; times++) // the second time without a visit to the lobby in between
            {
                game.Get<SurvivalRankedManager>().StartAtRound(3);
                await game.Get<SurvivalRankedManager>().PlayRound();
                await game.PlayToLastHit(isWon: true);
                await Wait.Until(() => game.Get<UiManager>().GetUiElement<RankedWinScreen>() is not null);
                await game.Tap(game.Get<UiManager>().GetUiElement<RankedWinScreen>()!.ContinueButton);
                await Wait.Until(() => game.Get<LoadingManager>().IsCovering);
                await Wait.While(() => game.Get<LoadingManager>().IsCovering);
                Assert.NotNull(game.Get<UiManager>().GetUiElement<SurvivalLobbyScreen>()); // its table; the lobby on the way there was never visible
                Assert.NotEqual(0, game.Get<ILeaguesExperienceHandler>().TemporaryExp);
            }
        });
        Assert.Empty(game.Game.Errors);
    }

    [Fact]
    public void Rematch_counts_as_another_match_of_the_event()
    {
        using LadderGame game = new();
        game.Play(async () =>
        {
            await Wait.Until(() => game.Enemy?.EnemyController?.Target is not null && !game.Get<LoadingManager>().IsLoading);
            var (survival, counts) = (game.Get<SurvivalRankedManager>(), game.Get<LevelStateManager>());
            Assert.True(await survival.StartMatch(energy: 1));
            await Wait.Until(() => counts.LevelState is { LevelType: LevelType.Ranked });
            counts.PlayerLevelState!.LevelHeadshotDamage = 100;
            Assert.True(await survival.Restart());
            await Wait.NextFrame();
            Assert.Equal(0, counts.PlayerLevelState!.LevelHeadshotDamage); // otherwise the podium would pay it again
            Assert.False(await survival.Restart());
        });
        Assert.Equal(2, game.Get<SurvivalSaveDataManager>().SaveData.MatchesCount);
    }

    [Fact]
    public void Survival_is_paid_if_the_window_closes_at_the_last_hit()
    {
        using LadderGame game = new();
        game.Play(async () =>
        {
            await Wait.Until(() => game.Enemy?.EnemyController?.Target is not null && !game.Get<LoadingManager>().IsLoading);
            game.Get<SurvivalRankedManager>().StartAtRound(3);
            await game.Get<SurvivalRankedManager>().PlayRound();
            await Wait.Until(() => game.Player?.PlayerController is { IsCanControl: true });
        });
        game.Game.Loop.Enter(() => game.Player!.GetAttribute<CharacteristicsTag, HealthAttribute>()!.SetValue(0));
        game.Game.Quit();
        Assert.Equal(game.Get<ISurvivalRules>().MatchResultKeyPrizes[1],
            (int)game.Get<InventoryManager>().GetItemAmount(Constants.Currencies.SurvivalKeys));
    }

    [Fact]
    public void Arrows_that_hit_the_player_still_stick_in_the_next_round()
    {
        using LadderGame game = new();
        game.Get<RemoteConfigsManager>().Change<MatchGameplayConfig>(static config => config with { GuaranteedWins = 0 });
        game.Play(async () =>
        {
            await Wait.Until(() => game.Enemy?.EnemyController?.Target is not null && !game.Get<LoadingManager>().IsLoading);
            game.Get<RemoteConfigsManager>().Change<GameRemoteConfig>(static config => config with { SkipLobbyUntilLevel = 0 });
            await game.Get<LoadingManager>().LoadMainMenuScene();
            await game.WaitForLobby();
            await game.Get<SurvivalRankedManager>().StartMatch(energy: 1);
            await Wait.Until(() => game.Player?.PlayerController is { IsCanControl: true });
            var first = game.Player!;
            game.Enemy!.EnemyController!.SetDifficulty(100, 0);
            first.GetAttribute<CharacteristicsTag, HealthAttribute>()!.SetMaxValue(5000);
            first.GetAttribute<CharacteristicsTag, HealthAttribute>()!.SetValue(5000);
            using (CancellationTokenSource struck = new())
            {
                game.KeepShooting(error: 20, struck.Token).Forget();
                await Wait.Until(() => first.Object.GetAllInTree<StuckProjectile>().Any());
                struck.Cancel();
            }
            await End(game, isWon: true);
            await Wait.Until(() => game.Player is { PlayerController.IsCanControl: true } next && next != first);
            Assert.Contains(game.Player!.Object.GetAllInTree<Projectile>(), static projectile => projectile.IsFake);
        });
    }

    private static async Task DoubleKeys(LadderGame game, PrizeTile prize)
    {
        await Wait.Until(() => prize.Object.GetInTree<DoubleRewardButton>() is not null);
        var button = prize.Object.GetInTree<DoubleRewardButton>()!.Object.Require<Button>();
        game.Get<AdvertisementsManager>().Behaviour = VideoBehaviour.Plays;
        await game.Tap(button);
        await Wait.Until(() => game.Game.World.GetAll<VideoScreen>() is [{ Close.Active: true }]);
        await game.Tap(game.Game.World.GetAll<VideoScreen>()[0].Close);
        await Wait.While(() => button.Object.Active);
        game.Get<AdvertisementsManager>().Behaviour = VideoBehaviour.StaysAway;
    }

    private static async Task End(LadderGame game, bool isWon, Action? onLastHit = null)
    {
        var player = game.Player!;
        if (isWon) await game.PlayToLastHit(isWon: true);
        else player.GetAttribute<CharacteristicsTag, HealthAttribute>()!.SetValue(0);
        onLastHit?.Invoke();
        await Wait.Until(() => player.IsDestroyed || game.Get<DataManager>().GetData<RankedCamerasController>(RankedCamerasController.Id) is
        {
            WinPodiumCamera.Object.Active: true
        });
    }
}
