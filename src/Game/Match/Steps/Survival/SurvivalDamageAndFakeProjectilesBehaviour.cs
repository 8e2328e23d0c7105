using Farshot.Engine;
using Farshot.Game.Combat;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Combat.Projectiles;
using Farshot.Game.Combat.Projectiles.Fake;
using Farshot.Game.Combat.Weapons;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core.Attributes;
using Farshot.Game.Items;
using Farshot.Game.Modes;

namespace Farshot.Game.Match.Steps.Survival;

/// <summary>
/// Lets fighters begin a round as the last one left them: with less health, and with what sticks in them. The player has just
/// what struck him, an opponent what may have.
/// </summary>
/// <param name="others">Those who fight beside them.</param>
public sealed class SurvivalDamageAndFakeProjectilesBehaviour(Character player, Character enemy, params IReadOnlyList<Character> others) : IGameplayBehaviour
{
    [Inject] private readonly ISurvivalRankedManager survival = null!;
    [Inject] private readonly ItemsManager items = null!;
    [Inject] private readonly RemoteConfigsManager configs = null!;
    [Inject] private readonly RandomSource random = null!;

    private readonly List<SceneObject> restored = [];

    public void Release()
    {
        foreach (var projectile in restored) projectile.Destroy();
        restored.Clear();
    }

    public async Task<bool> Execute(CancellationToken cancel)
    {
        if (survival.CurrentRound <= 1)
        {
            survival.PlayerLastHealth = survival.PlayerMaxHealth = player.GetHealthData().Max;
            return true;
        }
        foreach (var fighter in new[] { player, enemy }.Concat(others))
            if (!fighter.ContainAttribute<EffectsTag, DisabledEffectAttribute>()) Hurt(fighter);
        if (!configs.Get<GameplayRemoteConfig>().RemoveProjectiles) await Task.WhenAll(DecorateEnemy(), RestorePlayer());
        return true;
    }

    /// <summary>Nobody is told: it is no blow of this round.</summary>
    private void Hurt(Character fighter)
    {
        var health = fighter.GetAttribute<CharacteristicsTag, HealthAttribute>();
        health?.SetValueWithoutNotify(MathF.Max(1, MathF.Round(health.MaxValue * survival.GetHealthNorm(fighter))));
    }

    /// <summary>Spreads some projectiles over the weapons of the rounds before.</summary>
    private async Task DecorateEnemy()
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

    private async Task RestorePlayer()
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
                restored.Add(projectile.Object);
            }
        }
    }

    private static Projectile? BlueprintOf(Item? item) => item?.GetAttribute<StaticsTag, ProjectileBlueprintAttribute>()?.Value;
}
