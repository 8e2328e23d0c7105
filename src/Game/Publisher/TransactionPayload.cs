namespace Farshot.Game.Publisher;

/// <summary>Analytics context of a change in the inventory. Created by the code that gives or takes; read by the listeners to the change.</summary>
public sealed record TransactionPayload
{
    public TransactionPayload() { }

    /// <param name="placement">One of <see cref="Placements"/>.</param>
    public TransactionPayload(string placement, string subPlacement = "") => (Placement, SubPlacement) = (placement, subPlacement);

    public static TransactionPayload Default => new(Placements.Undefined);
    public static TransactionPayload Cheats => new(Placements.Cheats);

    public string? Placement { get; set; }

    /// <summary>A finer label inside the placement; one of <see cref="SubPlacements"/>.</summary>
    public string SubPlacement { get; set; } = "";

    /// <summary>The chest that contained the items.</summary>
    public string LootboxId { get; set; } = "";

    /// <summary>The stage of a ranked match; one of <see cref="RankedContexts"/>.</summary>
    public string RankedContext { get; set; } = "";

    /// <summary>The action in the armory; one of <see cref="ArmoryContexts"/>.</summary>
    public string ArmoryContext { get; set; } = "";

    // The equipment card that was changed.
    public string WeaponRarity { get; set; } = "";
    public string WeaponType { get; set; } = "";
    public string WeaponName { get; set; } = "";

    /// <summary>Excludes changes made by testing tools.</summary>
    public bool SuppressAnalytics { get; set; }

    public void ResetWeaponData() => WeaponName = WeaponType = WeaponRarity = "";
}
