using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Animation;
using Farshot.Engine.Cameras;
using Farshot.Engine.Physics;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Core;
using Farshot.Game.Core.Arenas;
using Farshot.Game.Core.Attributes;
using Xunit;

namespace Farshot.Game.Tests.Combat;

/// <summary>Falling and getting up: neither may block the duel.</summary>
public class FallTests
{
    [Fact]
    public void Turn_waits_until_the_crate_under_a_fighter_is_fixed()
    {
        using Duel duel = new();
        var crate = AddCrate(duel, new(0, 0.5f, -6));
        duel.Game.Play(async () =>
        {
            await Wait.Seconds(1);
            duel.Player.Transform.WorldPosition = new(0, 1, -6);
            Assert.False(await WaitForStand(duel.Player, atMost: 4));
            crate.Motion = Motion.Kinematic;
            Assert.True(await WaitForStand(duel.Player, atMost: 0.1));
            Assert.False(duel.Player.RagdollController!.IsDown);
        });
    }

    [Fact]
    public void Fighter_closes_the_eyes_while_falling()
    {
        using Duel duel = new();
        var figure = duel.Player.Object.Require<Figure>();
        duel.Game.Play(async () =>
        {
            await Wait.Seconds(0.5);
            var open = LidHeight();
            duel.Player.RagdollController!.Hit(null, duel.Scene, duel.Player.Transform.WorldPosition + Vector3.UnitY, -Vector3.UnitZ, 60);
            await Wait.Seconds(0.2);
            Assert.InRange(LidHeight(), 0, open - 0.03f);
        });

        float LidHeight() => figure.Pose!.Local[figure.Skeleton!.Require("lid.L")].Position.Y;
    }

    [Fact]
    public void Fighter_hit_while_aiming_gets_up_with_a_straight_back()
    {
        using Duel duel = new();
        var aim = duel.Player.Object.GetInTree<AimConstraint>()!;
        duel.Game.Play(async () =>
        {
            await duel.Draw(new(540, 1300), up: 200);
            Assert.Equal(1, aim.Weight, 0.01f);
            duel.Player.RagdollController!.Hit(null, duel.Scene, duel.Player.Transform.WorldPosition + Vector3.UnitY, -Vector3.UnitZ, 60);
            duel.Game.Host.Pointers.Release(0, new(540, 1100));
            duel.Player.RemoveAttribute<EffectsTag, TurnEffectAttribute>();
            Assert.True(await WaitForStand(duel.Player, atMost: 12));
            await Wait.Seconds(0.5);
            Assert.Equal(0, aim.Weight, 0.01f);
        });
    }

    [Fact]
    public void Debug_tool_knocks_down_the_fighter_that_is_clicked()
    {
        using Duel duel = new();
        Camera eye = new();
        duel.Game.Play(async () =>
        {
            duel.Scene.Children.Add(new("Eye") { Transform = { Position = new(0, 1, -5) }, Components = { eye, new CameraShoot() } });
            await Wait.NextFrame();
            foreach (var (at, falls) in new[] { (new Vector3(2, 1, 0), false), (new Vector3(0, 0.9f, 0), true) })
            {
                var pixels = eye.ToPicture(at);
                duel.Game.Host.Pointers.Press(0, new(pixels.X, pixels.Y));
                await Wait.Seconds(0.1);
                duel.Game.Host.Pointers.Release(0, new(pixels.X, pixels.Y));
                Assert.Equal(falls, duel.Player.RagdollController!.IsDown);
            }
        });
    }

    [Theory]
    [InlineData(false)] // hit a moment before the turn
    [InlineData(true)] // the ground below broke
    public void Turn_begins_only_when_the_fighter_stands_on_the_ground(bool isGroundGone)
    {
        using Duel duel = new();
        duel.Game.Play(async () =>
        {
            duel.Player.AddAttribute<EffectsTag, TurnEffectAttribute>();
            duel.Player.RemoveAttribute<EffectsTag, TurnEffectAttribute>(); // the ground is not checked during his own turn
            if (isGroundGone) duel.Player.Transform.WorldPosition = new(0, 3, 0);
            else duel.Player.RagdollController!.Hit(null, duel.Scene, duel.Player.Transform.WorldPosition + Vector3.UnitY, -Vector3.UnitZ, 60);
            if (isGroundGone) await Wait.Seconds(0.8); // by now the check of the ground has made the fighter fall
            Assert.True(duel.Player.RagdollController!.IsDown);
            Assert.True(await WaitForStand(duel.Player, atMost: 12));
            Assert.False(duel.Player.RagdollController.IsDown);
            Assert.Equal(0, duel.Player.Transform.WorldPosition.Y, 0.05f);
        });
    }

    [Fact]
    public void Fallen_fighter_gets_up_even_if_the_hips_touch_no_ground()
    {
        using Duel duel = new();
        SceneObject bed = new("Bed")
        {
            Transform = { Position = new(0, 0.3f, 0) },
            Components = { new Body { Motion = Motion.Static }, new BoxShape { Size = new(12, 0.6f, 12) } },
        };
        duel.Game.Loop.Enter(() => duel.Scene.Children.Add(bed));
        duel.Game.Play(async () =>
        {
            var body = duel.Player.RagdollController!;
            duel.Player.Transform.WorldPosition = new(0, 0.7f, 0);
            body.Hit(null, duel.Scene, duel.Player.Transform.WorldPosition + Vector3.UnitY, -Vector3.UnitZ, 60);
            Assert.True(await Wait.AtMost(5, Wait.Until(() => !body.IsFalling), Clock.Scaled), "He lies there as if he still fell.");
        });
    }

    [Fact]
    public void Turn_waits_for_a_fighter_who_is_hit_while_falling()
    {
        using Duel duel = new();
        duel.Game.Play(async () =>
        {
            duel.Player.Transform.WorldPosition = new(0, 3, 0);
            var stands = WaitForStand(duel.Player, atMost: 15);
            await Wait.Seconds(0.4);
            duel.Player.RagdollController!.Hit(null, duel.Scene, duel.Player.Transform.WorldPosition, -Vector3.UnitZ, 60);
            Assert.True(await stands);
            Assert.False(duel.Player.RagdollController.IsDown);
        });
    }

    [Fact]
    public void Dead_fighter_stays_down_when_the_ground_below_disappears()
    {
        using Duel duel = new();
        duel.Game.Play(async () =>
        {
            duel.Enemy.GetAttribute<CharacteristicsTag, HealthAttribute>()!.DecreaseValue(5000);
            await Wait.Seconds(3);
            duel.Enemy.Transform.WorldPosition += new Vector3(0, 5, 0);
            await duel.Enemy.RagdollController!.EnableRagdoll();
            Assert.True(await WaitForStand(duel.Enemy, atMost: 1), "Somebody waits for a dead fighter.");
            await Wait.Seconds(6);
            Assert.True(duel.Enemy.RagdollController.IsDown);
            Assert.False(duel.Enemy.RagdollController.IsFalling, "His opponent waits until he has fallen.");
        });
    }

    [Fact]
    public void Hit_while_getting_up_knocks_the_fighter_down_again()
    {
        using Duel duel = new();
        duel.Game.Play(async () =>
        {
            var body = duel.Player.RagdollController!;
            Strike();
            await Wait.Until(() => !body.IsFalling); // begins to get up
            await Wait.Seconds(0.2);
            Strike();
            for (var left = 0.9; left > 0; left -= duel.Game.Delta)
            {
                await Wait.NextFrame();
                Assert.False(duel.Player.Components.Animator!.Enabled, "The first get-up goes on while he falls.");
            }
            Assert.True(await WaitForStand(duel.Player, atMost: 12));

            void Strike() => body.Hit(null, duel.Scene, duel.Player.Transform.WorldPosition + Vector3.UnitY, -Vector3.UnitZ, 60);
        });
    }

    [Fact]
    public void Fighter_who_falls_off_the_arena_returns_to_a_spot()
    {
        using Duel duel = new(arena: "sky_islands");
        var arena = duel.Scene.Require<Arena>();
        duel.Game.Play(async () =>
        {
            duel.Player.Transform.WorldPosition = Vector3.Lerp(arena.PlayerSpots[0], arena.EnemySpots[0], 0.5f);
            Assert.True(await WaitForStand(duel.Player, atMost: 8), "He falls for ever.");
            Assert.Contains(arena.PlayerSpots, spot => Vector3.Distance(spot, duel.Player.Transform.WorldPosition) < 0.5f);
            await Wait.NextFrame();
            Assert.True(duel.Player.Components.GetBodyPart(HumanBone.Head)!.Transform.WorldPosition.Y > duel.Player.Transform.WorldPosition.Y + 0.9f);
        });
    }

    private static Task<bool> WaitForStand(Character fighter, double atMost) =>
        Wait.AtMost(atMost, fighter.Components.Get<RagdollEnableController>()!.WaitForStableOrFall(default), Clock.Scaled);

    private static Body AddCrate(Duel duel, Vector3 at)
    {
        Body body = new() { Mass = 30 };
        SceneObject crate = new("Crate")
        {
            Layer = duel.Game.Host.Layers[LayerNames.PhysicObstacle],
            Transform = { Position = at },
            Components = { body, new BoxShape { Size = new(2, 1, 2) } },
        };
        duel.Game.Loop.Enter(() => duel.Scene.Children.Add(crate));
        return body;
    }
}
