namespace Farshot.Game.Publisher;

/// <summary>A change of what the player owns, as it is reported.</summary>
/// <param name="Units">How much, without a sign.</param>
/// <param name="Balance">What he has now.</param>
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
