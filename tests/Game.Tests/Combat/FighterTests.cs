using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Animation;
using Farshot.Engine.Canvas;
using Farshot.Engine.Navigation;
using Farshot.Game.App.Levels;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Combat.Equipment;
using Farshot.Game.Combat.Hits;
using Farshot.Game.Combat.Movement;
using Farshot.Game.Combat.Opponent;
using Farshot.Game.Combat.Previews;
using Farshot.Game.Combat.Skills;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core.Arenas;
using Farshot.Game.Core.Attributes;
using Farshot.Game.Core.Events;
using Farshot.Game.Core.Registry;
using Farshot.Game.Debugging;
using Farshot.Game.Features.Tourneys;
using Farshot.Game.Features.Tourneys.Rounds;
using Farshot.Game.Items;
using Farshot.Game.Modes;
using Xunit;

namespace Farshot.Game.Tests.Combat;

public class FighterTests
{
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Fighter_gets_up_in_the_same_place_and_faces_the_opponent(bool hasTurn)
    {
        using Duel duel = new();
        duel.Game.Play(async () =>
        {
            if (hasTurn) duel.Player.AddAttribute<EffectsTag, TurnEffectAttribute>();
            for (var blow = 0; blow < 8; blow++)
            {
                var way = Vector3.Transform(Vector3.UnitZ, Turn.ByAngles(0, blow * 45));
                duel.Player.RagdollController!.Hit(null, duel.Scene, duel.Player.Transform.WorldPosition + Vector3.UnitY, way, 60);
                Assert.False(duel.PlayerController.IsStandAfterFall);
                await Wait.Seconds(6);
                Assert.True(duel.PlayerController.IsStandAfterFall, $"After blow {blow} he still lies there.");
                Assert.True(duel.Player.Transform.WorldPosition.Length() < 0.02f, $"After blow {blow} he stands at {duel.Player.Transform.WorldPosition}.");
                var head = duel.Player.Components.GetBodyPart(HumanBone.Head)!.Transform.WorldPosition;
                Assert.InRange(head.Y, 1, 1.3f);
                Assert.True(Vector3.Dot(duel.Player.Transform.Forward,
                    Vector3.Normalize(duel.Enemy.Transform.WorldPosition - duel.Player.Transform.WorldPosition)) > 0.99f,
                    $"After blow {blow} he looks elsewhere.");
            }
        });
        Assert.DoesNotContain(duel.Game.Lines, static line => line.Contains("timeout while waiting"));
        Assert.Empty(duel.Game.Errors);
    }

    [Theory]
    [InlineData("opponent", false)] // the arms never return to the shooting pose
    [InlineData("opponent", true)] // the fighter does not get up again
    [InlineData("player", true)]
    public void Turn_continues_when_an_animation_never_ends(string who, bool isStruck)
    {
        using Duel duel = new();
        Character fighter = who == "player" ? duel.Player : duel.Enemy;
        duel.Game.Play(async () =>
        {
            if (isStruck)
            {
                fighter.RagdollController!.Hit(null, duel.Scene, fighter.Transform.WorldPosition + Vector3.UnitY, Vector3.UnitZ, 60);
                await Wait.Seconds(0.5);
            }
            fighter.Components.Animator!.Speed = 0;
            var turn = duel.PlayTurn(fighter, atMost: 40);
            if (who == "player") await Wait.Until(() => duel.PlayerController.IsCanControl);
            else Assert.True(await turn, "The turn hangs.");
        }, mostFrames: 2000);
    }

    [Theory]
    [InlineData("player")]
    [InlineData("opponent")]
    public void Fighter_without_a_weapon_skips_the_turn(string who)
    {
        using Duel duel = new();
        Character fighter = who == "player" ? duel.Player : duel.Enemy;
        duel.Game.Play(async () =>
        {
            fighter.GetAttribute<EquipmentsTag, WeaponAttribute>()!.SetValue("");
            await Wait.Seconds(0.5);
            Assert.True(await duel.PlayTurn(fighter, atMost: 20), "The turn hangs.");
        });
        Assert.Equal([$"{fighter.Object.Name} has no weapon to shoot with"], duel.Game.Errors);
    }

    [Fact]
    public void Fighter_without_health_dies_once_and_takes_no_turn()
    {
        using Duel duel = new();
        List<(float, float, float)> told = [];
        var deaths = 0;
        duel.Enemy.OnHealthChanged += (health, difference, max) => told.Add((health, difference, max));
        duel.Enemy.OnDie += () => deaths++;
        duel.Game.Play(async () =>
        {
            var health = duel.Enemy.GetAttribute<CharacteristicsTag, HealthAttribute>()!;
            health.SetMaxValue(1000);
            health.DecreaseValue(980);
            Assert.Equal(2, duel.Enemy.GetHealthPercent());
            health.DecreaseValue(30);
            health.DecreaseValue(5);
            await Wait.Seconds(1);
            Assert.False(await duel.PlayTurn(duel.Enemy, atMost: 10));
            Assert.True(duel.Enemy.RagdollController!.IsDown);
        });
        Assert.Equal([(20, -980, 1000), (-10, -30, 1000), (-15, -5, 1000)], told);
        Assert.Equal(1, deaths);
    }

    [Fact]
    public void Fallen_member_is_eliminated_in_tourneys()
    {
        using HeadlessGame game = new();
        game.Host.Install(GameScope.Install);
        Check<RankedManager>();
        Check<SurvivalRankedManager>();

        void Check<TTourney>() where TTourney : BaseRankedManager
        {
            var tourney = game.Get<TTourney>();
            tourney.StartAtRound(1);
            var member = tourney.Opponent!;
            var (fighter, winner) = (Seat(), Seat());
            fighter.AddAttribute<DynamicsTag>(new RankedMemberAttribute(member));
            fighter.AddAttribute<DynamicsTag, DeathEffectAttribute>(); // has no effect there
            Assert.False(tourney.Bracket!.IsOut(member));
            fighter.AddAttribute<EffectsTag, DeathEffectAttribute>();
            Assert.True(tourney.Bracket.IsOut(member));
            tourney.SettleOtherDuels();
            tourney.Bracket.ProceedToNextRound();
            winner.AddAttribute<DynamicsTag>(new RankedMemberAttribute(tourney.Opponent!));
            winner.AddAttribute<EffectsTag, DeathEffectAttribute>(); // by an arrow that was still in flight
            Assert.False(tourney.Bracket.IsOut(tourney.Opponent!));

            CharacterPreviewView Seat()
            {
                CharacterPreviewView seated = new();
                game.Open(new("Fighter") { Components = { new CharacterComponents(), seated, new RankedDeathAttributeHandler<TTourney>() } });
                return seated;
            }
        }
    }

    [Fact]
    public void Stunned_opponent_skips_one_turn()
    {
        using Duel duel = new();
        var stuns = 0;
        duel.Game.Get<EventsManager>().Subscribe<StunAppliedEvent>(stun => stuns += stun.IsBackgroundMatch ? 0 : 1);
        duel.Game.Play(async () =>
        {
            duel.Enemy.AddAttribute<EffectsTag, StunAttribute>();
            Assert.True(await duel.PlayTurn(duel.Enemy));
            Assert.Null(duel.EnemyController.Weapon!.GetAttribute<DynamicsTag, Farshot.Game.Combat.Weapons.ProjectileAttribute>()!.Value);
            Assert.Equal(1, stuns);
            await duel.LetEnemyShoot();
        });
        Assert.Equal(1, stuns);
    }

    [Fact]
    public void Fighter_can_reach_every_spot_after_a_fall()
    {
        using Duel duel = new(arena: "autumn_forest");
        var spots = duel.Scene.Require<Arena>().PlayerSpots;
        NavMeshPositionChangeStrategy walk = new(new(), duel.Game.Host.Time, duel.Game.Host.Tweens);
        MatchPositionChangeHandler handler =
            new(duel.Player, duel.Enemy, new(duel.Scene.Require<Arena>(), new(3)), walk, walk, duel.Game.Get<DataManager>());
        List<Vector3> visited = [];
        var farthest = 0f; // in one frame
        duel.Game.Play(async () =>
        {
            for (var fall = 0; fall < spots.Count; fall++)
            {
                duel.Player.RagdollController!.Hit(null, duel.Scene, duel.Player.Transform.WorldPosition + Vector3.UnitY, Vector3.UnitX, 20);
                await duel.PlayerController.Stand(default);
                var move = handler.TryRepositionAfterShot(duel.Player);
                for (var before = duel.Player.Transform.WorldPosition; !move.IsCompleted; before = duel.Player.Transform.WorldPosition)
                {
                    await Wait.NextFrame();
                    farthest = MathF.Max(farthest, Vector3.Distance(before, duel.Player.Transform.WorldPosition));
                }
                await move;
                visited.Add(duel.Player.Transform.WorldPosition);
            }
        });
        Assert.All(spots, spot => Assert.Contains(visited, place => Vector3.Distance(place, spot) < 0.3f));
        Assert.True(farthest < 0.6f, $"He leapt {farthest} m in a frame.");
    }

    [Fact]
    public void Every_free_spot_can_be_the_next()
    {
        MovementSpot[] spots = [.. Enumerable.Range(0, 5).Select(static i => new MovementSpot(new(i * 5, 0, 0), isStartingSpot: i == 0))];
        HashSet<MovementSpot?> next = [];
        for (var seed = 0; seed < 50; seed++)
        {
            MovementSpotPool pool = new(spots, new(seed));
            List<MovementSpot?> visited = [pool.SelectStartingSpot(), pool.SelectNext(null)];
            while (visited.Count < spots.Length) visited.Add(pool.SelectNext(visited[^1]));
            Assert.Equivalent(spots, visited);
            next.Add(visited[1]);
        }
        Assert.Equivalent(spots[1..], next, strict: true);
    }

    [Fact]
    public void Struck_opponent_is_shown_for_a_while_and_then_walks()
    {
        using Duel duel = new(arena: "autumn_forest");
        NavMeshPositionChangeStrategy walk = new(new(), duel.Game.Host.Time, duel.Game.Host.Tweens);
        MatchPositionChangeHandler handler =
            new(duel.Player, duel.Enemy, new(duel.Scene.Require<Arena>(), new(3)), walk, walk, duel.Game.Get<DataManager>());
        duel.Game.Play(async () =>
        {
            var (start, place) = (duel.Game.Host.Time.Scaled, duel.Enemy.Transform.WorldPosition);
            duel.Enemy.RagdollController!.Hit(null, duel.Scene, place + Vector3.UnitY, Vector3.UnitX, 20);
            var move = handler.TryRepositionAfterShot(duel.Enemy);
            await Wait.Until(() => duel.Enemy.Components.Get<Walker>()!.Enabled);
            Assert.InRange(duel.Game.Host.Time.Scaled - start, 2.5, 4);
            await move;
            Assert.True(Vector3.Distance(place, duel.Enemy.Transform.WorldPosition) > 1);
        });
    }

    [Fact]
    public void Debug_tool_moves_a_fighter_to_any_spot()
    {
        using Duel duel = new(arena: "city_roofs");
        var services = duel.Game.Host.Services;
        NavMeshPositionChangeStrategy walk = new(new(), duel.Game.Host.Time, duel.Game.Host.Tweens);
        MatchPositionChangeHandler handler = new(duel.Player, duel.Enemy, new(duel.Scene.Require<Arena>(), new(3)), walk, walk, services.Get<DataManager>());
        services.Get<DataManager>().SetData(MatchPositionChangeHandler.Id, handler);
        duel.Game.Loop.Enter(services.Get<DebuggerCanvas>().Open);
        duel.Game.Step();
        var page = duel.Game.World.GetAll<Label>().Single(static label => label.Text == "Movement").Object;
        duel.Game.Loop.Enter(() => page.GetInParents<ScrollView>()!.BringIntoView(page.Require<Placement>(), seconds: 0)); // the list is longer than the screen
        duel.Game.Step();
        duel.Game.Click(page);
        duel.Game.Loop.Enter(() => duel.Game.World.GetAll<DebugRadioButton>().Last().SetValue(true));
        var last = handler.Spots.EnemyPool.Spots[^1];
        Assert.Same(last, handler.DebugEnemySpotOverride);
        duel.Game.Play(() => handler.Move(duel.Enemy, last));
        Assert.True(Vector3.Distance(last.Position, duel.Enemy.Transform.WorldPosition) < 0.3f);
        Assert.Empty(duel.Game.Errors);
    }

    [Fact]
    public void Walk_that_is_switched_off_ends_where_the_fighter_stands()
    {
        using Duel duel = new();
        NavMeshPositionChangeStrategy walk = new(new(), duel.Game.Host.Time, duel.Game.Host.Tweens);
        var arrivals = 0;
        duel.Game.Play(async () =>
        {
            var walking = walk.Execute(duel.Player, new(new(8, 0, 3)), 0.5f, () => arrivals++);
            await Wait.Seconds(1);
            duel.Player.Components.Get<Walker>()!.Enabled = false;
            var place = duel.Player.Transform.WorldPosition;
            await walking;
            Assert.Equal(place, duel.Player.Transform.WorldPosition);
        });
        Assert.Equal(1, arrivals);
    }

    [Fact]
    public void Components_of_a_fighter_are_found_by_type_until_they_are_destroyed()
    {
        CharacterComponents parts = new();
        SceneObject hand = new("Hand") { Components = { new Glove() } };
        SceneObject fighter = new("Fighter") { Components = { parts, new LeatherGlove() }, Children = { hand } };
        Assert.Same(hand.Get<Glove>(), parts.Get<Glove>());
        hand.Get<Glove>()!.Destroy();
        Assert.Same(fighter.Get<LeatherGlove>(), parts.Get<Glove>());
        fighter.Get<LeatherGlove>()!.Destroy();
        Assert.Null(parts.Get<Glove>());
    }

    private class Glove : Component;

    private sealed class LeatherGlove : Glove;

    [Theory]
    [InlineData("opponent", HumanBone.Chest, false, 30)]
    [InlineData("opponent", HumanBone.Head, false, 60)]
    [InlineData("opponent", HumanBone.Head, true, 75)]
    [InlineData("player", HumanBone.Chest, true, 45)]
    [InlineData("player", HumanBone.Head, true, 60)]
    public void Damage_depends_on_the_limb(string who, HumanBone zone, bool isCritical, float expected)
    {
        using Duel duel = new();
        Character fighter = who == "player" ? duel.Player : duel.Enemy;
        var health = fighter.GetAttribute<CharacteristicsTag, HealthAttribute>()!;
        List<float?> told = [];
        duel.Game.Loop.Enter(() =>
        {
            health.SetMaxValue(1000);
            health.SetValue(1000);
            duel.Game.Get<EventsManager>().Subscribe<DamageMadeEvent>(news => told.Add(
                news.DamageData.GetAttribute<DynamicsTag, DamageAttribute>()?.Value));
            DamageData hit = new(30, isPlayers: false);
            if (isCritical) hit.AddAttribute<EffectsTag, CriticalDamageAttribute>();
            fighter.Components.DamageReceivers[zone].ReceiveDamage(hit);
        });
        Assert.Equal(1000 - expected, health.Value);
        Assert.Equal([expected], told);
    }

    [Theory]
    [InlineData(HumanBone.Head, false)]
    [InlineData(HumanBone.Chest, true)]
    public void Fake_enemy_stands_at_its_levels_position_and_takes_tenfold_damage(HumanBone zone, bool isCritical)
    {
        using Duel duel = new();
        duel.Game.Get<RemoteConfigsManager>().Change<LevelsEnemyPositionRemoteConfig>(static config =>
            config with { IsEnable = true, LevelEnemyPositionInfos = [new() { LevelId = "Range", EnemyPositionX = 3 }] });
        FakeEnemy target = new() { LevelId = "Range" };
        target.AddAttribute<CharacteristicsTag, HealthAttribute>();
        var health = target.GetAttribute<CharacteristicsTag, HealthAttribute>()!;
        duel.Game.Loop.Enter(() =>
        {
            health.SetMaxValue(1000);
            health.SetValue(1000);
            duel.Scene.Children.Add(new("Target")
            {
                Components = { new CharacterComponents(), new Figure { Skeleton = duel.Enemy.Object.Require<Figure>().Skeleton }, target },
            });
            DamageData hit = new(30, isPlayers: true);
            if (isCritical) hit.AddAttribute<EffectsTag, CriticalDamageAttribute>();
            target.Components.DamageReceivers[zone].ReceiveDamage(hit);
        });
        Assert.Equal((700, new Vector3(3, 0, 0)), (health.Value, target.Transform.Position));
    }

    [Fact]
    public void Opponent_can_survive_with_minimal_health()
    {
        using Duel duel = new();
        var health = duel.Enemy.GetAttribute<CharacteristicsTag, HealthAttribute>()!;
        duel.Game.Loop.Enter(() =>
        {
            health.SetMaxValue(1000);
            health.SetValue(101);
            duel.Enemy.Components.DamageReceivers[HumanBone.Chest].ReceiveDamage(new(100, isPlayers: true));
        });
        Assert.Equal(1, health.Value);
    }
}
