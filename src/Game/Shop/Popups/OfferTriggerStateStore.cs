using System.Text;
using Farshot.Engine;
using Farshot.Engine.Storage;
using Farshot.Game.Core.Saving;
using Newtonsoft.Json;

namespace Farshot.Game.Shop.Popups;

/// <summary>Save data of automatic popups: how often each offer was shown, and the number of matches played at the last time.</summary>
public sealed class OfferTriggerStateStore : TypedSaveManager<OfferTriggerStateStore.Payload>, IInitialize
{
    private const string LegacyKey = "ShownPopUps"; // earlier versions saved only the ids of the shown offers

    private readonly DatabaseManager database;

    public OfferTriggerStateStore(DatabaseManager database) : base(database) => this.database = database;

    protected override string Key => "OfferTriggerState";
    protected override TypeNameHandling TypeNames => TypeNameHandling.Objects;

    /// <summary>Migrates the offers shown by an earlier version: they count as shown once.</summary>
    public void Initialize()
    {
        if (SaveData.LegacyMigrated) return;
        foreach (var id in database.Receive(LegacyKey, static bytes => SavedJson.ReadTexts(Encoding.UTF8.GetString(bytes))) ?? [])
            if (id.Length > 0) SaveData.States.TryAdd(id, new(1, 0));
        SaveData.LegacyMigrated = true;
        Save();
        Log.Info($"[{nameof(OfferPopupScheduler)}] Seeded {nameof(OfferTriggerStateStore)} from legacy {LegacyKey}.");
    }

    public OfferTriggerState Get(string offerId) => SaveData.States.GetValueOrDefault(offerId) ?? new(0, 0);

    public void RecordDisplay(string offerId, int gamesPlayedNow)
    {
        SaveData.States[offerId] = new(Get(offerId).DisplayCount + 1, gamesPlayedNow);
        Save();
    }

    public sealed record OfferTriggerState([property: JsonProperty("d")] int DisplayCount, [property: JsonProperty("l")] int LastTriggerGameCount);

    public sealed class Payload
    {
        [JsonProperty("m")] public bool LegacyMigrated { get; set; }
        [JsonProperty("s")] public Dictionary<string, OfferTriggerState> States { get; set => field = value ?? []; } = [];
    }
}
