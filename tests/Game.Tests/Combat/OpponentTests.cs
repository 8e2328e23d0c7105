using Farshot.Game.Combat.Opponent;
using Farshot.Game.Config.Remote;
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
    public void Hits_as_often_as_his_numbers_say_and_only_when_he_means_to(int hitChance, float growth, string weapon)
    {
        const int turns = 500;
        using Duel duel = new(weapon, seed: hitChance) { EnemyController = { MaxAimingDuration = 0.7f } };
        duel.EnemyController.SetDifficulty(hitChance, growth);
        var isPowerModelOn = duel.Game.Host.Services.Get<RemoteConfigsManager>().Get<LevelProgressionPowerConfig>().IsEnabled; // then no hit is sure
        var (misses, expected, hits) = (0, 0.0, 0);
        List<string> strays = [];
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
        Assert.InRange(hits, expected - 3 * Math.Sqrt(turns) / 2, expected + 3 * Math.Sqrt(turns) / 2);
        Assert.Empty(duel.Game.Errors);
    }

    /// <summary>Who has hardly won yet loses a quarter less with each hit, and none comes that could bring him near his end.</summary>
    [Theory]
    [InlineData(100, 60, true)]
    [InlineData(90, 60, false)]
    public void He_spares_a_player_who_has_yet_to_win(float health, float damage, bool willHit)
    {
        using Duel duel = new(gamesWon: 0);
        duel.SetHealth(health);
        duel.EnemyController.SetDifficulty(100, 0);
        duel.EnemyController.OverrideDamage(damage);
        duel.Game.Play(async () => Assert.Equal(willHit, (await duel.LetEnemyShoot()).IsMeant));
        Assert.Equal(damage * 0.75f, duel.EnemyController.WeaponDamage);
    }
}
