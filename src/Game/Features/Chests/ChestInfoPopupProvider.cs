using Farshot.Game.Core;
using Farshot.Game.Core.Formulas;
using Farshot.Game.Items.Chests;
using Farshot.Game.Items.Rewards.Tables;
using Farshot.Game.UI.Screens;

namespace Farshot.Game.Features.Chests;

/// <summary>Opens the popup with the odds and the guarantee of a chest.</summary>
public sealed class ChestInfoPopupProvider(
    CasesManager chests, ChestOdds odds, ChestGuarantee guarantee, RewardRoller roller, FormulaCalculator formulas, UIService uiService) : IChestInformation
{
    public void Show(string chestId)
    {
        ChestInfoPopup.Odds[] rows =
        [
            .. odds.GetOdds(chestId).Select(static row => new ChestInfoPopup.Odds(row.Rarity, (int)Math.Round(100 * row.Share, 3), row.Items, row.IsEven)),
        ];
        if (rows.Length == 0 || chests.GetCaseConfig(chestId) is not { } chest || uiService.TryGetScreen<ChestInfoPopup>() is not null) return;
        var popup = uiService.CreateScreen<ChestInfoPopup>(nameof(ChestInfoPopup));
        popup.Initialize(chest.Name, chest.Picture, odds.CountCards(chestId), MoneyOf(chestId), rows, guarantee.GetChestsLeft(chestId));
        uiService.ShowScreen(popup, UILayer.Overlay); // also above an offer
    }

    /// <summary>The range of money in the chest at the player's level; empty for a chest without money.</summary>
    private string MoneyOf(string chestId)
    {
        List<double> amounts = [.. from part in roller.GetParts(chests.GetRemoteChestData(chestId))
                                   from kind in part.TypeWeights
                                   where kind.Key is InventoryType.Money
                                   select Math.Round(formulas.GetPayment(kind.Value.Value))];
        if (amounts.Count == 0) return "";
        var (least, most) = (amounts.Min(), amounts.Max());
        return least == most ? $"{most:N0}" : $"{least:N0} – {most:N0}";
    }
}
