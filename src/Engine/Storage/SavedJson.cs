using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Farshot.Engine.Storage;

/// <summary>Lenient JSON reader for files that a player may have edited. Nulls are removed, also from lists, so that no caller has to expect them.</summary>
public static class SavedJson
{
    /// <summary>Reads a record; null for an empty text. Throws for invalid JSON.</summary>
    public static T? Read<T>(string text) where T : class
    {
        using JsonTextReader reader = new(new StringReader(text)) { DateParseHandling = DateParseHandling.None }; // texts that look like dates stay texts
        var values = JToken.Load(reader);
        if (reader.Read()) throw new JsonReaderException("Something follows the record.");
        return values.WithoutNulls().ToObject<T>();
    }

    /// <summary>Reads a list of texts. If it was saved with its type name, it is inside an object.</summary>
    public static List<string> ReadTexts(string text) =>
        Read<JToken>(text) is { } saved ? (saved is JObject typed ? typed["$values"] : saved)?.ToObject<List<string>>() ?? [] : [];

    extension(JToken values)
    {
        /// <summary>Removes every null from the token, and returns it.</summary>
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
