using Farshot.Engine;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Farshot.Game.Config.Remote;

/// <summary>JSON converter for curves: keys with tangents, and the extrapolation on both sides. Null gives an empty curve.</summary>
public sealed class AnimationCurveJsonConverter : JsonConverter<Curve>
{
    private const int Repeat = 2;
    private const int Mirror = 4;

    public override Curve ReadJson(JsonReader reader, Type type, Curve? existing, bool hasExisting, JsonSerializer serializer)
    {
        if (JToken.Load(reader) is not JObject curve) return new();
        return new([.. (curve["keys"] ?? new JArray()).Select(ReadKey)]) { Before = ReadEnd(curve["preWrapMode"]), After = ReadEnd(curve["postWrapMode"]) };
    }

    public override void WriteJson(JsonWriter writer, Curve? value, JsonSerializer serializer) => serializer.Serialize(writer, value is null ? null : new
    {
        keys = value.Keys.Select(static key => new
        {
            time = key.Time,
            value = key.Value,
            inTangent = key.SlopeIn,
            outTangent = key.SlopeOut,
            inWeight = key.WeightIn,
            outWeight = key.WeightOut,
            weightedMode = (int)key.Weighted,
        }),
        preWrapMode = WriteEnd(value.Before),
        postWrapMode = WriteEnd(value.After),
    });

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
        Repeat => CurveEnd.Repeat,
        Mirror => CurveEnd.Mirror,
        _ => CurveEnd.Hold,
    };

    private static int WriteEnd(CurveEnd end) => end switch
    {
        CurveEnd.Repeat => Repeat,
        CurveEnd.Mirror => Mirror,
        _ => 0,
    };
}
