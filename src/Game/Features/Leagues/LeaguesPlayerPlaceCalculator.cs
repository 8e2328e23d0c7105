using Farshot.Game.Items.Inventory;

namespace Farshot.Game.Features.Leagues;

/// <summary>Tells the player's place in his league.</summary>
public sealed class LeaguesPlayerPlaceCalculator(LeagueSaveDataManager saves, InventoryManager inventory)
{
    /// <summary>Counted from 0, by all his points.</summary>
    public int GetPlayerPlace() => GetPlaceWith(inventory.LeaguesPointsWallet.Balance);

    /// <summary>The place that he has with so many points: before everybody who has as many.</summary>
    public int GetPlaceWith(long points) => saves.SaveData.BotsMembers?.Count(bot => bot.ExpPoints > points) ?? 0;
}
