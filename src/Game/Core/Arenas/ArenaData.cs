using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Assets;
using Farshot.Engine.Graphics;
using Newtonsoft.Json;

namespace Farshot.Game.Core.Arenas;

/// <summary>File format of an arena; assets/arenas/README.md describes each field.</summary>
public sealed record ArenaData
{
    public required Stand Player { get; init; }
    public required Stand Enemy { get; init; }
    public required SpotsOfSides Spots { get; init; }
    public IReadOnlyList<Jump> Links { get; init; } = [];

    /// <summary>The opponent stands on a terrain of its own, which a level may move. Objects that move with it are marked.</summary>
    [JsonIgnore] public bool HasOpponentsLand => Colliders.Any(static solid => solid.Moves);

    public required Light Light { get; init; }
    public required Sky Sky { get; init; }
    public required Fog Fog { get; init; }
    public required Finish Picture { get; init; }
    public required Breeze Wind { get; init; }
    public Flurry? Weather { get; init; }
    public Lake? Water { get; init; }
    public string Music { get; init; } = "battle_bright";

    /// <summary>A fighter who falls below this height has lost.</summary>
    public required float MinimumHeight { get; init; }

    public required IReadOnlyDictionary<string, Color> Palette { get; init; }
    public IReadOnlyDictionary<string, Traits> Models { get; init; } = new Dictionary<string, Traits>();
    public IReadOnlyList<ArenaSolid> Colliders { get; init; } = [];
    public IReadOnlyList<ArenaSolid> Obstacles { get; init; } = [];
    public IReadOnlyList<ArenaSolid> Crates { get; init; } = [];
    public IReadOnlyList<Copies> Instances { get; init; } = [];
    public IReadOnlyList<Animal> Swimmers { get; init; } = [];

    /// <summary>Duels side by side, for tournaments and survival. In the ring, the first spots of both sides are the lanes.</summary>
    public IReadOnlyList<Lane> Lanes { get; init; } = [];
    public IReadOnlyList<Round> Rounds { get; init; } = [];
    public IReadOnlyList<PillarRound> Pillars { get; init; } = [];
    public Stage? Podium { get; init; }

    /// <summary>The arena in a round of a tourney, from 0. After the first, the opponents stand on other platforms, behind other crates.</summary>
    public ArenaData OfRound(int round)
    {
        if (round == 0 || round >= Rounds.Count) return this;
        var (distance, crates) = Rounds[round];
        return this with
        {
            Enemy = Enemy with { At = Enemy.At with { Z = distance } },
            Spots = Spots with { Enemy = [.. Spots.Enemy.Take(Lanes.Count).Select(spot => spot with { Z = distance })] }, // the others lie between the platforms
            Crates = crates,
        };
    }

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
    public sealed record Traits // without a constructor, whose default values the JSON reader would ignore
    {
        public bool Sway { get; init; }
        public bool Glow { get; init; }
        public bool Shadow { get; init; } = true;
    }

    public sealed record Copies(string Model, int Tier, IReadOnlyList<Scatter.Copy> At, bool Moves = false);
    public sealed record Animal(string Model, Vector3 At, Vector3 Turn);
    public sealed record Lane(float X);
    public sealed record Round(float EnemyAt, IReadOnlyList<ArenaSolid> Crates);
    public sealed record PillarRound(IReadOnlyList<string> Models, Vector2 Cylinder);
    /// <param name="Sky">Behind the winners; null for the arena's own.</param>
    /// <param name="Fog">Belongs to that sky; null for the arena's own.</param>
    public sealed record Stage(string Model, Vector3 At, float Yaw, IReadOnlyList<Vector3> Places, Sky? Sky = null, Fog? Fog = null);
}
