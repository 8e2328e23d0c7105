using Farshot.Engine;
using Farshot.Engine.Storage;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Farshot.Game.Config.Remote;

/// <summary>
/// Base of served items with up to three variants of the same settings; an index in the feature's main settings selects one.
/// A variant is a string that contains JSON, or plain JSON.
/// </summary>
public abstract class RemoteConfigsStorage<TConfig> where TConfig : class
{
    private readonly Dictionary<int, TConfig> known = [];

    public virtual JToken? ConfigId0 { get; init; }
    public virtual JToken? ConfigId1 { get; init; }
    public virtual JToken? ConfigId2 { get; init; }

    /// <summary>The built-in settings.</summary>
    [JsonIgnore] protected abstract string FallbackConfig { get; }

    /// <summary>
    /// The variant of an index from 0 to 2, or the built-in settings when it is missing or invalid. Read at its first use and
    /// shared by all callers.
    /// </summary>
    public TConfig GetVariation(int index)
    {
        if (!known.TryGetValue(index, out var variation)) known.Add(index, variation = ReadVariation(index));
        return variation;
    }

    /// <summary>Log line for a variant that is missing or invalid.</summary>
    /// <param name="error">Null for a missing one.</param>
    protected virtual string DescribeFailure(int index, string detail, Exception? error) => $"Var[{index}] in [{GetType().Name}] parse fail: {detail}";

    private TConfig ReadVariation(int index)
    {
        JToken?[] versions = [ConfigId0, ConfigId1, ConfigId2];
        if (Array.TrueForAll(versions, static version => version is null)) return Read(FallbackConfig); // nothing is served
        if (index < 0 || index >= versions.Length) Log.Error($"Trying to get incorrect variation number [{index}] for config [{GetType().Name}]");
        else if (versions[index] is not { } version || version is JValue { Value: "" }) Log.Error(DescribeFailure(index, "string is null or empty!", null));
        else
        {
            try { return Read(version); }
            catch (Exception error) when (error is JsonException or FormatException or OverflowException)
            {
                var text = version.Type is JTokenType.String ? (string)version! : version.ToString(Formatting.None);
                Log.Error(DescribeFailure(index, $"length: [{text.Length}], value: [{text[..Math.Min(text.Length, 50)]}]", error), error);
            }
        }
        return Read(FallbackConfig);
    }

    private TConfig Read(JToken version)
    {
        var values = version.Type is JTokenType.String ? JToken.Parse((string)version!) : version;
        var serializer = JsonSerializer.Create(new() { ObjectCreationHandling = ObjectCreationHandling.Replace }); // served lists do not join the default ones
        UnusedSettings.ReportFields(GetType().Name, UnusedSettings.FindFields(values, typeof(TConfig), serializer.ContractResolver));
        return values.WithoutNulls().ToObject<TConfig>(serializer) ?? throw new JsonException("It is empty.");
    }
}
