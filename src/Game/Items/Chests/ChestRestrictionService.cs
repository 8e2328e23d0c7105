using Farshot.Engine;
using Farshot.Game.App.AgeGate;
using Farshot.Game.Config.Remote;
using Farshot.Game.Items.Economy;

namespace Farshot.Game.Items.Chests;

/// <summary>
/// Age and region restriction of chest sales: served settings can forbid them for all players, and in Brazil they are not sold
/// to minors.
/// </summary>
public interface IChestRestrictionService
{
    bool CanPurchaseWithHardCurrency();
}

public sealed class ChestRestrictionService(RemoteConfigsManager configs, AgeRangeRequester ages, AgeRangeEventTracker tracker)
    : IChestRestrictionService, IStart
{
    private bool isMinor;

    public void Start()
    {
        if (ages.IsCountryBrazil()) AskForAge().Forget();
    }

    public bool CanPurchaseWithHardCurrency() => !isMinor && !configs.Get<NewEconomyOffersRemoteConfig>().IsHardCurrencyChestProhibited;

    private async Task AskForAge()
    {
        isMinor = true; // until the player's age is confirmed
        var answer = await ages.RequestAgeRange18();
        isMinor = !answer.IsSuccess || !answer.AgeRange.LowerBoundExistsAndIsAboveOrEqualAge(AgeRangeRequester.Adult);
        if (isMinor) tracker.TrackFeatureDeactivated("lootboxes", "age_range_under_18", "lootboxes");
    }
}
