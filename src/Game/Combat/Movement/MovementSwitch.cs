using Farshot.Game.Config.Remote;

namespace Farshot.Game.Combat.Movement;

/// <summary>Fighters walk between shots when the settings and the present match both allow it.</summary>
public sealed class MovementSwitch(RemoteConfigsManager configs, ITournamentsManager ladder) : IMovementSwitch
{
    private MovementSystemRemoteConfig Settings => configs.Get<MovementSystemRemoteConfig>();

    public bool IsPositionChangeEnabled =>
        ladder.TemporaryLevelInfo is { AllowsMovement: true } match && Settings.IsPositionChangeEnabled(match.ArenaId, match.GamesWon);

    public bool ShouldRandomizeStartingPosition => IsPositionChangeEnabled && Settings.EnableRandomStartingPosition;
}
