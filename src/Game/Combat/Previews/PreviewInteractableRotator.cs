using Farshot.Engine;
using Farshot.Game.Feedback.Input;

namespace Farshot.Game.Combat.Previews;

/// <summary>Pointer area whose horizontal drags rotate a figure about its vertical axis.</summary>
public class PreviewInteractableRotator : Interactable
{
    private const float RotationSpeed = -0.35f; // degrees for each pixel to the right

    private float angle;
    private float lastTravel;
    private bool isTouched;

    /// <summary>The angle of the figure whenever the screen is shown.</summary>
    public float RestAngleY { get; set; } = 45;

    /// <summary>The rotated figure.</summary>
    [NotAuthored] public Transform? PreviewTransform { get; set; }

    /// <summary>The last touch has been a drag, also if it ended where it began.</summary>
    protected bool HasTurned { get; private set; }

    protected override void OnEnable()
    {
        base.OnEnable();
        OnPointerDown += Touch;
        OnPointerUp += LetGo;
        TurnTo(angle = RestAngleY);
    }

    protected override void OnDisable()
    {
        OnPointerDown -= Touch;
        OnPointerUp -= LetGo;
        isTouched = false;
        base.OnDisable();
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (!isTouched || PreviewTransform is not { Object.IsDestroyed: false }) return;
        var travel = InputData.Touch.AbsoluteDelta.X;
        if (travel == lastTravel) return;
        angle += (travel - lastTravel) * RotationSpeed;
        lastTravel = travel;
        HasTurned |= MathF.Abs(travel) > ClickThresholdOffset;
        TurnTo(angle);
    }

    /// <summary>Turns the figure about its vertical axis, relative to its stand, which may face anywhere.</summary>
    protected void TurnTo(float degrees)
    {
        if (PreviewTransform is { Object.IsDestroyed: false } figure) figure.Rotation = Turn.ByAngles(0, degrees);
    }

    private void Touch() => (isTouched, HasTurned, lastTravel) = (true, false, InputData.Touch.AbsoluteDelta.X);

    private void LetGo() => isTouched = false;
}
