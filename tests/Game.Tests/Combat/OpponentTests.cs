using Farshot.Engine;
using Farshot.Game.Combat;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Combat.Hits;
using Farshot.Game.Combat.Opponent;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core.Attributes;
using Farshot.Game.Core.Events;
using Xunit;

namespace Farshot.Game.Tests.Combat;

public class OpponentTests
{
    [Theory]
    [InlineData(20, 0.2f, "TraditionalEnglishBowUncommon")]
    [InlineData(35, 0.3f, "OrdinaryAxeUncommon")]
    [InlineData(50, 0.15f, "TournamentSpearUncommon")]
    [InlineData(65, 0.2f, "TraditionalEnglishBowUncommon")]
    [InlineData(90, 0, "TraditionalEnglishBowUncommon")]
    public void Opponent_hits_with_the_configured_chance(int hitChance, float growth, string weapon)
    {
        const int turns = 300;
        using Duel duel = new(weapon, seed: hitChance) { EnemyController = { MaxAimingDuration = 0.7f } };
        duel.EnemyController.SetDifficulty(hitChance, growth);
        var isPowerModelOn = duel.Game.Get<RemoteConfigsManager>().Get<LevelProgressionPowerConfig>().IsEnabled; // if so, no hit is certain
        var misses = 0;
        var expected = 0.0;
        var hits = 0;
        var heads = 0;
        List<string> strays = [];
        duel.Game.Get<EventsManager>().Subscribe<HeadshotMadeEvent>(() => heads++);
        duel.Game.Play(async () =>
        {
            for (var turn = 0; turn < turns; turn++)
            {
                var chance = misses >= 4 && !isPowerModelOn ? 1 : Math.Clamp((Math.Floor(hitChance * (1 + growth * misses)) + 1) / 100, 0, 1);
                expected += chance;
                var (isMeant, shot) = await duel.LetEnemyShoot();
                if (shot.IsHitDamageable != isMeant)
                    strays.Add($"turn {turn} was meant to {(isMeant ? "hit" : "miss")} and came down at {shot.LastImpactPoint}");
                (misses, hits) = isMeant ? (0, hits + 1) : (misses + 1, hits);
                duel.Player.RagdollController!.StandAtLastPlace();
                duel.Player.Transform.Position = new(turn % 7 - 3, 0, turn % 21 - 13); // 25 to 45 m away
                duel.SetHealth(1000);
            }
        }, mostFrames: 1_000_000);
        Assert.Empty(strays);
        Assert.InRange(heads, hits * 0.25, hits * 0.55); // the balance of the ladder relies on it, as headshots hurt more
        Assert.InRange(hits, expected - 3 * Math.Sqrt(turns) / 2, expected + 3 * Math.Sqrt(turns) / 2);
        Assert.Empty(duel.Game.Errors);
    }

    /// <summary>Pitches in degrees; negative is up.</summary>
    [Theory]
    [InlineData(true, -20, -30, -20)]
    [InlineData(true, -40, -45, -40)]
    [InlineData(false, -20, -20, -10)]
    [InlineData(false, 30, 30, 35)]
    public void Misses_are_up_to_ten_degrees_off(bool isTooFar, float pitch, float highest, float lowest)
    {
        EnemyAiming aiming = new(null!, new(1));
        var shots = Enumerable.Range(0, 500).Select(_ => isTooFar ? aiming.RandomizeOvershootAngle(pitch) : aiming.RandomizeUndershootAngle(pitch)).ToList();
        Assert.InRange(shots.Min(), highest, highest + 0.5f);
        Assert.InRange(shots.Max(), lowest - 0.5f, lowest);
    }

    [Theory]
    [InlineData(true, 1)]
    [InlineData(false, 0.5f)]
    public void Slow_motion_only_follows_shots_of_the_players_own_duel(bool isBeside, float scale)
    {
        using Duel duel = new();
        duel.Game.Get<RemoteConfigsManager>().Change<GameplayRemoteConfig>(static config => config with { ArrowFlyTimeScaleOverride = 0.5f });
        if (isBeside) duel.Enemy.AddAttribute<DynamicsTag, BackgroundMatchAttribute>();
        duel.Game.Play(async () =>
        {
            await duel.PlayTurn(duel.Enemy);
            await Wait.Seconds(0.3);
            Assert.Equal(scale, duel.Game.Host.Time.Scale);
        });
    }

    /// <summary>A player with few wins takes a quarter less damage from each hit, and no hit that could come close to a defeat.</summary>
    [Theory]
    [InlineData(100, 60, true)]
    [InlineData(90, 60, false)]
    public void Opponent_never_kills_a_player_without_wins(float health, float damage, bool willHit)
    {
        using Duel duel = new(gamesWon: 0);
        duel.SetHealth(health);
        duel.EnemyController.SetDifficulty(100, 0);
        duel.EnemyController.OverrideDamage(damage);
        duel.Game.Play(async () => Assert.Equal(willHit, (await duel.LetEnemyShoot()).IsMeant));
        Assert.Equal(damage * 0.75f, duel.EnemyController.WeaponDamage);
    }
}
