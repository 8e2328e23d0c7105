using Farshot.Engine;
using Farshot.Engine.Storage;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Newtonsoft.Json.Serialization;

namespace Farshot.Game.Config.Remote;

/// <summary>
/// JSON converter for values that may be served as a string that contains JSON. An invalid string is logged and gives an
/// empty value, so that the other fields of the item survive.
/// </summary>
/// <param name="complaint">Begins the log line about an invalid value.</param>
public sealed class JsonTextConverter(string? complaint) : JsonConverter
{
    public JsonTextConverter() : this(null) { }

    public override bool CanWrite => false;

    public override bool CanConvert(Type type) => true;

    public override object? ReadJson(JsonReader reader, Type type, object? existing, JsonSerializer serializer)
    {
        var value = JToken.Load(reader);
        try
        {
            if (value.Type is JTokenType.String) value = JToken.Parse((string)value!);
            if (value.WithoutNulls().ToObject(type, serializer) is { } read) return read;
        }
        catch (Exception error) when (error is JsonException or ArgumentException or FormatException or OverflowException)
        {
            Log.Error(complaint is null ? $"[RemoteConfigs] {reader.Path} cannot be read" : $"{complaint}: {error.Message}", error);
        }
        JToken empty = serializer.ContractResolver.ResolveContract(type) is JsonArrayContract ? new JArray() : new JObject();
        return empty.ToObject(type, serializer);
    }

    public override void WriteJson(JsonWriter writer, object? value, JsonSerializer serializer) => throw new NotSupportedException();
}
