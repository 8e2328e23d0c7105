using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.Items;
using Farshot.Game.Items.Rewards;
using Farshot.Game.Menu;
using Farshot.Game.Publisher;
using Farshot.Game.Shop;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Icons;
using Farshot.Game.UI.Screens;

namespace Farshot.Game.Features.Store;

/// <summary>An offer that comes by itself. It goes when it is bought, or when the player wants it later.</summary>
public sealed class OfferPopup : UiScreenBase
{
    private const int MostThings = 3;

    [Inject] private readonly Assortment assortment = null!;
    [Inject] private readonly Cashier cashier = null!;
    [Inject] private readonly ItemsManager items = null!;
    [Inject] private readonly IMainMenuTabManager tabs = null!;

    /// <summary>The player has bought it here.</summary>
    public bool IsSold { get; private set; }

    public static SceneObject Build() => new("Offer") { Components = { Placement.Fill(), new OfferPopup() } };

    public async Task Present(OfferData offer)
    {
        var contents = await Task.WhenAll(offer.Rewards.Take(MostThings).Select(Describe));
        if (IsDestroyed) return;
        var ware = assortment.Show(offer);
        var window = OfferPopupTemplate.Build(ware.Name, offer.Kind is NoAdsOfferTypeAttribute ? "Offer.NoAdsText" : "Offer.Text", ware.Price, contents);
        Object.Children.Add(window);
        var (yes, no) = (Find("Yes"), Find("No"));
        no.OnPointerClick += Close;
        yes.OnPointerClick += () => Buy().Forget();

        Button Find(string name) => window.GetAllInTree<Button>().First(button => button.Object.Name == name);

        async Task Buy()
        {
            yes.IsInteractable = no.IsInteractable = false;
            IsSold = await cashier.Sell(offer, new(Placements.OfferPreviewScreen), yes.Object);
            if (IsDestroyed) return;
            if (IsSold) Close();
            else yes.IsInteractable = no.IsInteractable = true;
        }
    }

    /// <summary>Who was short of something and has gone where there is more is not kept from it.</summary>
    protected override void OnCreate() => tabs.OnTabChanged += Dispose;

    protected override void OnDestroy()
    {
        tabs.OnTabChanged -= Dispose;
        base.OnDestroy();
    }

    private async Task<OfferPopupTemplate.Content> Describe(IReward reward)
    {
        var (id, amount) = reward switch
        {
            ItemReward item => (item.ItemId, item.Amount),
            CaseReward chest => (chest.CaseId, 1),
            CasesGroupReward chests => (chests.CaseId, chests.Amount),
            _ => ("", 1),
        };
        var item2 = items.GetItem(id);
        var picture = IconTable.Find(id) ?? (await items.GetItemWithAssetsAsync(id))?.Picture ?? ChestIcons.GoldChest;
        return new(picture, amount > 1 ? $"{amount:N0}" : item2 is null ? "" : $"Item.{id}", item2?.Rarity ?? Core.RarityType.Uncommon);
    }
}
