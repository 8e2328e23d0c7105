using System.Numerics;
using Farshot.Engine;
using Farshot.Game.Combat.Cameras;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Combat.Controls;
using Farshot.Game.Combat.Opponent;
using Farshot.Game.Combat.Weapons;
using Farshot.Game.Core.Attributes;
using Farshot.Game.Core.Registry;

namespace Farshot.Game.Combat.Movement;

/// <summary>
/// Moves a fighter to another spot after a knockdown, controls the cameras meanwhile, and turns both fighters to each other. Each
/// match has its own instance.
/// </summary>
public sealed class MatchPositionChangeHandler(
    Player player, Enemy enemy, MovementSpotService spots, IPositionChangeStrategy playerStrategy, IPositionChangeStrategy enemyStrategy, DataManager registry)
{
    /// <summary>Registration id of the running match's handler.</summary>
    public const string Id = "MatchPositionChangeHandler";

    private const float EnemyHitCinematicDelay = 2.5f; // seconds of the hit camera
    private const float PlayerCameraAnticipationTime = 0.75f; // seconds before the arrival
    private const float PlayerCameraReturnTime = 1;
    private const float ArrivalTurnDuration = 0.25f;

    private MovementSpot? playerCurrentSpot; // null before the first walk
    private MovementSpot? enemyCurrentSpot;

    /// <summary>Percentage points that the opponent's next shot loses after a change of position.</summary>
    public float PenaltyAfterMovement { get; init; }

    /// <summary>Debug override: the spot to which a side always moves.</summary>
    public MovementSpot? DebugPlayerSpotOverride { get; set; }
    public MovementSpot? DebugEnemySpotOverride { get; set; }

    private CamerasController? Cameras => registry.GetData<CamerasController>(CamerasController.Id);

    public Player Player => player;
    public Enemy Enemy => enemy;
    public MovementSpotService Spots => spots;

    /// <summary>Debug command: moves a fighter to a spot at once.</summary>
    public async Task Move(Character fighter, MovementSpot spot)
    {
        var moves = fighter.Components.Get<AnimationsController>();
        var layer = fighter.Components.Get<FighterController>()?.Weapon?.GetAttribute<StaticsTag, AnimatorLayerNameAttribute>()?.Value ?? "";
        var weight = moves?.GetLayerWeight(layer) ?? 0;
        moves?.SetLayerWeight(layer, 0); // no drawn weapon while walking
        await (fighter == player ? playerStrategy : enemyStrategy).Execute(fighter, spot);
        moves?.SetLayerWeight(layer, weight);
        await Task.WhenAll(Face(player, enemy), Face(enemy, player));
    }

    /// <summary>Moves the struck fighter if required. Ends when both fighters stand and face each other.</summary>
    public async Task TryRepositionAfterShot(Character damaged)
    {
        if (damaged.IsDead) return;
        try
        {
            if (damaged == player) await RepositionPlayer(player.PlayerController!);
            else await RepositionEnemy(enemy.EnemyController!);
        }
        catch (OperationCanceledException) { } // the match is over
    }

    private async Task RepositionPlayer(PlayerController controller)
    {
        if (!controller.NeedsRepositioning) return;
        if ((DebugPlayerSpotOverride ?? spots.PlayerPool.SelectNext(playerCurrentSpot)) is not { } next) return;
        controller.IsRepositioning = true;
        Cameras?.AnchorPlayerHitCamera(enemy.Transform);
        try
        {
            await controller.Stand(player.WhileAlive);
            Cameras?.BlendPlayerHitCameraToPlayer(PlayerCameraReturnTime);
            await playerStrategy.Execute(
                player, next, PlayerCameraAnticipationTime, () => Cameras?.SetPlayerCameraActiveEasingToFacing(enemy.Transform, PlayerCameraAnticipationTime));
            playerCurrentSpot = next;
            await Finish(controller, player, enemy);
        }
        finally
        {
            Cameras?.ReleasePlayerHitCamera();
            Cameras?.ReleasePlayerCamera();
            controller.IsRepositioning = false;
        }
    }

    private async Task RepositionEnemy(EnemyController controller)
    {
        if (!controller.NeedsRepositioning) return;
        if ((DebugEnemySpotOverride ?? spots.EnemyPool.SelectNext(enemyCurrentSpot)) is not { } next) return;
        await Wait.Seconds(EnemyHitCinematicDelay, cancel: enemy.WhileAlive);
        Cameras?.SetEnemyMovementCameraActive(enemy.Transform, enemy.Transform);
        await controller.Stand(enemy.WhileAlive);
        await enemyStrategy.Execute(enemy, next);
        enemyCurrentSpot = next;
        await Finish(controller, enemy, player);
    }

    private async Task Finish(FighterController controller, Character moved, Character opponent)
    {
        moved.WhileAlive.ThrowIfCancellationRequested();
        await Task.WhenAll(Face(moved, opponent), Face(opponent, moved));
        controller.NeedsRepositioning = false;
        enemy.EnemyController?.SetMovementPenalty(PenaltyAfterMovement);
        player.PlayerController?.NotifySavedTrajectoryMovementOccurred();
    }

    private static async Task Face(Character fighter, Character other)
    {
        if (fighter.Components.Get<CharacterTransformResetor>() is not { } resetor) return;
        await resetor.FaceTargetGradually(other.Transform.WorldPosition, ArrivalTurnDuration, (fighter as Player)?.PlayerController?.CurrentShootPoint);
        resetor.RefreshDefaultFromCurrent();
    }
}
