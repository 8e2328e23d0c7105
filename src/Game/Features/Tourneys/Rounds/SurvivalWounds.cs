using Farshot.Engine;
using Farshot.Game.Combat;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Combat.Opponent;
using Farshot.Game.Combat.Projectiles;
using Farshot.Game.Combat.Projectiles.Fake;
using Farshot.Game.Combat.Weapons;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core.Attributes;
using Farshot.Game.Items;
using Farshot.Game.Match.Flow;

namespace Farshot.Game.Features.Tourneys.Rounds;

/// <summary>
/// Restores the fighters' state from the last round: reduced health and stuck projectiles. The player has the actual projectiles,
/// an opponent random ones.
/// </summary>
public sealed class SurvivalWounds(SurvivalRankedManager survival, ItemsManager items, RemoteConfigsManager configs, RandomSource random)
{
    public async Task Restore(MatchTemplate.Duel duel)
    {
        if (survival.CurrentRound <= 1)
        {
            survival.PlayerLastHealth = survival.PlayerMaxHealth = duel.Player.GetHealthData().Max;
            return;
        }
        foreach (var fighter in duel.Pairs.SelectMany(static pair => new[] { pair.BotA, pair.BotB }))
            if (!fighter.ContainAttribute<EffectsTag, DisabledEffectAttribute>()) Hurt(fighter);
        if (!configs.Get<GameplayRemoteConfig>().RemoveProjectiles) await Task.WhenAll(Decorate(duel.Enemy), Restore(duel.Player));
    }

    /// <summary>Raises no damage events, since it is not a hit of this round.</summary>
    private void Hurt(Character fighter)
    {
        var health = fighter.GetAttribute<CharacteristicsTag, HealthAttribute>();
        health?.SetValueWithoutNotify(MathF.Max(1, MathF.Round(health.MaxValue * survival.GetHealthNorm(fighter))));
    }

    /// <summary>Spreads some projectiles over the weapons of the earlier rounds.</summary>
    private async Task Decorate(Enemy enemy)
    {
        var counts = survival.HitProjectileCounts;
        if (counts.Count == 0 || enemy.Components.Get<FakeProjectilesManager>() is not { } body) return;
        var (min, max) = counts[Math.Min(survival.CurrentRound - 2, counts.Count - 1)];
        var left = random.Range(min, max);
        var kinds = survival.CurrentRound - 1;
        for (var kind = 0; kind < kinds && left > 0; kind++)
        {
            var count = kind == kinds - 1 ? left : random.Range(1, Math.Max(2, left));
            left -= count;
            if (survival.GetAvailableWeapons(kind) is not { Count: > 0 } weapons) continue;
            var item = await items.GetItemWithAssetsAsync(random.Pick(weapons));
            if (BlueprintOf(item) is { } template) body.PopulateFakeProjectiles(template, item!.GetAttribute<StaticsTag, WeaponTypeAttribute>(), count);
        }
    }

    private async Task Restore(Player player)
    {
        foreach (var (weapon, stuck) in survival.CachedProjectiles)
        {
            if (BlueprintOf(await items.GetItemWithAssetsAsync(weapon)) is not { } template) continue;
            foreach (var (root, offset, angles) in stuck)
            {
                if (player.Object.Tree().Find(part => part.Name == root) is not { } part) continue;
                var projectile = template.Object.Clone().Require<Projectile>();
                projectile.IsFake = true;
                projectile.Follow(part, offset, Turn.ByAngles(angles));
            }
        }
    }

    private static Projectile? BlueprintOf(Item? item) => item?.GetAttribute<StaticsTag, ProjectileBlueprintAttribute>()?.Value;
}
