using Farshot.Game.Config.Remote;

namespace Farshot.Game.Combat.Movement;

/// <summary>Fighters walk between shots when the settings and the present match both allow it.</summary>
public sealed class MovementSwitch(RemoteConfigsManager configs, CurrentMatch current)
{
    private MovementSystemRemoteConfig Settings => configs.Get<MovementSystemRemoteConfig>();

    public bool IsPositionChangeEnabled =>
        current.LevelInfo is { AllowsMovement: true } match && Settings.IsPositionChangeEnabled(match.ArenaId, match.GamesWon);

    /// <summary>The duel begins on any spot.</summary>
    public bool ShouldRandomizeStartingPosition => IsPositionChangeEnabled && Settings.EnableRandomStartingPosition;
}
