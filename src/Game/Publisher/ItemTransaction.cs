namespace Farshot.Game.Publisher;

/// <summary>Analytics record of a change in the inventory.</summary>
/// <param name="Units">The amount, without a sign.</param>
/// <param name="Balance">The new balance.</param>
public sealed record ItemTransaction(string Item, double Units, bool IsGain, double Balance, string Level, string Placement, string SubPlacement,
    IReadOnlyDictionary<string, object> Context)
{
    public string ItemType => Item switch
    {
        Core.Constants.Currencies.Money => "soft_currency",
        Core.Constants.Currencies.Gems => "hard_currency",
        _ => "other",
    };
}
