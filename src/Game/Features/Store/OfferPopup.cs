using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.Core.Scheduling;
using Farshot.Game.Items.Rewards;
using Farshot.Game.Items.Views;
using Farshot.Game.Menu;
using Farshot.Game.Publisher;
using Farshot.Game.Shop;
using Farshot.Game.Shop.Providers;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Screens;

namespace Farshot.Game.Features.Store;

/// <summary>Popup with a single offer as a large card. It closes when the offer is bought or declined.</summary>
public sealed class OfferPopup : UiScreenBase
{
    private const int MostThings = 3;
    private const float SecondsToLook = 0.5f; // seconds in which clicks are ignored, since they were meant for what was there before

    [Inject] private readonly Assortment assortment = null!;
    [Inject] private readonly OfferPurchaseFlow purchases = null!;
    [Inject] private readonly RewardsHelper rewards = null!;
    [Inject] private readonly ItemCardDataProvider cards = null!;
    [Inject] private readonly OfferProviders providers = null!;
    [Inject] private readonly IAdvertisementsManager advertisements = null!;
    [Inject] private readonly IMainMenuTabManager tabs = null!;
    [Inject] private readonly GameStateManager states = null!;

    /// <summary>The player's last answer was to buy the offer, even if that failed.</summary>
    public bool IsConfirmed { get; private set; }

    /// <summary>The player wants to continue to the store.</summary>
    public bool IsStoreWanted { get; private set; }

    public static SceneObject Build() => new("Offer") { Components = { Placement.Fill(), new OfferPopup() } };

    /// <param name="leadsToStore">The player has opened the offer, and can continue to the store.</param>
    public async Task Present(OfferData offer, bool leadsToStore)
    {
        var contents = await Task.WhenAll(rewards.GetContents(offer.Reward).Take(MostThings).Select(cards.GetReward));
        if (IsDestroyed) return;
        var ware = assortment.Show(offer);
        var card = OfferPopupTemplate.Build(ware.Name, OfferLook.Of(offer), ware.Price, leadsToStore, assortment.GetStats(contents[0].ItemId), contents);
        Object.Children.Add(card);
        var view = card.Require<OfferPopupView>();
        view.YesButton.OnPointerClick += () => Buy(offer, view).Forget();
        view.NoButton.OnPointerClick += () =>
        {
            IsStoreWanted = leadsToStore;
            Reject();
        };
        if (view.CloseButton is { } close) close.OnPointerClick += Reject;
        if (ware.Until is { } end) view.Stage.Children.Add(OfferPopupTemplate.Clock(end));
        if (Gift is { } gift) AddGift(gift, view.Window);
        EnableLater(view).Forget();
    }

    private async Task EnableLater(OfferPopupView view)
    {
        view.YesButton.IsInteractable = false;
        view.CloseButton?.Object.Active = false;
        await Wait.Seconds(SecondsToLook, Clock.Unscaled, WhileAlive);
        view.YesButton.IsInteractable = true;
        view.CloseButton?.Object.Active = true;
    }

    private async Task Buy(OfferData offer, OfferPopupView view)
    {
        view.YesButton.IsInteractable = view.NoButton.IsInteractable = false;
        IsConfirmed = true;
        var isSold = await purchases.Sell(offer, new(Placements.OfferPreviewScreen), view.YesButton.Object);
        if (IsDestroyed) return;
        if (isSold) Close();
        else view.YesButton.IsInteractable = view.NoButton.IsInteractable = true;
    }

    private void Reject()
    {
        IsConfirmed = false;
        Close();
    }

    /// <summary>A gift of the store that the player can have for a video now. Chests are left out, since they open on a screen of their own.</summary>
    private OfferData? Gift => advertisements.IsRewardedAvailable
        ? new[] { providers.Gems, providers.Gift }.Select(static provider => provider.GetOfferData()).FirstOrDefault(static offer => offer is not null) : null;

    private void AddGift(OfferData gift, SceneObject window)
    {
        var (row, button) = OfferPopupTemplate.Gift(assortment.Show(gift));
        window.Children.Add(row);
        advertisements.HandleRvSourceShown(OfferPurchaseFlow.PlacementOf(gift, Placements.OfferPreviewScreen));
        button.OnPointerClick += () => Take().Forget();

        async Task Take()
        {
            if (await purchases.Sell(gift, new(Placements.OfferPreviewScreen), row)) row.Destroy();
        }
    }

    /// <summary>Closes when the player lacks a currency and is sent to another page for it, or to the lobby below.</summary>
    protected override void OnCreate()
    {
        tabs.OnTabChanged += Dispose;
        states.OnGameStateChanged += HandleStateChanged;
    }

    protected override void OnDestroy()
    {
        tabs.OnTabChanged -= Dispose;
        states.OnGameStateChanged -= HandleStateChanged;
        base.OnDestroy();
    }

    private void HandleStateChanged(GameState current, GameState last)
    {
        if (IsConfirmed && current is GameState.MainMenu) Dispose();
    }
}
