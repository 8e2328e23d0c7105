using Farshot.Game.Core;
using Farshot.Game.Core.Formulas;
using Farshot.Game.Items;
using Farshot.Game.Items.Chests;
using Farshot.Game.Items.Rewards;
using Farshot.Game.UI.Screens;

namespace Farshot.Game.Features.Chests;

/// <summary>Reads the odds of a chest from the same table from which its contents are drawn.</summary>
public sealed class ChestInformation(CasesManager chests, RewardsManager rewards, ItemsManager items, FormulaCalculator formulas, UIService uiService)
    : IChestInformation
{
    public void Show(string chestId)
    {
        if (chests.GetCaseConfig(chestId) is not { } chest || OddsOf(chestId) is not { Count: > 0 } odds
            || uiService.TryGetScreen<ChestInfoPopup>() is not null) return;
        var popup = uiService.CreateScreen<ChestInfoPopup>(nameof(ChestInfoPopup));
        popup.Initialize(chest.Name, chest.Picture, chests.GetCardsAmount(chestId), MoneyOf(chestId), odds);
        uiService.ShowScreen(popup, UILayer.FrontPopup);
    }

    /// <summary>The least and the most money that it can hold, at the player's level; nothing for a chest without money.</summary>
    private string MoneyOf(string chestId)
    {
        List<double> amounts = [.. from entry in chests.GetRemoteChestData(chestId) ?? []
                                   from part in entry.Value
                                   from kind in part.TypeWeights
                                   where kind.Key is InventoryType.Money
                                   select Math.Round(formulas.GetPayment(kind.Value.Value))];
        if (amounts.Count == 0) return "";
        var (least, most) = (amounts.Min(), amounts.Max());
        return least == most ? $"{most:N0}" : $"{least:N0} – {most:N0}";
    }

    private IReadOnlyList<ChestInfoPopup.Odds> OddsOf(string chestId)
    {
        if (chests.GetRemoteChestData(chestId) is not [{ Value: [{ TypeWeights: var kinds }, ..] }, ..]) return [];
        var total = kinds.Sum(static kind => (double)kind.Value.Key);
        return
        [
            .. from kind in kinds
               let pool = rewards.GetActiveItemIds(kind.Key).Select(items.GetItemId).OfType<string>().ToList()
               where pool.Count > 0 && kind.Value.Key > 0
               select new ChestInfoPopup.Odds(Constants.Rarity.ToRarityType(Constants.Rarity.ToRarityId(kind.Key)),
                   (int)Math.Round(100 * kind.Value.Key / total), pool),
        ];
    }
}
