using Farshot.Engine;
using Farshot.Game.Core;

namespace Farshot.Game.Combat.Cameras;

/// <summary>The cameras of a duel. The one of a match scene is registered under <see cref="Id"/>; elsewhere there is none.</summary>
public interface ICamerasController
{
    public const string Id = "CamerasController";

    void SetPlayerCameraActive();

    /// <summary>Comes near while the player aims.</summary>
    void SetPlayerZoomCameraActive(Transform follow, Transform lookAt, EquipmentSlotType weapon);

    /// <param name="pitch">Of the player's aim, in degrees; negative looks up.</param>
    void SetAimingAngle(EquipmentSlotType weapon, float pitch);

    /// <param name="elevation">Of the shot that would be made, in degrees; positive goes up.</param>
    void SetAimPose(bool isAiming, float elevation);

    /// <summary>Holds the view on the struck player while he gets up.</summary>
    void AnchorPlayerHitCamera(Transform lookTarget);
    void BlendPlayerHitCameraToPlayer(float seconds);
    void ReleasePlayerHitCamera();

    /// <summary>The player's camera, which comes round to the opponent as the player arrives somewhere.</summary>
    void SetPlayerCameraActiveEasingToFacing(Transform lookTarget, float seconds);
    void ReleasePlayerCamera();

    void SetEnemyMovementCameraActive(Transform follow, Transform lookAt);

    /// <summary>Shakes the present view; the latest shake counts.</summary>
    /// <param name="grows">It begins softly and grows to the amplitude.</param>
    void DoCameraShake(float amplitude, float seconds, bool grows = false) { }
}
