using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Storage;
using Farshot.Game.App.Connection;
using Farshot.Game.App.Loading;
using Farshot.Game.Combat;
using Farshot.Game.Combat.Cameras;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Combat.Controls;
using Farshot.Game.Combat.Opponent;
using Farshot.Game.Combat.Projectiles;
using Farshot.Game.Combat.Weapons;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core.Attributes;
using Farshot.Game.Core.Registry;
using Farshot.Game.Core.Scheduling;
using Farshot.Game.Features.Tourneys;
using Farshot.Game.Items;
using Farshot.Game.Items.Persons;
using Farshot.Game.Match.Flow;
using Farshot.Game.Match.Hud;
using Farshot.Game.Match.Progress;
using Farshot.Game.Match.Results;
using Farshot.Game.Modes;
using Xunit;

namespace Farshot.Game.Tests.Match;

public sealed class SideMatchTests
{
    [Theory]
    [InlineData(SceneNames.Tutorial, true, typeof(MatchWinViewController))]
    [InlineData(SceneNames.Tournament, false, typeof(RudiroLoseViewController))]
    [InlineData(SceneNames.Survival, false, typeof(SurvivalLoseViewController))]
    public void Match_outside_the_ladder_runs_from_the_lobby_to_its_result_and_back(string scene, bool isWon, Type result)
    {
        using LadderGame game = new();
        game.Get<RemoteConfigsManager>().Change<MatchGameplayConfig>(static config => config with { GuaranteedWins = 0 });
        game.Play(async () =>
        {
            await ReachLobby(game);
            await game.Get<SideMatchStarter>().Play(scene);
            await Wait.Until(() => game.Enemy?.EnemyController?.Target is not null);
            Assert.True(game.Get<GameplayManager>().IsGameplayActive);
            var names = game.Get<EnemyDatabase>().WithFace.Select(static who => (who.Name, who.Body))
                .Concat(game.Get<People>().All.Select(static who => (who.Name, who.Body)));
            Assert.Contains((game.Get<GameplayManager>().EnemyName!, game.Enemy!.Components.RenderingComponents!.Body), names);
            game.Enemy!.EnemyController!.SetDifficulty(isWon ? 0 : 100, 0);
            using CancellationTokenSource over = new();
            game.KeepShooting(isWon ? 0 : 20, over.Token).Forget();
            await game.WaitForResult();
            over.Cancel();
            Assert.Equal(isWon, !game.Player!.IsDead);
            Assert.Same(result, WhoShows(game));
            await game.Continue();
            await game.WaitForLobby();
        });
        Assert.Equal(GameState.MainMenu, game.Get<GameStateManager>().CurrentState);
        Assert.Equal((0, false, false), (game.Games.GlobalGamesPlayed, game.Get<IRankedManager>().MatchIsRunning, game.Get<GameplayManager>().IsGameplayActive));
        Assert.Empty(game.Game.Errors);
    }

    [Fact]
    public void Aiming_lesson_starts_when_the_player_is_in_view_after_a_short_look_at_the_opponent()
    {
        using LadderGame game = new();
        // it would give the same explanation
        game.Get<RemoteConfigsManager>().Change<AimingTutorialRemoteConfig>(static config => config with { IsEnabled = false });
        game.Play(async () =>
        {
            await ReachLobby(game);
            await game.Get<SideMatchStarter>().Play(SceneNames.Tutorial);
            await Wait.Until(() => game.Get<GameplayViewController>().View is not null);
            var hint = game.Get<GameplayViewController>().View!.AngleMeter.Hint;
            var cameras = game.Get<DataManager>().GetData<CamerasController>(CamerasController.Id)!;
            await Wait.While(() => cameras.IsPlayerCameraActive); // the opponent is being introduced
            Assert.False(hint.Active);
            var start = game.Game.Host.Time.Scaled;
            await Wait.Until(() => hint.Active);
            Assert.Equal(3.3, game.Game.Host.Time.Scaled - start, 0.15);
            await Wait.Until(() => game.Player!.PlayerController!.IsCanControl);
            Assert.True(hint.Active);
        });
    }

    private static Type WhoShows(LadderGame game)
    {
        if (game.Get<MatchWinViewController>().View is not null) return typeof(MatchWinViewController);
        LoseGameViewControllerBase[] defeats =
            [game.Get<MatchLoseViewController>(), game.Get<RudiroLoseViewController>(), game.Get<SurvivalLoseViewController>()];
        return defeats.Single(static defeat => defeat.View is not null).GetType();
    }

    private static async Task ReachLobby(LadderGame game)
    {
        await Wait.Until(() => game.Enemy?.EnemyController?.Target is not null && !game.Get<LoadingManager>().IsLoading);
        game.Get<RemoteConfigsManager>().Change<GameRemoteConfig>(static config => config with { SkipLobbyUntilLevel = 0 });
        await game.Get<LoadingManager>().LoadMainMenuScene();
        await game.WaitForLobby();
    }

    [Theory]
    [InlineData(SceneNames.Tournament)]
    [InlineData(SceneNames.Survival)]
    public void Match_with_background_duels_left_at_any_moment_leaves_nothing_running(string scene)
    {
        using LadderGame game = new();
        HashSet<(int Waits, int Bodies)> left = [];
        game.Play(async () =>
        {
            await ReachLobby(game);
            await game.Get<ItemsManager>().WaitUntilCached(); // items stay in memory once they were used
            for (var moment = 0f; moment < 24; moment += 2.3f)
            {
                await game.Get<SideMatchStarter>().Play(scene, round: 3);
                using CancellationTokenSource leaves = new();
                game.KeepShooting(error: 0, leaves.Token).Forget();
                await Wait.Seconds(moment);
                leaves.Cancel();
                await game.Get<LoadingManager>().LoadMainMenuScene();
                await game.WaitForLobby();
                await Wait.Seconds(3); // discarded objects may remove themselves
                left.Add((game.Game.Loop.Tasks.Waiting, game.Game.Host.Physics.BodyCount));
            }
        });
        Assert.Empty(game.Game.Errors);
        Assert.Single(left);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Only_the_first_Ring_Cup_match_continues_without_a_connection(bool isFirst)
    {
        using LadderGame game = new();
        game.Get<Preferences>().Set("RudiroMatchesCount", isFirst ? 0 : 1);
        game.Play(async () =>
        {
            await ReachLobby(game);
            await game.Get<SideMatchStarter>().Play(SceneNames.Tournament);
            await Wait.Until(() => game.Player?.PlayerController is { IsCanControl: true });
            game.Get<Network>().IsReachable = false;
            await Wait.Seconds(30);
        });
        Assert.Equal(isFirst ? GameState.Match : GameState.MainMenu, game.Get<GameStateManager>().CurrentState);
        Assert.Empty(game.Game.Errors);
    }

    [Fact]
    public void Fighters_keep_their_wounds_during_a_survival()
    {
        using LadderGame game = new();
        game.Get<RemoteConfigsManager>().Change<GameplayRemoteConfig>(static config => config with { RemoveProjectiles = false });
        game.Play(async () =>
        {
            await ReachLobby(game);
            var survival = game.Get<SurvivalRankedManager>();
            survival.StartAtRound(3);
            survival.CacheProjectile("LifeguardBow", new("chest", new(0, 0, 0.1f), new(0, 180, 0)));
            survival.CacheProjectile("LifeguardBow", new("tail", default, default));
            await survival.PlayRound();
            await Wait.Until(() => game.Enemy?.EnemyController?.Target is not null);
            game.Enemy!.EnemyController!.SetDifficulty(0, 0); // it may have the first turn
            await Wait.Until(() => game.Player?.PlayerController is { IsCanControl: true });
        });
        var (player, enemy) = (game.Player!, game.Enemy!);
        Assert.Equal(MathF.Round(player.GetHealthData().Max * 0.7f), player.GetHealthData().Current);
        Assert.Single(Stuck(player));
        Assert.Equal(3, Stuck(enemy).Count());
        Assert.Equal(28, Vector3.Distance(player.Transform.WorldPosition, enemy.Transform.WorldPosition), 0);
        Assert.InRange(player.Transform.WorldPosition.Y, -0.1f, 0.1f); // on a pillar of the third round, and not below it
        List<float> losses = [];
        enemy.OnHealthChanged += (_, difference, _) => losses.Add(difference);
        game.Game.Loop.Enter(() => enemy.GetAttribute<CharacteristicsTag, HealthAttribute>()!.DecreaseValue(2));
        Assert.Equal([-2], losses); // without the earlier wounds
        Assert.Empty(game.Game.Errors);

        static IEnumerable<Projectile> Stuck(Character fighter) => fighter.Object.GetAllInTree<Projectile>().Where(static projectile => projectile.IsFake);
    }

    [Fact]
    public void Projectile_in_the_player_returns_in_the_next_survival_round_also_after_many_misses()
    {
        using LadderGame game = new();
        game.Get<RemoteConfigsManager>().Change<GameplayRemoteConfig>(static config => config with { RemoveProjectiles = false });
        game.Get<RemoteConfigsManager>().Change<MatchGameplayConfig>(static config => config with { GuaranteedWins = 0 });
        game.Play(async () =>
        {
            await ReachLobby(game);
            await game.Get<SurvivalRankedManager>().StartMatch(0);
            await Wait.Until(() => game.Player?.PlayerController is { IsCanControl: true });
            var (player, enemy) = (game.Player!, game.Enemy!);
            enemy.EnemyController!.SetDifficulty(100, 0);
            using CancellationTokenSource over = new();
            game.KeepShooting(error: 20, over.Token).Forget();
            await Wait.Until(() => player.GetHealthPercent() < 100);
            enemy.EnemyController!.SetDifficulty(0, 0);
            var shots = 0;
            enemy.EnemyController!.Weapon!.OnShotEnded += _ => shots++;
            await Wait.Until(() => shots == Weapon.MaxProjectilesCount + 1);
            over.Cancel();
            enemy.GetAttribute<CharacteristicsTag, HealthAttribute>()!.SetValue(0);
            await Wait.Until(() => game.Player is { } next && next != player && next.PlayerController?.Target is not null && game.Get<GameplayViewController>().View is not null);
        });
        Assert.Single(game.Player!.Object.GetAllInTree<Projectile>(), static projectile => projectile.IsFake);
        Assert.Empty(game.Game.Errors);
    }
}
