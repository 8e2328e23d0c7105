using System.Numerics;
using Farshot.Engine;
using Farshot.Game.Core.Arenas;

namespace Farshot.Game.Combat.Movement;

/// <summary>The spots of both sides in the arena of one match.</summary>
public sealed class MovementSpotService(Arena arena, RandomSource random)
{
    public MovementSpotPool PlayerPool { get; } = new(SpotsAt(arena.PlayerSpots), random);
    public MovementSpotPool EnemyPool { get; } = new(SpotsAt(arena.EnemySpots), random);

    private static MovementSpot[] SpotsAt(IReadOnlyList<Vector3> places) => [.. places.Select(static (place, i) => new MovementSpot(place, i == 0))];
}
