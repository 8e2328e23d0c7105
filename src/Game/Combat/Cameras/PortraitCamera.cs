using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Animation;
using Farshot.Engine.Cameras;
using Farshot.Game.Combat.Characters;

namespace Farshot.Game.Combat.Cameras;

/// <summary>Keeps a fighter's face in the picture of the camera on its object. It sleeps while there is nobody to draw.</summary>
public sealed class PortraitCamera : Component
{
    private static readonly Vector3 HeadCentre = new(0, 0.2f, 0); // above the joint of the head

    private Character? fighter;

    /// <summary>How far below the middle of the head it looks.</summary>
    public float AimHeight { get; set; }

    public float CameraDistance { get; set; } = 2;

    /// <summary>Which side of the fighter is seen: -1 is his back.</summary>
    public float FacingSign { get; set; } = 1;

    /// <summary>Otherwise it only turns to him, from where it was put.</summary>
    public bool SetsPosition { get; set; } = true;

    /// <summary>Added to the camera's place, in the fighter's own axes.</summary>
    public Vector3 LocalPositionOffset { get; set; }

    /// <summary>An extra turn of the camera, in degrees.</summary>
    public Vector3 EulerOffsetAfterLookAt { get; set; }

    /// <summary>Begins to draw a fighter.</summary>
    public CameraTexture Show(Character fighter)
    {
        this.fighter = fighter;
        Object.Active = true;
        return Object.Require<Camera>().Target!;
    }

    public void Hide()
    {
        fighter = null;
        Object.Active = false;
    }

    protected override void OnDestroy() => Object.Get<Camera>()?.Target?.Dispose();

    protected override void OnLateUpdate()
    {
        if (fighter.Live?.Components.GetBodyPart(HumanBone.Head) is not { } head) return;
        var body = fighter!.Transform;
        var aim = head.Transform.WorldPosition + HeadCentre - Vector3.UnitY * AimHeight;
        var ahead = Turn.Towards(body.Forward with { Y = 0 });
        if (SetsPosition) Transform.WorldPosition = aim + Vector3.Transform(new(0, 0, FacingSign * CameraDistance), ahead) + body.ToWorldDirection(LocalPositionOffset);
        Transform.LookAt(aim);
        Transform.WorldRotation *= Turn.ByAngles(EulerOffsetAfterLookAt);
    }
}
