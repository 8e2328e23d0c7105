using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Audio;
using Farshot.Game.Core.Registry;

namespace Farshot.Game.Core.Arenas;

/// <summary>
/// What a match needs to know of the place where it happens. Stands on the root of the arena's scene; while that is open,
/// it is registered as "Arena".
/// </summary>
public sealed class Arena : Component
{
    public const string Id = "Arena";

    [Inject] private readonly DataManager registry = null!;
    [Inject] private readonly Mixer mixer = null!;
    private Voice? air;

    public required ArenaData Data { get; set; }
    public ArenaSetup Setup { get; set; } = new();

    /// <summary>The opponent's land, with all that stands on it; null where it is one with the player's.</summary>
    public SceneObject? EnemyTerrain { get; set; }

    /// <summary>Makes further things in the arena's style: the crates of a later round, a podium.</summary>
    public required ArenaParts Parts { get; set; }

    /// <summary>Where the duel begins; each looks at the other.</summary>
    public ArenaData.Stand PlayerStart => Towards(PlayerSpots[0], EnemySpots[0]);
    public ArenaData.Stand EnemyStart => Towards(EnemySpots[0], PlayerSpots[0]);

    /// <summary>Where fighters may stand; the first spot is where they begin.</summary>
    public IReadOnlyList<Vector3> PlayerSpots => BeginningWith(Setup.PlayerSpot, Data.Spots.Player);
    public IReadOnlyList<Vector3> EnemySpots =>
        BeginningWith(Setup.EnemySpot, EnemyTerrain is { } land ? [.. Data.Spots.Enemy.Select(spot => spot + land.Transform.Position)] : Data.Spots.Enemy);

    /// <summary>Where two stand who fight in a lane of their own.</summary>
    public (ArenaData.Stand Near, ArenaData.Stand Far) StandsIn(ArenaData.Lane lane) =>
        (Data.Player with { At = Data.Player.At with { X = lane.X } }, Data.Enemy with { At = Data.Enemy.At with { X = lane.X } });

    public IReadOnlyList<Vector3> SpotsOf(bool isPlayer) => isPlayer ? PlayerSpots : EnemySpots;

    /// <summary>Whoever falls below is lost.</summary>
    public float MinimumHeight => Data.MinimumHeight;

    /// <summary>Nobody comes back by himself from below: there is nothing more to stand on, or only water.</summary>
    public float LowestStand => Data.Water is { } lake ? MathF.Max(MinimumHeight, lake.Height - 0.5f) : MinimumHeight;

    /// <summary>The key of the music.</summary>
    public string Music => Data.Music;

    /// <summary>The key of what is heard when nobody does anything: wind, sea, a crowd.</summary>
    public required string Air { get; set; }

    /// <summary>What stands in the way for good, and what breaks. Each object has its shape.</summary>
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
