using System.Numerics;

namespace Farshot.Game.Core.Arenas;

/// <summary>How one level uses its arena: from where to where the duel begins, and what stands in the way.</summary>
public sealed record ArenaSetup
{
    /// <summary>The spot where the player begins, and the one of the opponent.</summary>
    public int PlayerSpot { get; init; }
    public int EnemySpot { get; init; }

    /// <summary>How far the opponent's land lies from where the arena was made for it: aside, up and away from the player.</summary>
    public Vector3 EnemyTerrain { get; init; }

    /// <summary>Which of the arena's crates stand there; all without a list.</summary>
    public IReadOnlyList<int>? Crates { get; init; }

    /// <summary>Who flies over the duel.</summary>
    public Visitor? Flies { get; init; }

    public enum Visitor { Angel, Parrot }
}
