using System.Collections;
using Farshot.Engine;
using Farshot.Engine.Storage;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Newtonsoft.Json.Serialization;

namespace Farshot.Game.Config.Remote;

/// <summary>
/// JSON converter for values that may be served as a string that contains JSON. An invalid string is logged and gives an
/// empty value, so that the other fields of the item survive. An invalid entry of a list or dictionary is logged and dropped.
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
        var tolerant = JsonSerializer.Create(new()
        {
            ObjectCreationHandling = ObjectCreationHandling.Replace,
            Error = (_, fault) =>
            {
                if (fault.CurrentObject is not IEnumerable) return; // raised again for the list that contains the object
                Complain(fault.ErrorContext.Error);
                fault.ErrorContext.Handled = true;
            },
        });
        try
        {
            if (value.Type is JTokenType.String) value = JToken.Parse((string)value!);
            foreach (var text in value.SelectTokens("$..*").OfType<JValue>())
                if (text.Value is "") text.Value = " "; // an empty one would be read as null, without an error
            if (value.WithoutNulls().ToObject(type, tolerant) is { } read) return read;
        }
        catch (Exception error) when (error is JsonException or ArgumentException or FormatException or OverflowException) { Complain(error); }
        if (value is JValue { Value: "" }) return existing;
        JToken empty = serializer.ContractResolver.ResolveContract(type) is JsonArrayContract ? new JArray() : new JObject();
        return empty.ToObject(type, serializer);

        void Complain(Exception error) =>
            Log.Error(complaint is null ? $"[RemoteConfigs] {reader.Path} cannot be read" : $"{complaint}: {error.Message}", error);
    }

    public override void WriteJson(JsonWriter writer, object? value, JsonSerializer serializer) => throw new NotSupportedException();
}
