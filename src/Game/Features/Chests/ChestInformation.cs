using Farshot.Game.Core;
using Farshot.Game.Items;
using Farshot.Game.Items.Chests;
using Farshot.Game.Items.Rewards;
using Farshot.Game.UI.Screens;

namespace Farshot.Game.Features.Chests;

/// <summary>Reads the odds of a chest from the same table from which its contents are drawn.</summary>
public sealed class ChestInformation(CasesManager chests, RewardsManager rewards, ItemsManager items, UIService uiService) : IChestInformation
{
    public void Show(string chestId)
    {
        if (chests.GetCaseConfig(chestId) is not { } chest || OddsOf(chestId) is not { Count: > 0 } odds
            || uiService.TryGetScreen<ChestInfoPopup>() is not null) return;
        var popup = uiService.CreateScreen<ChestInfoPopup>(nameof(ChestInfoPopup));
        popup.Initialize(chest.Name, chest.Picture, chests.GetCardsAmount(chestId), guaranteed: 0, odds);
        uiService.ShowScreen(popup, UILayer.FrontPopup);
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
