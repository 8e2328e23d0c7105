using Farshot.Engine;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core;
using Farshot.Game.Items.Rewards;

namespace Farshot.Game.Match.Ladder;

/// <summary>Looks up <see cref="LevelSetupByWinsRemoteConfig"/>; returns nothing while that is switched off.</summary>
public sealed class LevelSetupByWinsResolver(RemoteConfigsManager configs)
{
    private LevelSetupByWinsRemoteConfig Config => configs.Get<LevelSetupByWinsRemoteConfig>();

    public bool IsEnabled => Config.IsEnabled;

    /// <summary>The weapons for a number of wins; empty when none are configured.</summary>
    public IReadOnlyList<EquipmentSlotType> GetWeaponTypes(int globalWins)
    {
        if (!IsEnabled || Config.WeaponByWins is not { } rows || rows.Keys.All(wins => wins > globalWins)) return [];
        List<EquipmentSlotType> weapons = [];
        foreach (var name in rows[rows.Keys.Where(wins => wins <= globalWins).Max()] ?? [])
        {
            if (ParseWeapon(name) is { } weapon) weapons.Add(weapon);
            else if (!string.IsNullOrWhiteSpace(name)) Log.Warning($"[LevelSetupByWins] Unknown weapon type '{name}'");
        }
        return weapons;
    }

    /// <summary>The rewards of the next win besides money.</summary>
    public IReadOnlyList<ItemReward> GetRewards(int globalWins) =>
        IsEnabled && Config.RewardsByWins?.GetValueOrDefault(globalWins) is { } rewards ? ItemRewardData.Read(rewards) : [];

    private static EquipmentSlotType? ParseWeapon(string? name) => name?.Trim() switch
    {
        "Bow" or "BowType" => EquipmentSlotType.Bow,
        "Spear" or "SpearType" => EquipmentSlotType.Spear,
        "Axe" or "AxeType" => EquipmentSlotType.Axe,
        _ => null,
    };
}
