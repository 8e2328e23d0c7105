using Farshot.Engine;
using Farshot.Game.Core;
using Farshot.Game.Core.Texts;
using Farshot.Game.Events;
using Farshot.Game.Features.Survival.Config;
using Farshot.Game.Items.Rewards;
using Farshot.Game.Publisher;
using Farshot.Game.Shop;
using Farshot.Game.Shop.Prices;
using Farshot.Game.UI.Kit;

namespace Farshot.Game.Features.Survival.Screens;

/// <summary>Controller of the popup with energy offers.</summary>
public sealed class SurvivalEnergyOffers : Component
{
    private static readonly string[] Offers = ["energy-a", "energy-b", "energy-c"]; // the price of each card; the settings say what is in it

    [Inject] private readonly SurvivalConfigsProvider configs = null!;
    [Inject] private readonly SurvivalEnergyManager energy = null!;
    [Inject] private readonly SurvivalEnergySeller seller = null!;
    [Inject] private readonly OffersConfig catalogue = null!;
    [Inject] private readonly SurvivalReports reports = null!;
    [Inject] private readonly Localization texts = null!;

    private EnergyOffersScreen View => Object.Require<EnergyOffersScreen>();

    protected override void OnCreate()
    {
        for (var i = 0; i < View.Packs.Count; i++)
        {
            var (pack, setup) = (View.Packs[i], configs.Energy.PackInfos.ElementAtOrDefault(i));
            var sold = setup is null ? null : catalogue.GetOfferByID(Offers[i]);
            pack.Card.Active = sold is not null;
            if (sold?.Price is not ItemPrice price) continue;
            OfferData offer = new(sold.Id, sold.Price, new ItemReward(Constants.Currencies.SurvivalEnergy, setup!.PackEnergyValue));
            pack.Show(setup.PackEnergyValue, setup.PackEnergyValue / Math.Max(1, energy.EntryCost), $"{price.Amount}");
            pack.Price.Require<Button>().OnPointerClick += () => seller.Sell(offer, new(Placements.SurvivalShop, setup.PackId)).Forget();
        }
        View.Gift.Button.OnPointerClick += () => seller.TakeGift().Forget();
        Object.Add(new EverySecond(() => View.Gift.Show(configs.Energy.RvAmount, seller.TimeToGift is { } left ? texts.FormatTimespan(left) : null)));
    }

    protected override void OnDisable() => reports.Send("en_popup_close");
}
