using System.Reflection;
using Farshot.Engine;
using Farshot.Engine.Assets;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Newtonsoft.Json.Serialization;

namespace Farshot.Game.Config.Remote;

/// <summary>Logs served files and fields that no class reads, as when a name is misspelt: they have no effect.</summary>
internal static class UnusedSettings
{
    public static void ReportFiles(IEnumerable<string> names)
    {
        var added = names.Where(static name => !File.Exists(AssetFolder.PathOf($"settings/{name}.json"))).ToHashSet();
        if (added.Count == 0) return;
        foreach (var type in typeof(UnusedSettings).Assembly.GetTypes())
        {
            added.Remove(type.Name);
            if (type.GetCustomAttribute<PartOfAttribute>() is { } part) added.Remove(part.Bundle);
        }
        foreach (var name in added) Log.Warning($"[RemoteConfigs] {name}.json has no effect: there are no settings of this name");
    }

    public static void ReportFields(string source, IEnumerable<string> fields)
    {
        var names = string.Join(", ", fields.Distinct());
        if (names.Length > 0) Log.Warning($"[RemoteConfigs] {source}: these fields have no effect: {names}");
    }

    /// <summary>
    /// Finds the unused fields on all levels. Returns their names with those of the fields that contain them, without keys and
    /// indices. What a converter reads is not checked.
    /// </summary>
    /// <exception cref="JsonException">A text stands in place of an object or a list. The reader would turn an empty one into null.</exception>
    public static IEnumerable<string> FindFields(JToken value, Type type, IContractResolver contracts, string path = "")
    {
        return (contracts.ResolveContract(type), value) switch
        {
            ({ Converter: not null }, _) => [],
            (JsonObjectContract or JsonArrayContract or JsonDictionaryContract, { Type: JTokenType.String }) => throw new JsonException($"{value.Path} is a text"),
            (JsonObjectContract { Properties: var known }, JObject fields) => fields.Properties().SelectMany(field => FindIn(known, field)),
            (JsonDictionaryContract { DictionaryValueType: { } inner }, JObject entries) => entries.PropertyValues().SelectMany(entry => Find(entry, inner)),
            (JsonArrayContract { CollectionItemType: { } inner }, JArray items) => items.SelectMany(item => Find(item, inner)),
            _ => [],
        };

        IEnumerable<string> Find(JToken inside, Type inner) => FindFields(inside, inner, contracts, path);

        IEnumerable<string> FindIn(JsonPropertyCollection known, JProperty field) => known.GetClosestMatchProperty(field.Name) switch
        {
            null or { Ignored: true } => [path + field.Name],
            { Converter: null, ItemConverter: null, PropertyType: { } inner } => FindFields(field.Value, inner, contracts, $"{path}{field.Name}."),
            _ => [],
        };
    }
}
