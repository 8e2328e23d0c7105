using Farshot.Engine;
using Farshot.Game.App.Ads;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core;
using Farshot.Game.Core.Scheduling;
using Farshot.Game.Core.Time;

namespace Farshot.Game.Shop.Popups;

/// <summary>
/// Scheduler of automatic offer popups; runs at each arrival in the lobby. Due offers wait in one queue per category. The queues are
/// served in turns up to a maximum number of popups. An offer that was not shown stays in its queue.
/// </summary>
public sealed class OfferPopupScheduler(
    OfferPopupSchedulerState state,
    OfferTriggerStateStore history,
    OfferRestrictions restrictions,
    OffersConfig offers,
    IReadOnlyList<IOfferPopupSource> sources,
    IOfferPresenter presenter,
    SchedulerSystem scheduler,
    IGameplayManager games,
    InterstitialPacing pacing,
    RemoteConfigsManager configs,
    TimeService time)
{
    private const string JobId = "OffersScheduler";

    private bool isRunning;
    private LobbyEntryType? next;
    private int shown; // an offer that waited until the player had returned from a duel counts for this arrival

    /// <summary>Handles one arrival at a time. Of those that happen meanwhile only the latest is handled afterwards.</summary>
    public async Task RunOnLobbyArrival(LobbyEntryType entryType)
    {
        next = entryType;
        if (isRunning) return;
        isRunning = true;
        shown = 0;
        try
        {
            while (next is { } arrival)
            {
                next = null;
                if ((arrival & EntryPermissionMask.Counting) == 0) Log.Info($"[OfferPopupScheduler] arrival skipped (entryType={arrival})");
                else await Serve(new(arrival, configs.Get<PopUpOffersRemoteConfig>()));
            }
        }
        finally { isRunning = false; }
    }

    private async Task Serve(EntryContext arrival)
    {
        Log.Info(Summarize(arrival));
        Enqueue(arrival);
        await ShowInTurns(arrival);
        state.Save();
    }

    private void Enqueue(EntryContext arrival)
    {
        var now = new DateTimeOffset(time.CurrentUtcTime).ToUnixTimeMilliseconds();
        foreach (var entry in sources.SelectMany(source => source.EnqueueOnLobbyArrival(arrival)))
        {
            if (state.IsQueued(entry.OfferId, entry.Category)) continue;
            state.QueueOf(entry.Category).Add(entry with { EnqueuedAtUnixMs = now });
            Log.Info($"[OfferPopupScheduler] queued {entry.Category}:{entry.OfferId}@{entry.Threshold}");
        }
        state.Save();
    }

    /// <summary>Shows one offer of each queue after the other, until a whole round has shown none or the maximum is reached.</summary>
    private async Task ShowInTurns(EntryContext arrival)
    {
        var categories = arrival.Config.PriorityOrder.Where(category => (arrival.Config.GetPermissions(category) & arrival.EntryType) != 0).ToList();
        HashSet<QueueEntry> deferred = [];
        int before;
        do
        {
            before = shown;
            foreach (var category in categories)
            {
                if (shown >= arrival.Config.ClampedDisplayCap) return;
                if (TakeNext(category, arrival, deferred) is not { } entry) continue;
                if (await Show(entry, arrival)) shown++;
                else deferred.Add(entry);
            }
        }
        while (shown > before);
    }

    /// <summary>The first offer of a queue that may be shown. It stays in the queue until it was shown.</summary>
    private QueueEntry? TakeNext(Category category, in EntryContext arrival, HashSet<QueueEntry> deferred)
    {
        foreach (var entry in state.QueueOf(category).ToArray())
        {
            if (deferred.Contains(entry)) continue;
            var (result, reason) = restrictions.Evaluate(entry, arrival);
            if (result is RestrictionResult.Pass) return entry;
            Log.Info($"[OfferPopupScheduler] {(result is RestrictionResult.Drop ? "dropped" : "deferred")} {category}:{entry.OfferId} reason={reason}");
            if (result is RestrictionResult.Drop) state.QueueOf(category).Remove(entry);
            else deferred.Add(entry);
        }
        return null;
    }

    private async Task<bool> Show(QueueEntry entry, EntryContext arrival)
    {
        var isSeen = false;
        var offer = offers.GetOfferByID(entry.OfferId)!;
        var order = offer.IsPreviewed ? ScheduleOrder.NormalPriority : ScheduleOrder.HighPriority;
        await scheduler.Schedule(JobId, order, async () =>
        {
            // the player may have bought it while it waited
            isSeen = restrictions.Evaluate(entry, arrival).Result is RestrictionResult.Pass && await presenter.Show(offer);
        }, offer.ShownIn).WaitUntilCompleted();
        if (!isSeen) return false;
        history.RecordDisplay(entry.OfferId, games.GlobalGamesPlayed);
        state.QueueOf(entry.Category).Remove(entry);
        var (count, lastGames) = history.Get(entry.OfferId);
        Log.Info($"[OfferPopupScheduler] displayed {entry.Category}:{entry.OfferId} (count={count} lastGames={lastGames})");
        return true;
    }

    private string Summarize(in EntryContext arrival)
    {
        var queues = from category in Enum.GetValues<Category>()
                     let queue = state.QueueOf(category)
                     where queue.Count > 0
                     select $"{category}=[{string.Join('|', queue.Select(static entry => $"{entry.OfferId}@{entry.Threshold}"))}]";
        return $"[OfferPopupScheduler] arrival entryType={arrival.EntryType} gamesWon={games.GlobalGamesWon} gamesPlayed={games.GlobalGamesPlayed} "
            + $"adsShown={pacing.GlobalShownInterstitialCount} cap={arrival.Config.ClampedDisplayCap} "
            + $"queues={string.Join(", ", queues.DefaultIfEmpty("<empty>"))}";
    }
}
