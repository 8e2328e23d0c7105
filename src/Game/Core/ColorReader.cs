using Farshot.Engine;
using Newtonsoft.Json;

namespace Farshot.Game.Core;

/// <summary>JSON converter for colours: hexadecimal digits or common names.</summary>
internal sealed class ColorReader : JsonConverter<Color>
{
    public override bool CanWrite => false;

    public override Color ReadJson(JsonReader reader, Type type, Color existing, bool hasExisting, JsonSerializer serializer) =>
        Color.Parse((string)reader.Value!);

    public override void WriteJson(JsonWriter writer, Color value, JsonSerializer serializer) => throw new NotSupportedException();
}
