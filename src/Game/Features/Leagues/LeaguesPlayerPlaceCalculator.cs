using Farshot.Game.Items.Inventory;

namespace Farshot.Game.Features.Leagues;

/// <summary>Calculates the player's place in the league.</summary>
public sealed class LeaguesPlayerPlaceCalculator(LeagueSaveDataManager saves, InventoryManager inventory)
{
    /// <summary>Counted from 0, including points whose animation was not shown yet.</summary>
    public int GetPlayerPlace() => GetPlaceWith(inventory.LeaguesPointsWallet.Balance);

    /// <summary>The place with a given number of points. The player is ahead of bots with equal points.</summary>
    public int GetPlaceWith(long points) => saves.SaveData.BotsMembers?.Count(bot => bot.ExpPoints > points) ?? 0;
}
