using System.Globalization;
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

    /// <summary>From the least to the most that it can be, at the player's level.</summary>
    private string MoneyOf(string chestId)
    {
        var amounts = from entry in chests.GetRemoteChestData(chestId) ?? []
                      from part in entry.Value
                      from kind in part.TypeWeights
                      where kind.Key is InventoryType.Money
                      select Math.Round(formulas.GetPayment(kind.Value.Value));
        return string.Create(CultureInfo.InvariantCulture, $"{amounts.DefaultIfEmpty().Min():N0} – {amounts.DefaultIfEmpty().Max():N0}");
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
