using Farshot.Game.Core;
using Farshot.Game.Items;

namespace Farshot.Game.Features.ActionTournament;

/// <summary>Catalogue of the costumes that are won in tournaments. Each type rotates through its own list.</summary>
public static class ActionTournamentCostumes
{
    private static readonly CostumeItemSet AcademyStar =
        new(CostumeName.AcademyStar, "AcademyStarAxe", "AcademyStarBow", "AcademyStarSpear", "AcademyStarUniform", "AcademyStarPatch");
    private static readonly CostumeItemSet MoonWarden =
        new(CostumeName.MoonWarden, "MoonWardenAxe", "MoonWardenBow", "MoonWardenSpear", "MoonWardenUniform", "MoonWardenCrown");
    private static readonly CostumeItemSet Succubus =
        new(CostumeName.Succubus, "SucubusAxe", "SucubusBow", "SucubusSpear", "SucubusUniform", "SucubusCrown");
    private static readonly CostumeItemSet SunKeeper =
        new(CostumeName.SunKeeper, "SunKeeperAxe", "SunKeeperBow", "SunKeeperSpear", "SunKeeperUniform", "SunKeeperCrown");

    public static IReadOnlyList<CostumeItemSet> All { get; } = [AcademyStar, MoonWarden, Succubus, SunKeeper];

    /// <param name="costumeId">How many tournaments of this type were held before.</param>
    public static CostumeItemSet? GetCostumeConfig(ActionTournamentType tournamentType, int costumeId)
    {
        CostumeItemSet[] costumes = tournamentType switch
        {
            ActionTournamentType.DamageDealer => [AcademyStar, Succubus],
            ActionTournamentType.BullseyeBlitz => [SunKeeper, MoonWarden],
            _ => [],
        };
        return costumes.Length > 0 ? costumes[costumeId % costumes.Length] : null;
    }

    public static CostumeItemSet? GetCostumeConfig(CostumeName costumeName) => All.FirstOrDefault(costume => costume.Costume == costumeName);
}

/// <summary>Item set of a costume, with five parts.</summary>
public sealed record CostumeItemSet(CostumeName Costume, string AxeId, string BowId, string SpearId, string UniformId, string GlassesId)
{
    /// <summary>Localization key of the costume's name.</summary>
    public string NameKey => $"Costume.{Costume}";

    /// <summary>Item ids in the order uniform, headwear, axe, bow, spear.</summary>
    public IReadOnlyList<string> Look => [UniformId, GlassesId, AxeId, BowId, SpearId];

    public string GetItem(EquipmentSlotType slot) => slot switch
    {
        EquipmentSlotType.Axe => AxeId,
        EquipmentSlotType.Bow => BowId,
        EquipmentSlotType.Spear => SpearId,
        EquipmentSlotType.Uniform => UniformId,
        EquipmentSlotType.Glasses => GlassesId,
        _ => throw new ArgumentOutOfRangeException(nameof(slot), slot, null),
    };

    /// <summary>The battle items of a fighter in this costume.</summary>
    public BattleItemsSet Worn(EquipmentSlotType weapon) => new(new(GetItem(weapon)), new(GlassesId), new(UniformId));
}
