using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Farshot.Game.Items.Rewards;

/// <summary>
/// JSON converter for <see cref="IReward"/>: the type is stored beside the reward's own fields as a word of a fixed list. A
/// reward without a type is an item, as in settings.
/// </summary>
public sealed class RewardConverter : JsonConverter<IReward>
{
    private const string Kind = "kind";

    private static readonly Dictionary<string, Type> Kinds = new()
    {
        ["item"] = typeof(ItemReward),
        ["simple"] = typeof(SimpleReward),
        ["chest"] = typeof(CaseReward),
        ["chests"] = typeof(CasesGroupReward),
        ["bundle"] = typeof(ComplexReward),
        ["missing"] = typeof(NonOwnedReward),
        ["owned"] = typeof(RandomExistItemReward),
    };

    public override void WriteJson(JsonWriter writer, IReward? value, JsonSerializer serializer)
    {
        if (value is null)
        {
            writer.WriteNull();
            return;
        }
        var fields = JObject.FromObject(value, serializer);
        fields.AddFirst(new JProperty(Kind, Kinds.First(kind => kind.Value == value.GetType()).Key));
        fields.WriteTo(writer);
    }

    public override IReward? ReadJson(JsonReader reader, Type objectType, IReward? existingValue, bool hasExistingValue, JsonSerializer serializer)
    {
        if (reader.TokenType is JsonToken.Null) return null;
        var fields = JObject.Load(reader);
        var kind = (string?)fields[Kind] ?? "simple";
        if (!Kinds.TryGetValue(kind, out var type)) throw new JsonSerializationException($"There is no reward of the kind {kind}.");
        return (IReward?)fields.ToObject(type, serializer);
    }
}
