using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Assets;
using Farshot.Engine.Graphics;
using Newtonsoft.Json;

namespace Farshot.Game.Core.Arenas;

/// <summary>What stands in an arena's file; assets/arenas/README.md tells what each row means.</summary>
public sealed record ArenaData
{
    public required Stand Player { get; init; }
    public required Stand Enemy { get; init; }
    public required SpotsOfSides Spots { get; init; }
    public IReadOnlyList<Jump> Links { get; init; } = [];

    /// <summary>The opponent stands on land of his own, which a level may put elsewhere. What moves with it says so.</summary>
    [JsonIgnore] public bool HasOpponentsLand => Colliders.Any(static solid => solid.Moves);

    public required Light Light { get; init; }
    public required Sky Sky { get; init; }
    public required Fog Fog { get; init; }
    public required Picture Picture { get; init; }
    public required Breeze Wind { get; init; }
    public Flurry? Weather { get; init; }
    public Lake? Water { get; init; }
    public string Music { get; init; } = "battle_bright";

    /// <summary>Who falls below this is lost.</summary>
    public required float MinimumHeight { get; init; }

    public required IReadOnlyDictionary<string, Color> Palette { get; init; }
    public IReadOnlyDictionary<string, Traits> Models { get; init; } = new Dictionary<string, Traits>();
    public IReadOnlyList<ArenaSolid> Colliders { get; init; } = [];
    public IReadOnlyList<ArenaSolid> Obstacles { get; init; } = [];
    public IReadOnlyList<ArenaSolid> Crates { get; init; } = [];
    public IReadOnlyList<Copies> Instances { get; init; } = [];

    /// <summary>Duels side by side, for tournaments and survival.</summary>
    public IReadOnlyList<Lane> Lanes { get; init; } = [];
    public IReadOnlyList<Round> Rounds { get; init; } = [];
    public IReadOnlyList<PillarRound> Pillars { get; init; } = [];
    public Stage? Podium { get; init; }

    public static ArenaData Load(string file)
    {
        try { return Read(File.ReadAllText(AssetFolder.PathOf(file))); }
        catch (JsonException error) { throw new InvalidDataException($"{file}: {error.Message}", error); }
    }

    public static ArenaData Read(string text) => JsonConvert.DeserializeObject<ArenaData>(text, new NumbersReader(), new ColorReader())
        ?? throw new JsonSerializationException("There is nothing in it.");

    public sealed record Stand(Vector3 At, float Yaw);
    public sealed record SpotsOfSides(IReadOnlyList<Vector3> Player, IReadOnlyList<Vector3> Enemy);
    public sealed record Jump(Vector3 From, Vector3 To, bool Moves = false);
    public sealed record Breeze(Vector2 Direction, float Strength);
    public sealed record Flurry(WeatherKind Kind, IReadOnlyList<Color> Colours, float Amount);
    public sealed record Lake(float Height);
    public sealed record Traits(bool Sway = false, bool Glow = false, bool Shadow = true);
    public sealed record Copies(string Model, int Tier, IReadOnlyList<Scatter.Copy> At, bool Moves = false);
    public sealed record Lane(float X);
    public sealed record Round(float EnemyAt, IReadOnlyList<ArenaSolid> Crates);
    public sealed record PillarRound(IReadOnlyList<string> Models, Vector2 Cylinder);
    public sealed record Stage(string Model, Vector3 At, float Yaw, IReadOnlyList<Vector3> Places);

    /// <summary>Reads rows of numbers: points, and whatever else is written as a short list.</summary>
    private sealed class NumbersReader : JsonConverter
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

    private sealed class ColorReader : JsonConverter<Color>
    {
        public override bool CanWrite => false;

        public override Color ReadJson(JsonReader reader, Type type, Color existing, bool hasExisting, JsonSerializer serializer) =>
            Color.Parse((string)reader.Value!);

        public override void WriteJson(JsonWriter writer, Color value, JsonSerializer serializer) => throw new NotSupportedException();
    }
}
