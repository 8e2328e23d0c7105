using Farshot.Game.Core.Saving;
using Farshot.Game.Items.Rewards;

namespace Farshot.Game.Shop;

/// <summary>Save data of random rewards that offers have shown but not yet given, by offer, so that a restart does not draw others.</summary>
public sealed class DrawnOffers(DatabaseManager database) : TypedSaveManager<Dictionary<string, DrawnOffers.Draw>>(database)
{
    protected override string Key => "DrawnOffers";

    /// <param name="Level">The player's level at that time; on another one the rewards are drawn anew.</param>
    public sealed record Draw(int Level, IReadOnlyList<ItemReward> Rewards);
}
