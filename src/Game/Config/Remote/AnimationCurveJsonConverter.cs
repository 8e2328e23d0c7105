using Farshot.Engine;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Farshot.Game.Config.Remote;

/// <summary>JSON converter for curves: keys with tangents, and the extrapolation on both sides. Null gives an empty curve.</summary>
public sealed class AnimationCurveJsonConverter : JsonConverter<Curve>
{
    public override bool CanWrite => false;

    public override Curve ReadJson(JsonReader reader, Type type, Curve? existing, bool hasExisting, JsonSerializer serializer)
    {
        if (JToken.Load(reader) is not JObject curve) return new();
        return new([.. (curve["keys"] ?? new JArray()).Select(ReadKey)]) { Before = ReadEnd(curve["preWrapMode"]), After = ReadEnd(curve["postWrapMode"]) };
    }

    public override void WriteJson(JsonWriter writer, Curve? value, JsonSerializer serializer) => throw new NotSupportedException();

    private static Curve.Key ReadKey(JToken key)
    {
        return new(Number("time"), Number("value"), Number("inTangent"), Number("outTangent"))
        {
            WeightIn = Number("inWeight"),
            WeightOut = Number("outWeight"),
            Weighted = (CurveWeights)Number("weightedMode"),
        };

        float Number(string name) => (float?)key[name] ?? 0;
    }

    private static CurveEnd ReadEnd(JToken? mode) => (int?)mode switch
    {
        2 => CurveEnd.Repeat,
        4 => CurveEnd.Mirror,
        _ => CurveEnd.Hold,
    };
}
