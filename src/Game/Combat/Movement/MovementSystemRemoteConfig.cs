using Farshot.Game.Config.Remote;

namespace Farshot.Game.Combat.Movement;

/// <summary>Served settings for changes of position after a hit.</summary>
public sealed class MovementSystemRemoteConfig : BaseRemoteConfig
{
    /// <summary>Arenas with movement, if <see cref="EnablePerMapMovement"/> restricts it.</summary>
    public IReadOnlyList<string> EnabledMaps { get; set => field = value ?? []; } = [];
    public bool EnablePerMapMovement { get; set; }

    /// <summary>Starts the duel on a random spot instead of the starting spot.</summary>
    public bool EnableRandomStartingPosition { get; set; }

    public int MovementMinGamesWon { get; set; }

    /// <summary>Percentage points that an opponent's next shot loses.</summary>
    public float PenaltyAfterMovement { get; set; }

    public bool FootstepsEnabled { get; set; } = true;

    public bool IsPositionChangeEnabled(string arenaId, int gamesWon) =>
        IsEnabled && gamesWon >= MovementMinGamesWon && (!EnablePerMapMovement || EnabledMaps.Contains(arenaId));
}
