/*
 * Turns the state of the running match into a flat dictionary of texts and hands it to the
 * publisher at the start and at the end of a level. Both calls build the same base through
 * Describe, which adds to the common properties the player's counters, worn equipment and, if a
 * current match is set, the opponent. The end adds damage and headshots. Nothing is stored here:
 * values are read at the moment of the call, so the level state and current match must still be in
 * place when FinishLevel runs.
 */
using System.Globalization;
using Farshot.Game.Combat;
using Farshot.Game.Core;
using Farshot.Game.Core.LevelState;
using Farshot.Game.Items;
using Farshot.Game.Items.Inventory;
using Farshot.Game.Publisher;
using Newtonsoft.Json;

namespace Farshot.Game.Match.Progress;

/// <summary>Analytics of matches: start, end, fighters and equipment. A failure never interrupts a match.</summary>
public sealed class LevelAnalytics(
    IPublisher publisher,
    AnalyticsManager analytics,
    LevelStateManager state,
    GameplayManager games,
    InventoryManager inventory,
    ItemsManager items,
    CurrentMatch current) : ILevelAnalytics
{
    private const string Unknown = "Unknown";

    public void StartLevel(string levelName) => publisher.OnGameStarted(analytics.LevelNumber, Describe(levelName));

    public void FinishLevel(string levelName, bool isWon)
    {
        var context = Describe(levelName);
        // Without a player state the three numbers are sent as 0, so the keys are present in every
        // finish event.
        context["PlayerDamage"] = Text(state.PlayerLevelState?.DamageDealt ?? 0);
        context["PlayerHeadhots"] = Text(state.PlayerLevelState?.Headshots ?? 0);
        context["HeadshotDamage"] = Text(state.PlayerLevelState?.LevelHeadshotDamage ?? 0);
        publisher.OnGameFinished(isWon, analytics.LevelNumber, context);
    }

    private Dictionary<string, object> Describe(string levelName)
    {
        // The slot is null when there is no player state or its weapon type is not set; both
        // weapon texts then become "Unknown".
        var (player, slot) = (state.PlayerLevelState, state.PlayerLevelState?.WeaponTypeAttribute?.ToSlotType);
        var context = analytics.GetCommonContextProperties();
        context["Guid"] = $"{player?.Guid}";
        context["Weapon"] = slot is { } weapon ? inventory.GetEquippedItemIdByType(weapon) : Unknown;
        context["WeaponType"] = slot is null ? Unknown : $"{slot}";
        context["LevelName"] = levelName;
        context["ShotsAmount"] = Text(player?.Shots ?? 0);
        context["HitsAmount"] = Text(player?.Hits ?? 0);
        context["ShotsCanceled"] = Text(player?.CanceledShots ?? 0);
        context["rudiro_win_count"] = Text(games.RudiroGamesWon);
        context["survival_win_count"] = Text(games.SurvivalGamesWon);
        foreach (var (name, worn) in new[] { ("playerweapon", slot), ("playeruniform", EquipmentSlotType.Uniform),
            ("playerglasses", EquipmentSlotType.Glasses) })
        {
            // An empty slot leaves its key out, unlike the opponent's equipment in AddMatch, which
            // is sent as an empty text.
            if (worn is { } place && inventory.GetEquippedItemByType(place) is { } item) context[name] = Describe(item.Id, item.Level, item.Stars);
        }
        if (current.LevelInfo is { } match) AddMatch(context, match);
        return context;
    }

    private void AddMatch(Dictionary<string, object> context, TemporaryLevelInfo match)
    {
        context["player_power"] = Text(match.PlayerPower);
        context["enemy_power"] = Text(match.EnemyPower);
        // The powers above are sent for ranked matches too; only the opponent's details below are
        // left out.
        if (state.LevelState?.LevelType is LevelType.Ranked) return; // the opponent of a ranked match is a different one
        context["isSmurfLogicApplied"] = $"{match.EnemySmurfLogicApplied}";
        context["enemyOverrideHitChance"] = $"{match.IsOverrideHitChance}";
        if (match.IsOverrideHitChance)
        {
            context["enemyHitChance"] = Text(match.HitChance);
            // The invariant culture keeps the decimal point: 0.5 is sent as "0.5" even on a device
            // that writes "0,5".
            context["enemyMissHitChanceMultiplier"] = match.MissHitChanceMultiplier.ToString(CultureInfo.InvariantCulture);
            context["hitChanceOverrideSource"] = "enemyData";
        }
        foreach (var (name, item) in new[] { ("enemyWeapon", match.EnemyWeaponData), ("enemyGlasses", match.EnemyGlassesData),
            ("enemyUniform", match.EnemyUniformData) })
            context[name] = item is null ? "" : Describe(item.ItemId, item.UpgradeLevel, item.Stars);
    }

    private string Describe(string id, int level, int stars)
    {
        // The result is JSON inside a text value, such as {"name":"x","level":"3","star":"2"}.
        // Rarity and type are missing if the item is not found by its id.
        Dictionary<string, string> description = new() { ["name"] = id, ["level"] = Text(level), ["star"] = Text(stars) };
        if (items.GetItem(id) is { } item) (description["rarity"], description["weapon_type"]) = ($"{item.Rarity}", $"{item.SlotType}");
        return JsonConvert.SerializeObject(description);
    }

    private static string Text(int number) => number.ToString(CultureInfo.InvariantCulture);
}
