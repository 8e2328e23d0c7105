using Farshot.Game.Config.Remote;

namespace Farshot.Game.Combat.Movement;

/// <summary>Feature switch for walking between shots: both the settings and the current match must allow it.</summary>
public sealed class MovementSwitch(RemoteConfigsManager configs, CurrentMatch current)
{
    private MovementSystemRemoteConfig Settings => configs.Get<MovementSystemRemoteConfig>();

    public bool IsPositionChangeEnabled =>
        current.LevelInfo is { AllowsMovement: true } match && Settings.IsPositionChangeEnabled(match.ArenaId, match.GamesWon);

    /// <summary>The duel starts on a random spot.</summary>
    public bool ShouldRandomizeStartingPosition => IsPositionChangeEnabled && Settings.EnableRandomStartingPosition;
}
