using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Animation;
using Farshot.Engine.Audio;
using Farshot.Engine.Graphics;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Combat.Hits;
using Farshot.Game.Combat.Skills;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core.Attributes;
using Farshot.Game.Feedback;
using Farshot.Game.Feedback.Haptics;
using Farshot.Game.Tests.Combat;
using Xunit;

namespace Farshot.Game.Tests.Feedback;

public sealed class DuelFeedbackTests : IDisposable
{
    private readonly Duel duel = new();
    private readonly HashSet<Voice> heard = [];
    private readonly List<HapticsAction> felt = [];
    private readonly List<double> flights = [];

    public DuelFeedbackTests()
    {
        duel.Game.Get<RemoteConfigsManager>().Change<HapticsConfig>(static config => config with
        {
            IsEnabled = true,
            HapticsRules = Enum.GetValues<HapticsAction>().ToDictionary(static action => action, static _ => new HapticsRule()),
        });
        duel.Game.Get<HapticsManager>().Played += action =>
        {
            if (action is HapticsAction.ProjectileFlightBow) flights.Add(duel.Game.Host.Time.Scaled);
            else felt.Add(action);
        };
        foreach (Character fighter in new Character[] { duel.Player, duel.Enemy })
            duel.Game.Loop.Enter(() => fighter.GetAttribute<CharacteristicsTag, HealthAttribute>()!.SetMaxValue(1000));
    }

    private Mixer Mixer => duel.Game.Host.Mixer;

    public void Dispose() => duel.Dispose();

    [Fact]
    public void Hit_headshot_and_kill_each_play_sound_and_haptics_once()
    {
        Assert.Equal("body_fall bow_creak bow_draw bow_flight bow_hit_body bow_shot effort hurt; PlayerHitByProjectile", Shoot(HumanBone.Chest));
        Assert.True(flights.Count > 2);
        Assert.All(flights.Zip(flights.Skip(1), static (pulse, next) => next - pulse), static pause => Assert.InRange(pause, 0.2, 0.25));
        Assert.Equal("body_fall bow_creak bow_draw bow_flight bow_hit_body bow_shot effort hurt; PlayerCriticallyHitByProjectile", Shoot(HumanBone.Head));
        duel.SetHealth(1);
        duel.Game.Step(30);
        Assert.Equal("body_fall bow_creak bow_draw bow_flight bow_hit_body bow_shot death effort; PlayerDeath", Shoot(HumanBone.Head));
        Assert.Empty(duel.Game.Errors);
    }

    [Theory]
    [InlineData(HumanBone.Chest, 10, "hurt", HapticsAction.ProjectileHitBow)]
    [InlineData(HumanBone.LeftEye, 10, "hurt headshot", HapticsAction.ProjectileCriticalHitBow)] // a hit zone that was added later
    [InlineData(HumanBone.LeftIndexProximal, 10, "hurt", HapticsAction.ProjectileCriticalHitBow)] // the heart
    [InlineData(HumanBone.Head, 1000, "death headshot", HapticsAction.EnemyDeath)]
    public void Hit_on_the_opponent_shows_a_burst_and_plays_sound_and_haptics_once(HumanBone zone, float damage, string sounds, HapticsAction action)
    {
        Strike(zone, damage);
        duel.Game.Step(2);
        var burst = Assert.Single(duel.Enemy.Object.GetAllInTree<ParticleSystem>(), static particles => particles is { Object.Name: "Blow", Count: > 0 });
        Assert.Equal(duel.Enemy.Components.DamageReceivers[zone].Transform.WorldPosition, burst.Transform.WorldPosition,
            (a, b) => Vector3.Distance(a, b) < 0.1f);
        Assert.Equal(sounds, string.Join(" ", Mixer.Playing.Select(static voice => voice.Name)));
        Assert.Equal([action], felt);

        var figure = duel.Enemy.Components.RenderingComponents!.Renderer;
        Assert.True(figure.EdgeGlow.A > 0);
        duel.Game.Step(30);
        Assert.Equal(0, figure.EdgeGlow.A);
    }

    [Theory]
    [InlineData("StormchaserBow_Rare", "Sparks")]
    [InlineData("GangnirMaid’sSpear", "Bubbles")]
    public void Weapon_skill_shows_its_effect_on_the_target(string weapon, string effect)
    {
        using Duel duel = new(weapon);
        duel.EnemyController.ForcedShot = new(duel.Player.Components.GetBodyPart(HumanBone.Chest)!);
        duel.Game.Play(duel.LetEnemyShoot);
        Assert.Contains(duel.Player.Object.GetAllInTree<ParticleSystem>(), particles => particles.Object.Name == effect && particles.Count > 0);
    }

    [Fact]
    public void A_hundred_hits_a_second_do_not_clip()
    {
        for (var blow = 0; blow < 100; blow++)
        {
            Strike(HumanBone.Chest, 1, static hit => hit.AddAttribute<EffectsTag, CriticalDamageAttribute>());
            duel.Game.Loop.Enter(() => Mixer.Play("bow_hit_body"));
            if (blow % 4 == 3) duel.Game.Step();
            var loudness = Mixer.Playing.Where(static voice => voice is { IsPlaying: true, IsLooping: false }).Sum(static voice => voice.Volume * voice.Volume);
            Assert.InRange(loudness, 0, 4); // at most as loud as four hits at once
        }
        Assert.Single(Mixer.Playing, static voice => voice is { IsPlaying: true, Name: "hurt" });
    }

    private void Strike(HumanBone zone, float damage, Action<DamageData>? mark = null) => duel.Game.Loop.Enter(() =>
    {
        var receiver = duel.Enemy.Components.DamageReceivers[zone];
        DamageData hit = new(damage, isPlayers: true);
        TransformAttribute place = new();
        place.SetValue(receiver.Transform);
        hit.AddAttribute<DynamicsTag>(place);
        mark?.Invoke(hit);
        receiver.ReceiveDamage(hit);
    });

    /// <summary>Lets the opponent hit a part of the player, and returns all sounds and haptics until the player has fallen.</summary>
    private string Shoot(HumanBone part)
    {
        heard.Clear();
        felt.Clear();
        duel.EnemyController.Weapon!.SetDamage(100);
        duel.EnemyController.ForcedShot = new(duel.Player.Components.GetBodyPart(part)!);
        duel.Game.Play(async () =>
        {
            var shot = duel.LetEnemyShoot();
            var end = double.PositiveInfinity;
            while (duel.Game.Host.Time.Scaled < end)
            {
                foreach (var voice in Mixer.Playing) heard.Add(voice);
                if (shot.IsCompleted && double.IsInfinity(end)) end = duel.Game.Host.Time.Scaled + 2;
                await Wait.NextFrame();
            }
        });
        return $"{string.Join(" ", heard.Select(static voice => voice.Name).Order(StringComparer.Ordinal))}; {string.Join(" ", felt)}";
    }
}
