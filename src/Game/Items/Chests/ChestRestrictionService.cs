using Farshot.Engine;
using Farshot.Game.App.AgeGate;
using Farshot.Game.Config.Remote;
using Farshot.Game.Items.Economy;

namespace Farshot.Game.Items.Chests;

/// <summary>
/// Age and region restriction of chest sales: served settings can forbid them for all players, and in Brazil they are not sold
/// to minors. A player whose age could not be requested counts as an adult.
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
        var answer = await ages.RequestAgeRange18();
        if (!answer.IsSuccess)
        {
            Log.Error($"[ChestRestrictionService] {answer.ErrorCode} {answer.ErrorMessage}");
            return;
        }
        isMinor = !answer.AgeRange.LowerBoundExistsAndIsAboveOrEqualAge(AgeRangeRequester.Adult);
        if (!isMinor) return;
        Log.Warning("[ChestRestrictionService] Restricting chests.");
        tracker.TrackFeatureDeactivated("lootboxes", "age_range_under_18", "lootboxes");
    }
}
