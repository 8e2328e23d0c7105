/*
 * Lists the offers of the config, each in a foldout with its price, reward, trigger and display
 * history, below buttons that work on the popup queues. Describe writes finished strings, so the
 * labels show the state at the time of setup and don't follow later changes. FindTrigger decides
 * which condition is shown and whether an offer gets a button for its popup. That popup goes
 * through the scheduler rather than being opened directly.
 */
using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core.Scheduling;
using Farshot.Game.Core.Texts;
using Farshot.Game.Debugging.Cheats;
using Farshot.Game.Items.Economy;
using Farshot.Game.Shop;
using Farshot.Game.Shop.Popups;
using Farshot.Game.Shop.Prices;

namespace Farshot.Game.Debugging;

/// <summary>Debug page of offers: shows their prices, rewards and automatic triggers, and the queues of their popups.</summary>
public sealed class OfferDebugger(
    OffersConfig config, OffersManager offers, Localization texts, RemoteConfigsManager configs, RewardLabels rewards,
    PostRankedNoAdsSource cups, OfferPopupSchedulerState queues, OfferTriggerStateStore history, IOfferPresenter presenter, SchedulerSystem scheduler,
        DebuggerCanvas panel) : CustomDebugger
{
    public override string GetTitle() => "Offers";
    public override int GetOrderIndex() => DebuggerOrdering.Offer;
    public override Picture CreateSprite() => DebugIcons.Offers;

    /// <summary>
    /// Asks for the config at each use instead of keeping it in a field.
    /// </summary>
    private PopUpOffersRemoteConfig PopUps => configs.Get<PopUpOffersRemoteConfig>();

    public override void SetupScreen(Screen screen)
    {
        screen.Button("Sim Ranked: enqueue NoAds Extra", () =>
        {
            // Without an offer in this list nothing is queued, and the missing log line tells so.
            if (config.GetOffers(OfferLists.NoAdsAfterCups).Count == 0) return;
            cups.NotifyRankedMatchEnded(0); // the first cup triggers the first offer
            Log.Info("[OfferDebugger] Set NoAdsOfferExtra as pending PostRankedNoAds entry.");
        });
        screen.Button("Dump Scheduler Queues", () =>
        {
            // Writes one line for each category, with entries as id@threshold, for example
            // "count=2: a@3, b@10".
            foreach (var (category, queue) in queues.SaveData.Queues)
                Log.Info($"[OfferDebugger] Queue {category} count={queue.Count}: "
                    + string.Join(", ", queue.Select(static entry => $"{entry.OfferId}@{entry.Threshold}")));
        });
        screen.Button("Clear Scheduler Queues", () =>
        {
            // Empties the queues in place and keeps their categories, so a dump right afterwards
            // lists the same categories with count=0.
            foreach (var queue in queues.SaveData.Queues.Values) queue.Clear();
            Log.Info("[OfferDebugger] Cleared scheduler queues.");
        });
        foreach (var offer in config.Offers) Describe(screen, offer);
    }

    private void Describe(Screen screen, OfferData offer)
    {
        var (trigger, retrigger) = (FindTrigger(offer), EffectiveRetrigger.Of(offer, PopUps));
        // An offer without a name is headed by its id, as there is nothing to translate.
        screen.OpenFoldout(offer.Name.Length > 0 ? $"{texts.GetTranslation(offer.Name)} ({offer.Price})" : offer.Id, opened: false);
        screen.Label($"UniqueId: {offer.Id}");
        screen.Label($"OfferType: {offer.Kind?.GetType().Name ?? "<none>"}");
        screen.Label($"Type: {offer.Type}");
        screen.Label($"Price: {FormatPrice(offer)}");
        screen.Label($"NewEconomyReward: {DescribeEconomy(offer)}");
        screen.Label($"Purchased: {offers.GetOfferExecution(offer)}");
        screen.Label($"Trigger: {trigger ?? "not popup-scheduled (shop/UI/RV)"}");
        screen.Label($"Retrigger: active={retrigger.IsCapped} cap={retrigger.Count} threshold={retrigger.Threshold}");
        screen.Label($"State: displayCount={history.Get(offer.Id).DisplayCount} lastGames={history.Get(offer.Id).LastTriggerGameCount}");
        screen.Button("Force-record display", () =>
        {
            // Changes the history only and shows no popup. The State label above keeps its old
            // numbers until the screen is set up again.
            history.RecordDisplay(offer.Id, 0);
            Log.Info($"[OfferDebugger] Force-recorded display for {offer.Id}.");
        });
        // Offers without an automatic trigger, such as those sold only in the shop, get no button
        // for a popup.
        if (trigger is not null) screen.Button("Show Popup", () => Show(offer));
        screen.Label("Rewards:");
        rewards.Draw(screen, offer.Reward);
        screen.CloseFoldout();
    }

    private void Show(OfferData offer)
    {
        // Closes the debug panel first, so that it doesn't cover the popup. The id in the name of
        // the task keeps requests for different offers apart.
        panel.TryClose();
        scheduler.ScheduleUnique($"Debug_{offer.Id}", ScheduleOrder.HighPriority, () => presenter.Show(offer), GameState.Popup);
    }

    /// <summary>The condition that shows the offer automatically; null if there is none.</summary>
    private string? FindTrigger(OfferData offer)
    {
        // The first condition that applies wins, so an offer with thresholds for both
        // interstitials and wins shows only the interstitials. A condition that doesn't apply
        // gives null, which passes the search on to the next.
        return Milestones("Global interstitials shown", PopUps.GlobalAdsShownThresholds)
            ?? Milestones("Global wins", PopUps.GlobalWinThresholds)
            ?? (PopUps.InitialOfferIds.Contains(offer.Id) ? $"Initial popup (after {PopUps.WinsToShowInitialPopUp} global games played)" : null)
            ?? (config.GetOffers(OfferLists.NoAdsAfterCups).Contains(offer) ? "Post-Ranked match-end (alternation)" : null);

        string? Milestones(string progress, IEnumerable<PopUpOffersRemoteConfig.MilestoneEntry> all)
        {
            // An offer can have several milestones; they are listed in ascending order, so wins of
            // 20 and 5 read "Global wins reaches 5, 20".
            List<int> own = [.. all.Where(milestone => milestone.OfferId == offer.Id).Select(static milestone => milestone.Threshold).Order()];
            return own.Count == 0 ? null : $"{progress} reaches {string.Join(", ", own)}";
        }
    }

    private string DescribeEconomy(OfferData offer)
    {
        if (offer.Economy.Length == 0) return "<none>";
        // One setting with a reward is enough to count as resolved. An id without any settings
        // counts as missing, because Any is false for an empty sequence.
        var isResolved = configs.Get<NewEconomyOffersRemoteConfig>().GetSettings(offer.Economy).Any(static settings => settings.Reward is not null);
        return $"{offer.Economy} ({(isResolved ? "resolved" : "missing, falls back to DP reward")})";
    }

    /// <summary>
    /// The kind is tested before the price, so an offer paid by watching an ad reads "Watch RV"
    /// whatever its price, even null. An item price shows its id and amount, other prices only the
    /// name of their type.
    /// </summary>
    private static string FormatPrice(OfferData offer) => offer.Price switch
    {
        _ when offer.Kind is AdsOfferTypeAttribute => "Watch RV",
        null => "Free",
        ItemPrice price => $"{price.ItemDataId} x{price.Amount}",
        var other => other.GetType().Name,
    };
}
