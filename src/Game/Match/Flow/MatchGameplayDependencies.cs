using Farshot.Engine;
using Farshot.Engine.Tweens;
using Farshot.Game.App.Connection;
using Farshot.Game.App.Loading;
using Farshot.Game.Combat;
using Farshot.Game.Combat.Cameras;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Combat.Controls;
using Farshot.Game.Combat.Movement;
using Farshot.Game.Combat.Opponent;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core.Arenas;
using Farshot.Game.Core.Registry;
using Farshot.Game.Match.Feats;

namespace Farshot.Game.Match.Flow;

/// <summary>Shared state of one match: fighters, arena and settings.</summary>
public sealed class MatchGameplayDependencies
{
    [Inject] private readonly DataManager registry = null!;

    [field: Inject] public ActionFeatsController Feats { get; } = null!;

    public required MatchTemplate.Duel Duel { get; init; }

    /// <summary>As determined before the match; the ladder may already hold the next one.</summary>
    public required TemporaryLevelInfo LevelInfo { get; init; }

    /// <summary>Cancelled when the match is left before its end.</summary>
    public required CancellationToken WhilePlayed { get; init; }

    public MatchInternetChecker InternetChecker { get; private set; } = null!;

    /// <summary>Moves the fighters to another place between shots; null in a match without movement.</summary>
    public MatchPositionChangeHandler? PositionChangeHandler { get; private set; }

    /// <summary>The same for testers, who can move the fighters in every match.</summary>
    public MatchPositionChangeHandler DebugMoves { get; private set; } = null!;

    public Player Player => Duel.Player;
    public Enemy Enemy => Duel.Enemy;
    public PlayerController PlayerController => Player.PlayerController!;
    public EnemyController EnemyController => Enemy.EnemyController!;

    public Arena Arena => registry.GetData<Arena>(Arena.Id) ?? throw new InvalidOperationException("The match has no arena.");

    public CamerasController Cameras => registry.GetData<CamerasController>(CamerasController.Id)
        ?? throw new InvalidOperationException("The match has no cameras.");

    [Inject]
    private void Construct(PlaneModeController connection, LoadingManager loading, RemoteConfigsManager configs, MovementSwitch movement,
        MovementConfigs walks, FrameTime time, Tweens tweens, RandomSource random)
    {
        InternetChecker = new(PlayerController, connection, loading);
        NavMeshPositionChangeStrategy playerWalk = new(walks.Player, time, tweens);
        NavMeshPositionChangeStrategy enemyWalk = new(walks.Enemy, time, tweens);
        DebugMoves = new(Player, Enemy, new(Arena, random), playerWalk, enemyWalk, registry)
        {
            PenaltyAfterMovement = configs.Get<MovementSystemRemoteConfig>().PenaltyAfterMovement,
        };
        PositionChangeHandler = movement.IsPositionChangeEnabled ? DebugMoves : null;
    }
}
