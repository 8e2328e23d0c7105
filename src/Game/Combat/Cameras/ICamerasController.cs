using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Cameras;
using Farshot.Game.Combat.Hits;
using Farshot.Game.Combat.Projectiles;
using Farshot.Game.Core;

namespace Farshot.Game.Combat.Cameras;

/// <summary>Cameras of a duel. The controller of a match scene is registered under <see cref="Id"/>; other scenes have none.</summary>
public interface ICamerasController
{
    public const string Id = "CamerasController";

    /// <summary>The fighters can walk in this match, so the cameras keep more distance.</summary>
    bool IsMovementEnabled { get; }

    bool IsPlayerCameraActive { get; }
    bool IsEnemyCameraActive { get; }

    void SetPlayerCameraActive();
    void SetEnemyCameraActive();

    void SetPlayerProjectileCameraActive(Projectile projectile);

    /// <summary>Releases the projectile; the camera keeps its position.</summary>
    void FreezePlayerProjectileCamera();

    /// <summary>The projectile's camera without a follow target.</summary>
    void SetPlayerProjectileCameraIdle();
    void SetEnemyProjectileCameraActive(Projectile projectile);

    void SetPlayerHitCameraActive();
    void SetEnemyHitCameraActive();

    /// <summary>Shows the opponent if this hit was the last one, in a match with walking fighters.</summary>
    void SetEnemyHitCameraActiveOnKill(DamageData damage);

    /// <summary>Shows where the player's missed shot landed, with the opponent in the picture.</summary>
    void SetPlayerMissCameraActive(Vector3 landing);

    /// <summary>Zooms in while the player aims.</summary>
    void SetPlayerZoomCameraActive(Transform follow, Transform lookAt, EquipmentSlotType weapon);

    /// <param name="pitch">Pitch of the player's aim in degrees; negative is up.</param>
    void SetAimingAngle(float pitch);

    /// <param name="elevation">Elevation of a shot fired now, in degrees; positive is up.</param>
    void SetAimPose(bool isAiming, float elevation);

    /// <summary>Moves round behind the player, who is about to arrive at a spot and to face the opponent.</summary>
    void SetPlayerCameraActiveEasingToFacing(Transform lookTarget, float seconds);

    /// <summary>Attaches the view of the struck player to a smoothed anchor that faces the opponent.</summary>
    void AnchorPlayerHitCamera(Transform lookTarget);

    /// <summary>Blends that view back to the player.</summary>
    void BlendPlayerHitCameraToPlayer(float seconds);

    void ReleasePlayerHitCamera();

    void SetEnemyMovementCameraActive(Transform follow, Transform lookAt);

    /// <summary>Overrides the blend between cameras until the result is disposed.</summary>
    IDisposable RequestBlend(CameraBlend blend);

    /// <summary>Fades through black to the fallen player, and raises the camera from there. Ends when the picture is visible again.</summary>
    /// <param name="armLength">Initial and final height of the camera, in metres.</param>
    Task SetLoseGameCameraActive(float fadeSeconds, (float From, float To) armLength, float riseSeconds);

    /// <summary>Shakes the present view; a new shake replaces the last one.</summary>
    void DoCameraShake(float amplitude, float seconds);
}
