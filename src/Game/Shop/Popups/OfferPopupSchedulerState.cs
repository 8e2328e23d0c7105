using Farshot.Game.Core.Saving;
using Newtonsoft.Json;

namespace Farshot.Game.Shop.Popups;

/// <summary>Save data of the waiting offers, and of the milestones that have already triggered.</summary>
public sealed class OfferPopupSchedulerState(DatabaseManager database) : TypedSaveManager<OfferPopupSchedulerState.Record>(database)
{
    protected override string Key => "OfferPopupScheduler";
    protected override TypeNameHandling TypeNames => TypeNameHandling.Objects;

    public List<QueueEntry> QueueOf(Category category)
    {
        if (!SaveData.Queues.TryGetValue(category, out var queue)) SaveData.Queues.Add(category, queue = []);
        return queue;
    }

    public bool IsQueued(string offerId, Category category) => QueueOf(category).Exists(entry => entry.OfferId == offerId);

    /// <summary>Returns true only the first time for each milestone.</summary>
    public bool TryFire(Category category, string offerId, int threshold)
    {
        if (!SaveData.FiredPairs.TryGetValue(category, out var fired)) SaveData.FiredPairs.Add(category, fired = []);
        return fired.Add($"{offerId}|{threshold}");
    }

    public sealed class Record
    {
        [JsonProperty("f")] public Dictionary<Category, HashSet<string>> FiredPairs { get; set => field = value ?? []; } = [];
        [JsonProperty("q")] public Dictionary<Category, List<QueueEntry>> Queues { get; set => field = value ?? []; } = [];
    }
}
