using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Farshot.Engine.Storage;

/// <summary>Reads texts that anybody may have edited. What is null there is missing, also in the middle of a list: nobody has to reckon with it.</summary>
public static class SavedJson
{
    /// <summary>A record; null when there is none. Throws when the text makes no sense.</summary>
    public static T? Read<T>(string text) where T : class
    {
        using JsonTextReader reader = new(new StringReader(text)) { DateParseHandling = DateParseHandling.None }; // a text that looks like a date stays a text
        var values = JToken.Load(reader);
        if (reader.Read()) throw new JsonReaderException("Something follows the record.");
        return values.WithoutNulls().ToObject<T>();
    }

    /// <summary>A list of texts; one that was saved with the name of its type has it in an object beside the values.</summary>
    public static List<string> ReadTexts(string text) =>
        Read<JToken>(text) is { } saved ? (saved is JObject typed ? typed["$values"] : saved)?.ToObject<List<string>>() ?? [] : [];

    extension(JToken values)
    {
        /// <summary>Takes every null out of these values, and returns them.</summary>
        public JToken WithoutNulls()
        {
            if (values is not JContainer container) return values;
            foreach (var inner in container.Children().ToList())
            {
                if ((inner is JProperty property ? property.Value : inner).Type is JTokenType.Null) inner.Remove();
                else inner.WithoutNulls();
            }
            return values;
        }
    }
}
