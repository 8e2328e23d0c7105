using System.Numerics;
using Farshot.Engine.Graphics;
using Newtonsoft.Json;

namespace Farshot.Game.Core;

/// <summary>JSON converter for vectors and other records written as short lists of numbers.</summary>
internal sealed class NumbersReader : JsonConverter
{
    public override bool CanWrite => false;

    private static readonly Type[] Rows = [typeof(Vector2), typeof(Vector3), typeof(Scatter.Copy), typeof(Fog.Heap)];

    public override bool CanConvert(Type type) => Rows.Contains(Nullable.GetUnderlyingType(type) ?? type);

    public override object ReadJson(JsonReader reader, Type type, object? existing, JsonSerializer serializer)
    {
        type = Nullable.GetUnderlyingType(type) ?? type;
        Span<float> row = stackalloc float[5];
        var count = 0;
        while (reader.ReadAsDouble() is { } number)
        {
            if (count == row.Length) throw new JsonSerializationException($"{reader.Path}: more numbers than a {type.Name} has.");
            row[count++] = (float)number;
        }
        var expected = type == typeof(Vector2) ? 2 : type == typeof(Vector3) ? 3 : 5;
        if (count != expected) throw new JsonSerializationException($"{reader.Path}: {count} numbers where a {type.Name} has {expected}.");
        if (type == typeof(Vector2)) return new Vector2(row[0], row[1]);
        Vector3 at = new(row[0], row[1], row[2]);
        if (type == typeof(Vector3)) return at;
        return type == typeof(Scatter.Copy) ? new Scatter.Copy(at, row[3], row[4]) : new Fog.Heap(at, row[3], row[4]);
    }

    public override void WriteJson(JsonWriter writer, object? value, JsonSerializer serializer) => throw new NotSupportedException();
}
