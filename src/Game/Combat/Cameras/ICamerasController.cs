using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Cameras;
using Farshot.Game.Combat.Hits;
using Farshot.Game.Combat.Projectiles;
using Farshot.Game.Core;

namespace Farshot.Game.Combat.Cameras;

/// <summary>The cameras of a duel. The one of a match scene is registered under <see cref="Id"/>; elsewhere there is none.</summary>
public interface ICamerasController
{
    public const string Id = "CamerasController";

    /// <summary>The fighters may walk in this match, and the cameras leave them room.</summary>
    bool IsMovementEnabled { get; }

    bool IsPlayerCameraActive { get; }
    bool IsEnemyCameraActive { get; }

    void SetPlayerCameraActive();
    void SetEnemyCameraActive();

    void SetPlayerProjectileCameraActive(Projectile projectile);

    /// <summary>Stays where it is and lets the projectile go.</summary>
    void FreezePlayerProjectileCamera();

    /// <summary>The projectile's camera, following nothing.</summary>
    void SetPlayerProjectileCameraIdle();
    void SetEnemyProjectileCameraActive(Projectile projectile);

    void SetPlayerHitCameraActive();
    void SetEnemyHitCameraActive();

    /// <summary>Looks at the opponent when this hit was his last, in a match where fighters walk.</summary>
    void SetEnemyHitCameraActiveOnKill(DamageData damage);

    /// <summary>Looks at where a shot of the player came down beside his opponent, with both in the picture.</summary>
    void SetPlayerMissCameraActive(Vector3 landing);

    /// <summary>Comes near while the player aims.</summary>
    void SetPlayerZoomCameraActive(Transform follow, Transform lookAt, EquipmentSlotType weapon);

    /// <param name="pitch">Of the player's aim, in degrees; negative looks up.</param>
    void SetAimingAngle(float pitch);

    /// <param name="elevation">Of the shot that would be made, in degrees; positive goes up.</param>
    void SetAimPose(bool isAiming, float elevation);

    /// <summary>Comes round behind the player, who is about to arrive somewhere and to face his opponent.</summary>
    void SetPlayerCameraActiveEasingToFacing(Transform lookTarget, float seconds);

    /// <summary>Lets the view of the struck player glide after him from now on, turned to his opponent.</summary>
    void AnchorPlayerHitCamera(Transform lookTarget);

    /// <summary>Brings that view back to him.</summary>
    void BlendPlayerHitCameraToPlayer(float seconds);

    void ReleasePlayerHitCamera();

    void SetEnemyMovementCameraActive(Transform follow, Transform lookAt);

    /// <summary>Passes between cameras like this until the result is disposed.</summary>
    IDisposable RequestBlend(CameraBlend blend);

    /// <summary>Goes through black to the fallen player, from where the view rises. Ends when there is something to see again.</summary>
    /// <param name="armLength">How high the camera stands at first and in the end, in metres.</param>
    Task SetLoseGameCameraActive(float fadeSeconds, (float From, float To) armLength, float riseSeconds);

    /// <summary>Shakes the present view; the latest shake counts.</summary>
    void DoCameraShake(float amplitude, float seconds);
}
