/*
 * Carries partial arena settings between served JSON and TournamentData. TournamentsDatabase lays
 * each entry over the arena of the same id with ApplyTo, and exports through Describe, which goes
 * the other way and fills all values. A new setting has to be added to both, or it is lost on
 * import or absent from the export.
 */
using Farshot.Game.Core;
using Newtonsoft.Json;

namespace Farshot.Game.Match.Ladder;

/// <summary>Served changes to the settings of an arena; missing values stay as they are.</summary>
internal sealed record TournamentDataRemoteData
{
    [JsonProperty("g")] public IReadOnlyDictionary<int, IReadOnlyList<string?>?>? WeaponTypeOnSpecificWinsCount { get; init; }
    [JsonProperty("h")] public IReadOnlyDictionary<int, IReadOnlyList<ItemRewardData?>>? SpecificRewardOnWinCount { get; init; }
    [JsonProperty("k")] public int? SmurfChance { get; init; }
    [JsonProperty("l")] public int? MaxGamesWithoutSmurf { get; init; }
    [JsonProperty("m")] public int? AfterSmurfProtectedAmount { get; init; }
    [JsonProperty("n")] public int? StartProtectedAmount { get; init; }
    [JsonProperty("p")] public int? HitChanceLimit { get; init; }

    /// <summary>
    /// Null means not served, so a served 0 takes effect. Dictionaries are replaced whole: serving
    /// only a row for 3 wins drops the arena's other rows. HitChanceLimit is clamped by its init
    /// accessor, so 150 becomes 100.
    /// </summary>
    public TournamentData ApplyTo(TournamentData arena) => arena with
    {
        WeaponTypeOnSpecificWinsCount = WeaponTypeOnSpecificWinsCount?.ToDictionary(static row => row.Key, static row => ReadWeapons(row.Value))
            ?? arena.WeaponTypeOnSpecificWinsCount,
        SpecificRewardOnWinCount = SpecificRewardOnWinCount ?? arena.SpecificRewardOnWinCount,
        SmurfChance = SmurfChance ?? arena.SmurfChance,
        MaxGamesWithoutSmurf = MaxGamesWithoutSmurf ?? arena.MaxGamesWithoutSmurf,
        AfterSmurfProtectedAmount = AfterSmurfProtectedAmount ?? arena.AfterSmurfProtectedAmount,
        StartProtectedAmount = StartProtectedAmount ?? arena.StartProtectedAmount,
        HitChanceLimit = HitChanceLimit ?? arena.HitChanceLimit,
    };

    public static TournamentDataRemoteData Describe(TournamentData arena) => new()
    {
        WeaponTypeOnSpecificWinsCount = arena.WeaponTypeOnSpecificWinsCount.ToDictionary(
            static row => row.Key, static IReadOnlyList<string?>? (row) => [.. row.Value.Select(static weapon => $"{weapon}Type")]),
        SpecificRewardOnWinCount = arena.SpecificRewardOnWinCount,
        SmurfChance = arena.SmurfChance,
        MaxGamesWithoutSmurf = arena.MaxGamesWithoutSmurf,
        AfterSmurfProtectedAmount = arena.AfterSmurfProtectedAmount,
        StartProtectedAmount = arena.StartProtectedAmount,
        HitChanceLimit = arena.HitChanceLimit,
    };

    /// <summary>
    /// The names must match what Describe writes, such as "AxeType", for an export to be readable
    /// again. Matching is case-sensitive; null and unknown names are dropped, and a null row
    /// becomes an empty list.
    /// </summary>
    private static IReadOnlyList<EquipmentSlotType> ReadWeapons(IReadOnlyList<string?>? names) => [.. (names ?? []).Select(static name => name switch
    {
        "AxeType" => EquipmentSlotType.Axe,
        "BowType" => EquipmentSlotType.Bow,
        "SpearType" => EquipmentSlotType.Spear,
        _ => EquipmentSlotType.Unset,
    }).Where(static weapon => weapon is not EquipmentSlotType.Unset)];
}
