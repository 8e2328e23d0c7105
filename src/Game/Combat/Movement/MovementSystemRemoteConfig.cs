using Farshot.Game.Config.Remote;

namespace Farshot.Game.Combat.Movement;

/// <summary>Served settings for changes of position after a hit.</summary>
public sealed record MovementSystemRemoteConfig : BaseRemoteConfig
{
    /// <summary>Arenas with movement, if <see cref="EnablePerMapMovement"/> restricts it.</summary>
    public IReadOnlyList<string> EnabledMaps { get; init => field = value ?? []; } = [];
    public bool EnablePerMapMovement { get; init; }

    /// <summary>Starts the duel on a random spot instead of the starting spot.</summary>
    public bool EnableRandomStartingPosition { get; init; }

    public int MovementMinGamesWon { get; init; }

    /// <summary>Percentage points that an opponent's next shot loses.</summary>
    public float PenaltyAfterMovement { get; init; }

    public bool FootstepsEnabled { get; init; } = true;

    public bool IsPositionChangeEnabled(string arenaId, int gamesWon) =>
        IsEnabled && gamesWon >= MovementMinGamesWon && (!EnablePerMapMovement || EnabledMaps.Contains(arenaId));
}
