using Farshot.Engine;
using Farshot.Game.Feedback.Input;

namespace Farshot.Game.Combat.Previews;

/// <summary>Pointer area whose horizontal drags rotate a figure about its vertical axis.</summary>
public class PreviewInteractableRotator : Interactable
{
    private const float RotationSpeed = -0.35f; // degrees for each canvas unit to the right

    private float angle;
    private float lastTravel;
    private bool isTouched;

    /// <summary>Rotation of the figure whenever the screen is shown.</summary>
    public float RestAngleY { get; set; } = 45;

    /// <summary>The rotated figure.</summary>
    [NotAuthored] public Transform? PreviewTransform { get; set { field = value; TurnToRest(); } }

    protected override void OnEnable()
    {
        base.OnEnable();
        OnPointerDown += Touch;
        OnPointerUp += LetGo;
        TurnToRest();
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
        if (!isTouched) return;
        var travel = InputData.Touch.AbsoluteDelta.X;
        if (travel == lastTravel) return;
        angle += (travel - lastTravel) * RotationSpeed;
        lastTravel = travel;
        Show();
    }

    private void Touch() => (isTouched, lastTravel) = (true, InputData.Touch.AbsoluteDelta.X);

    private void LetGo() => isTouched = false;

    private void TurnToRest()
    {
        angle = RestAngleY;
        Show();
    }

    private void Show()
    {
        if (PreviewTransform is { Object.IsDestroyed: false } figure) figure.Rotation = Turn.ByAngles(0, angle); // local: the parent may face anywhere
    }
}
