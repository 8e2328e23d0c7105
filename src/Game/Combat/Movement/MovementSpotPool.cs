using Farshot.Engine;

namespace Farshot.Game.Combat.Movement;

/// <summary>The spots of one side. All are used once before any repeats.</summary>
public sealed class MovementSpotPool(IReadOnlyList<MovementSpot> spots, RandomSource random)
{
    private readonly List<MovementSpot> available = [.. spots];

    /// <summary>All spots; the duel starts on the first.</summary>
    public IReadOnlyList<MovementSpot> Spots => spots;

    /// <summary>Selects the next spot other than the present one; null when there is none.</summary>
    public MovementSpot? SelectNext(MovementSpot? current)
    {
        if (!available.Exists(spot => spot != current))
        {
            available.Clear();
            available.AddRange(spots);
        }
        return Take(available.FindAll(spot => spot != current));
    }

    public MovementSpot? SelectRandom() => Take(spots);

    public MovementSpot? SelectStartingSpot() => Take([.. spots.Where(static spot => spot.IsStartingSpot)]);

    private MovementSpot? Take(IReadOnlyList<MovementSpot> candidates)
    {
        if (candidates.Count == 0) return null;
        var chosen = random.Pick(candidates);
        available.Remove(chosen);
        return chosen;
    }
}
