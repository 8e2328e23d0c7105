using Farshot.Engine.Canvas;
using Farshot.Game.Core.Texts;
using Farshot.Game.Items.Rewards;
using Farshot.Game.Shop;
using Farshot.Game.Shop.Prices;
using Farshot.Game.Shop.Providers;
using Farshot.Game.UI.Kit.Icons;

namespace Farshot.Game.Debugging;

/// <summary>Shows what every offer costs and gives, and lets those that rest be taken again.</summary>
public sealed class OfferDebugger(OffersConfig config, IOffersManager offers, OfferProviders providers, Localization texts) : CustomDebugger
{
    public override bool ReSetupScreenOnShown => true;

    public override string GetTitle() => "Offers";
    public override int GetOrderIndex() => DebuggerOrdering.Offer;
    public override Picture CreateSprite() => PlaceIcons.Gift;

    public override void SetupScreen(Screen screen)
    {
        screen.Button("All gifts are there again", () =>
        {
            foreach (var gift in providers.Gifts) gift.ResetCooldown();
            screen.RefreshWidgets();
        });
        foreach (var gift in providers.Gifts) screen.Label(gift.Offer.Id, () => !gift.IsOffered ? "switched off" : gift.IsResting ? "rests" : "is there");
        foreach (var offer in config.Offers) Describe(screen, offer);
    }

    private void Describe(Screen screen, OfferData offer)
    {
        screen.OpenFoldout(offer.Name.Length > 0 ? $"{texts.GetTranslation(offer.Name)} ({offer.Price})" : offer.Id, opened: false);
        screen.Label("Id", offer.Id);
        screen.Label("Kind", offer.Kind?.GetType().Name ?? "none");
        screen.Label("Price", offer.Price switch
        {
            _ when offer.Kind is AdsOfferTypeAttribute => "a video",
            ItemPrice price => $"{price.Amount} {price.ItemDataId}",
            _ => "free",
        });
        foreach (var reward in offer.Rewards) screen.Label("Gives", reward is ItemReward item ? $"{item.Amount} {item.ItemId}" : $"{reward}");
        if (offer.Type is OfferType.NonConsumable)
        {
            screen.Label("Taken", () => $"{offers.GetOfferExecution(offer)}");
            screen.Button("Can be taken again", () =>
            {
                offers.ResetOfferExecution(offer.Id);
                screen.RefreshWidgets();
            });
        }
        screen.CloseFoldout();
    }
}
