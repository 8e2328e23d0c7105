using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Animation;
using Farshot.Engine.Physics;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Match.Feats;
using Xunit;

namespace Farshot.Game.Tests.Combat;

public sealed class AngelTests
{
    [Fact]
    public void Angel_falls_after_one_hit_and_can_be_called_again()
    {
        using Duel duel = new();
        duel.Game.Play(async () =>
        {
            var angel = await duel.Game.Get<FighterTemplates>().BuildAngel(isParrot: false);
            duel.Scene.Children.Add(angel.Object);
            for (var visit = 0; visit < 2; visit++)
            {
                angel.Object.Active = true;
                await Wait.Seconds(0.5);
                Assert.False(angel.RagdollController!.IsDown);
                Assert.True(angel.Components.Animator!.IsRunning);

                Strike(angel);
                Strike(angel);
                await Wait.Seconds(0.5);
                Assert.True(angel.RagdollController.IsDown);
                await Wait.Seconds(angel.DelayToDisable);
                Assert.False(angel.Object.Active);
            }
        });
        Assert.Empty(duel.Game.Errors);
    }

    [Fact]
    public void Hit_on_an_angel_is_reported_to_the_feats()
    {
        using Duel duel = new();
        var struck = "";
        duel.Player.AccuracyMissController!.OnHittableHit += name => struck = name;
        duel.Game.Play(async () =>
        {
            var angel = await duel.Game.Get<FighterTemplates>().BuildAngel(isParrot: false);
            angel.Object.Transform.Position = new(0, 8, 10);
            duel.Scene.Children.Add(angel.Object);
            angel.Object.Active = true;
            await Wait.Seconds(0.5);
            var weapon = duel.PlayerController.Weapon!;
            SceneObject from = new("From") { Transform = { Position = angel.Transform.WorldPosition + new Vector3(0, 0.8f, -3) } };
            duel.Scene.Children.Add(from);
            weapon.Shoot(duel.PlayerController.ShotForce, Vector3.Zero, from.Transform);
            await Wait.Seconds(1);
        });
        Assert.Equal(ActionFeatsController.Angel, struck);
    }

    [Fact]
    public void Angel_flies_to_where_the_player_can_aim_when_a_fighter_has_walked()
    {
        using Duel duel = new(arena: "beach_town");
        duel.Game.Play(async () =>
        {
            var angel = await duel.Game.Get<FighterTemplates>().BuildAngel(isParrot: false);
            duel.Scene.Children.Add(angel.Object);
            angel.Object.Active = true;
            duel.Enemy.Transform.WorldPosition += new Vector3(6, 0, 0);
            await Wait.Seconds(3);
            var (way, place) = (duel.Enemy.Transform.WorldPosition - duel.Player.Transform.WorldPosition, angel.Transform.WorldPosition - duel.Player.Transform.WorldPosition);
            Assert.Equal(way.X / way.Z, place.X / place.Z, 0.01f);
        });
    }

    [Fact]
    public void Axe_thrown_at_the_opponent_passes_below_the_angel()
    {
        using Duel duel = new("OrdinaryAxeUncommon", arena: "beach_town");
        duel.Game.Play(async () =>
        {
            var angel = await duel.Game.Get<FighterTemplates>().BuildAngel(isParrot: false);
            duel.Scene.Children.Add(angel.Object);
            duel.Enemy.Transform.WorldPosition += new Vector3(0, 0, 8); // as far away as on the ladder
            var hand = duel.PlayerController.CurrentShootPoint!.WorldPosition;
            var flight = Flight.Towards(hand, duel.Enemy.Transform.WorldPosition + Vector3.UnitY, duel.PlayerController.ShotForce)!.Value;
            for (var visit = 0; visit < 10; visit++)
            {
                angel.Object.Active = true;
                await Wait.NextFrame();
                var place = angel.Transform.WorldPosition;
                Assert.InRange(place.Y - flight.PointAt(Vector3.Distance(hand with { Y = 0 }, place with { Y = 0 }))!.Value.Y, 0.5f, 5);
                angel.Object.Active = false;
            }
        });
    }

    [Fact]
    public void Parrot_calls_after_a_delay_unless_it_was_hit()
    {
        using Duel duel = new();
        duel.Game.Play(async () =>
        {
            var parrot = await duel.Game.Get<FighterTemplates>().BuildAngel(isParrot: true);
            parrot.DelayToDisable = 20;
            duel.Scene.Children.Add(parrot.Object);
            parrot.Object.Active = true;
            await Wait.Seconds(8);
            Assert.False(IsHeard());
            await Wait.Seconds(0.5);
            Assert.True(IsHeard());

            parrot.Object.Active = false;
            parrot.Object.Active = true;
            await Wait.Seconds(1);
            Strike(parrot);
            await Wait.Seconds(8);
            Assert.False(IsHeard());
        });
        Assert.Empty(duel.Game.Errors);

        bool IsHeard() => duel.Game.Host.Mixer.Playing.Any(static voice => voice is { IsPlaying: true, Name: "parrot_fly" });
    }

    private static void Strike(Angel angel)
    {
        var chest = angel.Components.GetBodyPart(HumanBone.Chest)!;
        angel.RagdollController!.Hit(chest, angel.Object, chest.Transform.WorldPosition, Vector3.UnitZ, 60);
    }
}
