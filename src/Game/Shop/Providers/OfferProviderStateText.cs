using System.Globalization;
using Farshot.Engine.Storage;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Farshot.Game.Shop.Providers;

/// <summary>
/// Converter for the saved state of an offer provider: a text that holds JSON of its own. Earlier versions kept an object instead,
/// with other names.
/// </summary>
internal sealed class OfferProviderStateText : JsonConverter<OfferProviderStateStore.State>
{
    private const string ExpirationName = "offerExpirationTime";
    private const string OfferName = "offerId";
    private const string ChargesName = "chargesLeft";

    public override void WriteJson(JsonWriter writer, OfferProviderStateStore.State? value, JsonSerializer serializer)
    {
        if (value is null) writer.WriteNull();
        else
        {
            writer.WriteValue(new JObject
            {
                ["$type"] = nameof(OfferProviderStateStore.State),
                [OfferName] = value.OfferId,
                [ExpirationName] = DateTime.SpecifyKind(value.Expires, DateTimeKind.Utc),
                [ChargesName] = value.ChargesLeft,
            }.ToString(Formatting.None));
        }
    }

    public override OfferProviderStateStore.State? ReadJson(
        JsonReader reader, Type objectType, OfferProviderStateStore.State? existingValue, bool hasExistingValue, JsonSerializer serializer)
    {
        var saved = JToken.Load(reader);
        if (saved is JObject old) return new(TimeOf(old["Expires"], DateTimeStyles.AssumeUniversal), (string?)old["OfferId"] ?? "", (int?)old["ChargesLeft"] ?? 0);
        return (string?)saved is { Length: > 0 } text && SavedJson.Read<JToken>(text) is JObject state
            ? new(TimeOf(state[ExpirationName], DateTimeStyles.AssumeLocal), (string?)state[OfferName] ?? "", (int?)state[ChargesName] ?? 0) : null;
    }

    private static DateTime TimeOf(JToken? time, DateTimeStyles zone) =>
        time is null ? default : DateTime.Parse((string)time!, CultureInfo.InvariantCulture, zone | DateTimeStyles.AdjustToUniversal);
}
