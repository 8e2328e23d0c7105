using System.Numerics;

namespace Farshot.Game.Core.Arenas;

/// <summary>A level's setup of its arena: starting spots, position of the opponent's terrain, crates.</summary>
public sealed record ArenaSetup
{
    /// <summary>Index of the player's starting spot, and of the opponent's.</summary>
    public int PlayerSpot { get; init; }
    public int EnemySpot { get; init; }

    /// <summary>Offset of the opponent's terrain from its authored position: aside, up and away from the player.</summary>
    public Vector3 EnemyTerrain { get; init; }

    /// <summary>Indices of the arena's crates that are present; null for all.</summary>
    public IReadOnlyList<int>? Crates { get; init; }

    /// <summary>The round of a tourney, from 0.</summary>
    public int Round { get; init; }

    /// <summary>An animal that flies over the duel.</summary>
    public Visitor? Flies { get; init; }

    public enum Visitor { Angel, Parrot }
}
