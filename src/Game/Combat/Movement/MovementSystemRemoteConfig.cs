using Farshot.Game.Config.Remote;

namespace Farshot.Game.Combat.Movement;

/// <summary>Whether fighters who were struck walk to another place.</summary>
public sealed class MovementSystemRemoteConfig : BaseRemoteConfig
{
    /// <summary>The arenas where they do, if <see cref="EnablePerMapMovement"/> says that not all count.</summary>
    public IReadOnlyList<string> EnabledMaps { get; set => field = value ?? []; } = [];
    public bool EnablePerMapMovement { get; set; }

    /// <summary>The duel begins on any spot, and not on one made for it.</summary>
    public bool EnableRandomStartingPosition { get; set; }

    public int MovementMinGamesWon { get; set; }

    /// <summary>Percentage points that an opponent's next shot loses.</summary>
    public float PenaltyAfterMovement { get; set; }

    public bool FootstepsEnabled { get; set; } = true;

    public bool IsPositionChangeEnabled(string arenaId, int gamesWon) =>
        IsEnabled && gamesWon >= MovementMinGamesWon && (!EnablePerMapMovement || EnabledMaps.Contains(arenaId));
}
