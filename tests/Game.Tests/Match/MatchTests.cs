using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Animation;
using Farshot.Engine.Storage;
using Farshot.Game.App.Connection;
using Farshot.Game.App.Loading;
using Farshot.Game.Combat;
using Farshot.Game.Combat.Cameras;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Combat.Equipment;
using Farshot.Game.Combat.Hits;
using Farshot.Game.Combat.Movement;
using Farshot.Game.Combat.Opponent;
using Farshot.Game.Combat.Projectiles;
using Farshot.Game.Combat.Weapons;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core.Arenas;
using Farshot.Game.Core.Attributes;
using Farshot.Game.Core.Events;
using Farshot.Game.Core.Registry;
using Farshot.Game.Core.Scheduling;
using Farshot.Game.Features.Onboarding;
using Farshot.Game.Items.Inventory;
using Farshot.Game.Items.Rewards;
using Farshot.Game.Match.Flow;
using Farshot.Game.Match.Hud;
using Farshot.Game.Match.Ladder;
using Farshot.Game.Match.Results;
using Farshot.Game.Menu;
using Farshot.Game.Menu.Header;
using Farshot.Game.Modes;
using Farshot.Game.Publisher;
using Farshot.Game.UI.Screens;
using Xunit;

namespace Farshot.Game.Tests.Match;

public sealed class MatchTests
{
    [Fact]
    public void Levels_completed_by_the_debug_panel_do_not_change_the_running_duel()
    {
        using LadderGame game = new();
        game.Get<RemoteConfigsManager>().Change<MovementSystemRemoteConfig>(static config => config with { MovementMinGamesWon = 0 });
        game.Play(async () =>
        {
            await Wait.Until(() => game.Player?.PlayerController is { IsCanControl: true });
            var before = Describe();
            Assert.True(before.CanMove);
            game.Get<CheatLevelWin>().AddWins(12);
            await Wait.Until(() => game.Games.GlobalGamesWon == 12);
            Assert.Equal(before, Describe());
        });

        (bool CanMove, float Damage, int Health) Describe() =>
            (game.Get<MovementSwitch>().IsPositionChangeEnabled, game.Get<IDamageService>().GetEnemyDamage(), game.Get<IHealthService>().GetEnemyHealth());
    }

    [Fact]
    public void Fall_of_the_parrot_is_shown_before_the_opponents_turn()
    {
        using LadderGame game = new();
        game.Play(async () =>
        {
            for (var match = 0; match < 2; match++)
            {
                await game.PlayMatch(hitChance: 0);
                await game.Continue();
                await game.LeaveLobby();
            }
            await Wait.Until(() => game.Player?.PlayerController is { IsCanControl: true });
            using CancellationTokenSource shot = new();
            game.KeepShooting(error: -20, shot.Token).Forget();
            Projectile? projectile = null;
            await Wait.Until(() => (projectile = game.Player!.GetAttribute<DynamicsTag, ProjectileAttribute>()?.Value.Live) is { IsFly: true });
            await Wait.Seconds(0.5);
            var parrot = game.Game.World.GetAll<Angel>().Single();
            var chest = parrot.Components.GetBodyPart(HumanBone.Chest)!;
            parrot.RagdollController!.Hit(chest, game.Player!.Object, chest.Transform.WorldPosition, Vector3.UnitZ, 60);
            await Wait.While(() => projectile.Live is { IsFly: true });
            shot.Cancel();
            await Wait.Seconds(0.8);
            Assert.False(game.Get<DataManager>().GetData<CamerasController>(CamerasController.Id)!.IsEnemyCameraActive);
        });
    }

    [Fact]
    public void New_player_wins_the_first_duels_which_follow_each_other()
    {
        using LadderGame game = new();
        game.Play(async () =>
        {
            for (var match = 1; match <= 3; match++)
            {
                await game.PlayMatch(hitChance: 0);
                Assert.True(game.Get<DataManager>().GetData<CamerasController>(CamerasController.Id)!.IsEnemyCameraActive); // shows the fallen opponent
                Assert.Equal((match, GameState.Match), (game.Games.GlobalGamesWon, game.Get<GameStateManager>().CurrentState));
                await game.Continue();
                await game.LeaveLobby();
            }
        });
        Assert.Empty(game.Game.Errors);
    }

    [Fact]
    public void Player_who_cannot_aim_loses()
    {
        using LadderGame game = new();
        game.Get<RemoteConfigsManager>().Change<MatchGameplayConfig>(static config => config with { GuaranteedWins = 0 });
        game.Play(() => game.PlayMatch(error: 20, hitChance: 100));
        Assert.Equal((1, 0), (game.Games.GlobalGamesPlayed, game.Games.GlobalGamesWon));
        Assert.Empty(game.Game.Errors);
    }

    [Fact]
    public void Match_ends_when_the_opponent_dies_during_a_turn()
    {
        using LadderGame game = new();
        game.Play(async () =>
        {
            await Wait.Until(() => game.Player?.PlayerController is { IsCanControl: true });
            game.Enemy!.GetAttribute<CharacteristicsTag, HealthAttribute>()!.SetValue(0);
            await game.WaitForResult();
        });
        Assert.Equal(1, game.Games.GlobalGamesWon);
        Assert.Empty(game.Game.Errors);
    }

    [Theory]
    [InlineData(5)]
    [InlineData(-4)]
    [InlineData(-9)]
    public void Camera_shows_the_opponent_during_a_miss(float error)
    {
        using LadderGame game = new();
        game.Play(async () =>
        {
            await Wait.Until(() => game.Player?.PlayerController is { IsCanControl: true, Weapon: not null });
            var hasLanded = false;
            game.Player!.PlayerController!.Weapon!.OnShotEnded += _ => hasLanded = true;
            using CancellationTokenSource shot = new();
            game.KeepShooting(error, shot.Token).Forget();
            while (!hasLanded)
            {
                await Wait.FrameEnd();
                AssertVisible(game.Enemy!.Transform.WorldPosition);
            }
            shot.Cancel();
            await Wait.Seconds(1);
            Assert.DoesNotContain(game.Game.World.GetAll<ProjectileSpeedLinesController>(), static lines => lines.Object.Active); // no fast movement any more
        });
        Assert.Empty(game.Game.Errors);

        void AssertVisible(Vector3 place)
        {
            var eye = game.Game.Host.Cameras.Main!;
            var seen = eye.ToPicture(place) / new Vector3(eye.PictureSize, 1);
            Assert.True(seen is { X: > 0 and < 1, Y: > 0.1f and < 1, Z: > 0 and < 50 }, $"{place} is seen at {seen}");
        }
    }

    [Theory]
    [InlineData("Bow", 0)]
    [InlineData("Axe", 0.2f)]
    [InlineData("Spear", 0.177f)]
    public void Opponent_with_a_thrown_weapon_stands_aside(string weapon, float aside)
    {
        using LadderGame game = new();
        game.Get<RemoteConfigsManager>().Change<LevelSetupByWinsRemoteConfig>(config => config with
        {
            IsEnabled = true,
            WeaponByWins = new Dictionary<int, IReadOnlyList<string?>?> { [0] = [weapon] },
        });
        game.Play(async () =>
        {
            await Wait.Until(() => game.Player?.PlayerController is { IsCanControl: true });
            game.Get<InventoryManager>().AddItem($"Lifeguard{weapon}", 1, new("test"));
            await game.Get<LoadingManager>().LoadMainMenuScene();
            await game.Get<IMainMenuEntry>().FindMatch();
            await Wait.Until(() => game.Player?.PlayerController is { IsCanControl: true });
            Assert.Equal(weapon, game.Enemy!.EnemyController!.Weapon?.Id);
            var start = game.Get<DataManager>().GetData<Arena>(Arena.Id)!.EnemyStart.At.X;
            Assert.Equal(aside, game.Enemy.Transform.WorldPosition.X - start, 0.001f);
        });
    }

    [Fact]
    public void Tutorial_is_complete_if_the_window_closes_at_the_last_hit()
    {
        using LadderGame game = new(1, static services => services.Add<Beginner>());
        game.Play(async () =>
        {
            await Wait.Until(() => game.Enemy?.EnemyController?.Target is not null && !game.Get<LoadingManager>().IsLoading);
            await game.Get<SideMatchStarter>().Play(SceneNames.Tutorial);
            await Wait.Until(() => game.Player?.PlayerController is { IsCanControl: true });
        });
        game.Game.Loop.Enter(() => game.Enemy!.GetAttribute<CharacteristicsTag, HealthAttribute>()!.SetValue(0));
        game.Game.Quit();
        Assert.True(game.Get<ITutorialManager>().IsFirstLoadSequenceComplete);
    }

    [Fact]
    public void Fallen_player_sees_the_opponent_as_soon_as_aiming_is_possible()
    {
        using LadderGame game = new();
        game.Get<RemoteConfigsManager>().Change<MatchGameplayConfig>(static config => config with { GuaranteedWins = 0 });
        game.Play(async () =>
        {
            await Wait.Until(() => game.Player?.PlayerController is { IsCanControl: true });
            game.Enemy!.EnemyController!.SetDifficulty(100, 0);
            using CancellationTokenSource struck = new();
            game.KeepShooting(error: 20, struck.Token).Forget();
            await Wait.Until(() => game.Player!.RagdollController is { IsDown: true });
            struck.Cancel();
            await Wait.Until(() => game.Player!.PlayerController!.IsCanControl);
            await Wait.Seconds(0.1);
            var eye = game.Game.Host.Cameras.Main!;
            var seen = eye.ToPicture(game.Enemy.Transform.WorldPosition + Vector3.UnitY) / new Vector3(eye.PictureSize, 1);
            Assert.True(seen is { X: > 0 and < 1, Y: > 0 and < 1, Z: > 0 }, $"He is seen at {seen}");
        });
        Assert.Empty(game.Game.Errors);
    }

    [Fact]
    public void Match_left_at_any_moment_has_no_result_and_leaves_nothing_running()
    {
        using LadderGame game = new();
        HashSet<int> waiting = [];
        game.Play(async () =>
        {
            await Wait.Until(() => game.Enemy?.EnemyController?.Target is not null && !game.Get<LoadingManager>().IsLoading);
            game.Get<RemoteConfigsManager>().Change<GameRemoteConfig>(static config => config with { SkipLobbyUntilLevel = 0 });
            for (var moment = 0f; moment < 14; moment += 0.9f)
            {
                using CancellationTokenSource left = new();
                game.KeepShooting(error: 20, left.Token).Forget();
                await Wait.Seconds(moment);
                left.Cancel();
                await game.Get<LoadingManager>().LoadMainMenuScene();
                await Wait.Seconds(3); // discarded objects may remove themselves
                waiting.Add(game.Game.Loop.Tasks.Waiting);
                Assert.Equal(1, game.Game.Loop.Time.Scale);
                Assert.Null(game.Player);
                await game.Get<IMainMenuEntry>().FindMatch();
            }
        });
        Assert.Equal(0, game.Games.GlobalGamesPlayed);
        Assert.Empty(game.Game.Errors);
        Assert.Single(waiting);
    }

    [Fact]
    public void Lost_connection_pauses_the_player_and_later_ends_the_match_without_a_result()
    {
        using LadderGame game = new();
        var network = game.Get<Network>();
        game.Play(async () =>
        {
            await Wait.Until(() => game.Player?.PlayerController is { IsCanControl: true } && !game.Get<LoadingManager>().IsLoading);
            game.Get<RemoteConfigsManager>().Change<GameRemoteConfig>(static config => config with { SkipLobbyUntilLevel = 0 });
            foreach (var (seconds, expected) in new[] { (8, GameState.Match), (30, GameState.MainMenu) })
            {
                network.IsReachable = false;
                await Wait.Seconds(seconds);
                network.IsReachable = true;
                await Wait.Seconds(3);
                Assert.Equal(expected, game.Get<GameStateManager>().CurrentState);
            }
        });
        Assert.Equal(0, game.Games.GlobalGamesPlayed);
        Assert.Empty(game.Game.Errors);
    }

    [Fact]
    public void Decided_match_counts_if_the_player_quits_before_the_result_screen()
    {
        using LadderGame game = new();
        game.Play(async () =>
        {
            using CancellationTokenSource decided = new();
            game.KeepShooting(error: 0, decided.Token).Forget();
            await Wait.Until(() => game.Enemy is { IsDead: true });
            await Wait.Seconds(0.5);
            decided.Cancel();
        });
        game.Game.Quit();
        Assert.Equal((1, 1), (game.Games.GlobalGamesPlayed, game.Games.GlobalGamesWon));
        Assert.Empty(game.Game.Errors);
    }

    [Theory]
    [InlineData("reward", 1)]
    [InlineData("refused reward", 1)]
    [InlineData("screen", 1)]
    [InlineData("cameras", 0)]
    public void Player_can_leave_a_match_after_any_exception(string broken, int won)
    {
        using LadderGame game = new(1, services =>
        {
            if (broken.EndsWith("reward")) services.Add(new BrokenRewards(IsRefused: broken != "reward"));
            if (broken == "screen") services.Add(UiTemplate.Of<WinGameView>(static () => throw new IOException("torn"), MatchWinViewController.AssetName));
        });
        var announced = 0;
        game.Get<EventsManager>().Subscribe<ReceiveWinMoneyEvent>(() => announced++);
        game.Play(async () =>
        {
            await Wait.Until(() => game.Enemy?.EnemyController?.Target is not null);
            game.Get<RemoteConfigsManager>().Change<GameRemoteConfig>(static config => config with { SkipLobbyUntilLevel = 0 });
            using CancellationTokenSource left = new();
            game.KeepShooting(error: 0, left.Token).Forget();
            if (broken == "cameras")
                game.Get<DataManager>().RemoveData(CamerasController.Id, game.Get<DataManager>().GetData<CamerasController>(CamerasController.Id)!);
            if (broken.EndsWith("reward"))
            {
                await game.PlayMatch(hitChance: 0);
                await game.Continue();
            }
            await Wait.Until(() => game.Get<GameStateManager>().CurrentState is GameState.MainMenu);
            left.Cancel();
        });
        Assert.Equal((won, broken == "screen" ? 1 : 0), (game.Games.GlobalGamesWon, announced)); // no money is announced that was not paid
        Assert.NotEmpty(game.Game.Errors);
    }

    [Theory]
    [InlineData(50)]
    [InlineData(0)]
    public void First_duel_without_tutorial_shows_the_opponent_and_needs_one_hit(int health)
    {
        Beginner beginner = new();
        using LadderGame game = new(1, services => services.Add(beginner));
        game.Get<RemoteConfigsManager>().Change<GameRemoteConfig>(config => config with { SkipTutorialLevel = true, SkipTutorialEnemyHealth = health });
        HashSet<string> seen = [];
        var shots = 0;
        game.Play(async () =>
        {
            await Wait.Until(() => game.Player?.PlayerController?.Target is not null);
            while (!game.Player!.PlayerController!.IsCanControl)
            {
                seen.Add(game.Game.Host.Cameras.Live!.Object.Name);
                await Wait.NextFrame();
            }
            Assert.Equal(0, game.Enemy!.EnemyController!.WeaponDamage); // without damage
            var match = game.Get<TournamentsManager>().TemporaryLevelInfo!;
            Assert.Equivalent(
                new[] { match.EnemyWeaponData, match.EnemyUniformData, match.EnemyGlassesData }.Select(static item => item!.ItemId),
                game.Enemy.GetAttributes<EquipmentsTag, EquipmentAttribute>().Select(static item => item.Value));
            await game.PlayMatch();
            shots = game.Player.PlayerController.ShotsCount;
        });
        Assert.Contains("Enemy hit camera", seen);
        Assert.Equal((1, 1, true), (shots, game.Games.GlobalGamesWon, beginner.IsFirstLoadSequenceComplete));
        Assert.Empty(game.Game.Errors);
    }

    [Fact]
    public void Beginner_gets_aiming_instructions_until_the_first_hit()
    {
        using LadderGame game = new(1, services => services.Add(new Beginner()));
        List<string> told = [];
        game.Play(async () =>
        {
            await Wait.Until(() => game.Player?.PlayerController is { IsCanControl: true });
            Listen().Forget();
            using (CancellationTokenSource miss = new())
            {
                game.KeepShooting(error: 15, miss.Token).Forget();
                await Wait.Until(() => game.Player!.PlayerController!.ShotsCount == 1);
                miss.Cancel();
            }
            await Wait.Until(() => game.Player!.PlayerController is { IsCanControl: true }); // the opponent has had the turn
            await game.PlayMatch();
        });
        Assert.Equal(["Drag to Aim", "Release to Shoot", "", "Drag to Aim", "Release to Shoot", ""], told);
        Assert.Contains("\"aiming_tutorial_completed\",\"miss_count\":1", File.ReadAllText(game.Get<DataFolder>().PathOf("events.jsonl")));
        Assert.Empty(game.Game.Errors);

        async Task Listen()
        {
            while (true)
            {
                var prompts = game.Game.World.GetAll<AimingTutorialView>().FirstOrDefault();
                var text = prompts is { Group.Alpha: > 0 } ? prompts.Text.Key : "";
                if (told.Count == 0 || told[^1] != text) told.Add(text);
                await Wait.NextFrame();
            }
        }
    }

    private sealed class Beginner : ITutorialManager
    {
        public bool IsFirstLoadSequenceComplete { get; private set; }
        public void CompleteFirstLoadSequence() => IsFirstLoadSequenceComplete = true;
    }

    private sealed record BrokenRewards(bool IsRefused) : IRewardsManager
    {
        public bool TryReceive(IReward reward, TransactionPayload payload, bool isRestore) =>
            !IsRefused ? throw new InvalidOperationException("empty") : false;
    }
}
