using Farshot.Game.Core;

namespace Farshot.Game.Items.Rewards;

/// <summary>So many of one item, or of a currency.</summary>
/// <param name="IsRestorable">It may be given once more, to make up for a grant that was lost.</param>
public sealed record ItemReward(string ItemId, int Amount, bool IsRestorable = false)
{
    /// <summary>What is paid where a table should name a reward and does not.</summary>
    public static readonly ItemReward StubReward = new(Constants.Currencies.Money, 1000);
}
