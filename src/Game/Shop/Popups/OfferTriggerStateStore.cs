using Farshot.Game.Core.Saving;
using Newtonsoft.Json;

namespace Farshot.Game.Shop.Popups;

/// <summary>How often each offer has come by itself, and how many matches had been played then.</summary>
public sealed class OfferTriggerStateStore(DatabaseManager database) : TypedSaveManager<OfferTriggerStateStore.Payload>(database)
{
    protected override string Key => "OfferTriggerState";

    public OfferTriggerState Get(string offerId) => SaveData.States.GetValueOrDefault(offerId) ?? new(0, 0);

    public void RecordDisplay(string offerId, int gamesPlayedNow)
    {
        SaveData.States[offerId] = new(Get(offerId).DisplayCount + 1, gamesPlayedNow);
        Save();
    }

    public sealed record OfferTriggerState([property: JsonProperty("d")] int DisplayCount, [property: JsonProperty("l")] int LastTriggerGameCount);

    public sealed class Payload
    {
        [JsonProperty("s")] public Dictionary<string, OfferTriggerState> States { get; set => field = value ?? []; } = [];
    }
}
