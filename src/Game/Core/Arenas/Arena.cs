using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Audio;
using Farshot.Game.Core.Registry;

namespace Farshot.Game.Core.Arenas;

/// <summary>
/// Arena data for a match: starting positions, spots, lanes, music, obstacles. On the root of the arena's scene, registered as
/// "Arena" while the scene is open.
/// </summary>
public sealed class Arena : Component
{
    public const string Id = "Arena";
    private const float DepthOutOfSight = 3; // metres below a fighter's feet

    [Inject] private readonly DataManager registry = null!;
    [Inject] private readonly Mixer mixer = null!;
    private Voice? air;

    public required ArenaData Data { get; set; }
    public ArenaSetup Setup { get; set; } = new();

    /// <summary>The opponent's terrain with everything on it; null where both share one.</summary>
    public SceneObject? EnemyTerrain { get; set; }

    /// <summary>Builds further objects in the arena's style: the crates of a later round, a podium.</summary>
    public required ArenaParts Parts { get; set; }

    /// <summary>Starting positions of the player's duel.</summary>
    public ArenaData.Stand PlayerStart => GetStart(0).Near;
    public ArenaData.Stand EnemyStart => GetStart(0).Far;

    /// <summary>Starting positions of a duel; the fighters face each other. 0 is the player's, and those beside it follow.</summary>
    public (ArenaData.Stand Near, ArenaData.Stand Far) GetStart(int duel) =>
        (Towards(PlayerSpots[duel], EnemySpots[duel]), Towards(EnemySpots[duel], PlayerSpots[duel]));

    /// <summary>Spots where fighters may stand; the first is the starting position.</summary>
    public IReadOnlyList<Vector3> PlayerSpots => BeginningWith(Setup.PlayerSpot, Data.Spots.Player);
    public IReadOnlyList<Vector3> EnemySpots =>
        BeginningWith(Setup.EnemySpot, EnemyTerrain is { } land ? [.. Data.Spots.Enemy.Select(spot => spot + land.Transform.Position)] : Data.Spots.Enemy);

    /// <summary>Positions of the two fighters of a lane.</summary>
    public (ArenaData.Stand Near, ArenaData.Stand Far) StandsIn(ArenaData.Lane lane) =>
        (Data.Player with { At = Data.Player.At with { X = lane.X } }, Data.Enemy with { At = Data.Enemy.At with { X = lane.X } });

    public IReadOnlyList<Vector3> SpotsOf(bool isPlayer) => isPlayer ? PlayerSpots : EnemySpots;

    /// <summary>A fighter who falls below this height has lost.</summary>
    public float MinimumHeight => Data.MinimumHeight;

    /// <summary>Lowest height at which a fighter can get up: below there is no ground, or only water.</summary>
    public float LowestStand => Data.Water is { } lake ? MathF.Max(MinimumHeight, lake.Height - 0.5f) : MinimumHeight;

    /// <summary>A projectile below this height is lost. Behind a fighter, where only water is left to strike, it is lost as soon as it is out of sight.</summary>
    public float GetLowestFlight(Vector3 place) =>
        Data.Water is not null ? MinimumHeight
        : place.Z > EnemySpots.Max(static spot => spot.Z) ? EnemySpots[0].Y - DepthOutOfSight
        : place.Z < PlayerSpots.Min(static spot => spot.Z) ? PlayerSpots[0].Y - DepthOutOfSight
        : MinimumHeight;

    /// <summary>Sound key of the music.</summary>
    public string Music => Data.Music;

    /// <summary>Sound key of the ambience: wind, sea, a crowd.</summary>
    public required string Air { get; set; }

    /// <summary>Permanent and breakable obstacles. Each object has its shape.</summary>
    public IReadOnlyList<SceneObject> Obstacles { get; set; } = [];
    public IReadOnlyList<SceneObject> Crates { get; set; } = [];

    protected override void OnEnable()
    {
        registry.SetData(Id, this);
        air = mixer.Play(Air);
    }

    protected override void OnDisable()
    {
        registry.RemoveData(Id, this);
        air?.Stop();
    }

    private static IReadOnlyList<Vector3> BeginningWith(int first, IReadOnlyList<Vector3> spots) =>
        first == 0 ? spots : [spots[first], .. spots.Where((_, i) => i != first)];

    private static ArenaData.Stand Towards(Vector3 from, Vector3 to) => new(from, MathF.Atan2(to.X - from.X, to.Z - from.Z) * 180 / MathF.PI);
}
