using System.Globalization;
using Newtonsoft.Json;

namespace Farshot.Game.Core.Time;

/// <summary>Writes a timestamp as a date, and 0 as the earliest one. Also reads the number that older saves contain.</summary>
public sealed class DateText : JsonConverter<long>
{
    public override void WriteJson(JsonWriter writer, long value, JsonSerializer serializer) =>
        writer.WriteValue(value == 0 ? default : DateTimeOffset.FromUnixTimeSeconds(value).UtcDateTime);

    public override long ReadJson(JsonReader reader, Type objectType, long existingValue, bool hasExistingValue, JsonSerializer serializer)
    {
        if (reader.Value is long timestamp) return timestamp;
        return DateTime.TryParse(reader.Value as string, CultureInfo.InvariantCulture, DateTimeStyles.RoundtripKind, out var date) && date.Year >= 1970
            ? new DateTimeOffset(date).ToUnixTimeSeconds() : 0; // a date without a zone is in local time
    }
}
