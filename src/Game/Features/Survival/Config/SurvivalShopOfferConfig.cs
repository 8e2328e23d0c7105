using Farshot.Game.Config.Remote;
using Newtonsoft.Json;

namespace Farshot.Game.Features.Survival.Config;

/// <summary>Served settings of the rotating offers in the shop.</summary>
public sealed record SurvivalShopOfferConfig
{
    private const float Day = 1440;
    private const string DailyOffer = "Survival.Shop.DailyOffer";

    public IReadOnlyList<SurvivalShopOfferSetup> Setups { get; init; } =
    [
        new("aee4a174-674d-4d79-91dd-a277de888d63", Day, DailyOffer, 150),
        new("ca87f4ac-53a8-4d69-933a-a58d5eeccd8a", Day, DailyOffer, 300),
        new("3519395b-d499-451c-a333-6d348aa7f1a6", Day, DailyOffer, 500),
    ];
}

/// <param name="Time">Duration of the offer, in minutes.</param>
/// <param name="LocalizationName">Localization key of its title.</param>
[JsonObject(ItemRequired = Required.Always)]
public sealed record SurvivalShopOfferSetup(string OfferId, float Time, string LocalizationName, int EnergyAmount);

public sealed class SurvivalShopOfferConfigStorage : RemoteConfigsStorage<SurvivalShopOfferConfig>
{
    protected override string FallbackConfig => "{}";
}
