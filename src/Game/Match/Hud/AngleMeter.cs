/*
 * Shows the aim as a height from 0 to 1 that drives both the mark's anchor and the displayed
 * degrees. SetAngle converts pitches to that height, and RememberPreviousAngle copies the current
 * text and height to the second mark. Zooming has two styles, chosen by remote config: along with
 * a camera zoom the meter appears and disappears, otherwise it stays visible and only grows and
 * shrinks.
 */
using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Tweens;
using Farshot.Game.Combat.Aiming;
using Farshot.Game.Config.Remote;

namespace Farshot.Game.Match.Hud;

/// <summary>Meter of the aiming angle, with a mark for the previous shot.</summary>
public sealed class AngleMeter : Component
{
    public const float MinAngle = -15; // displayed degrees at the lowest and highest possible aim
    public const float MaxAngle = 75;

    private const string ReplaceAngle = "{angle}";
    private const float ZoomScale = 1.5f;
    private const float ZoomInStartScale = 0.8f;
    private const float ZoomOutEndScale = 0.8f;
    private const float ZoomInTotalDuration = 0.75f;
    private const float ZoomOutTotalDuration = 0.25f;

    [Inject] private readonly RemoteConfigsManager configs = null!;

    /// <summary>
    /// Holds the label's initial text as a template, because the label itself is overwritten with
    /// each angle.
    /// </summary>
    private string angleFormat = ReplaceAngle;
    private Tween? zoom;

    /// <summary>Its text contains the placeholder {angle}.</summary>
    public required Label AngleText { get; set; }
    public required Label PreviousAngleText { get; set; }

    /// <summary>Marks on the scale, at the height of the aim.</summary>
    public required Placement AngleMark { get; set; }
    public required Placement PreviousAngleMark { get; set; }

    /// <summary>Aiming hint for beginners; hidden by the first movement.</summary>
    public required SceneObject Hint { get; set; }

    private AimingSystemRemoteConfig Aiming => configs.Get<AimingSystemRemoteConfig>();

    /// <param name="minAngle">All three are pitches: the lowest value aims highest.</param>
    public void SetAngle(float minAngle, float maxAngle, float currentAngle)
    {
        Hint.Active = false;
        // Pitches from -60 to 20 with the aim at -20 give (-20 - 20) / (-60 - 20) = 0.5, shown as
        // 30 degrees. Equal limits give 0 instead of a division by zero.
        Show(maxAngle == minAngle ? 0 : Math.Clamp((currentAngle - maxAngle) / (minAngle - maxAngle), 0, 1));
    }

    public void SetVisible(bool isVisible) => Object.Active = isVisible;

    public void RememberPreviousAngle()
    {
        // Copies what the meter shows now, so it has to be called before the next SetAngle.
        PreviousAngleMark.Object.Active = true;
        PreviousAngleText.Text = AngleText.Text;
        Hang(PreviousAngleMark, AngleMark.AnchorMin.Y);
    }

    public void ForgetPreviousAngle() => PreviousAngleMark.Object.Active = false;

    public void ZoomIn()
    {
        if (!Aiming.EnableAimingMeterZoomIn) return;
        // Without this, a zoom-out still running could hide the meter again after it was shown.
        zoom?.Kill();
        var left = 1f;
        if (Aiming.EnableCameraZoomIn)
        {
            SetVisible(true);
            Transform.Scale = new(ZoomInStartScale);
        }
        else left = 1 - ZoomedShare;
        // A zoom that starts partway takes only the remaining share of the time: from scale 1.25
        // half is left, so 0.375 seconds.
        zoom = Transform.ScaleTo(ZoomScale, left * ZoomInTotalDuration);
    }

    public void ZoomOut()
    {
        if (!Aiming.EnableAimingMeterZoomIn) return;
        zoom?.Kill();
        zoom = Aiming.EnableCameraZoomIn
            ? Transform.ScaleTo(ZoomOutEndScale, ZoomOutTotalDuration).Then(() => SetVisible(false))
            : Transform.ScaleTo(1, ZoomedShare * ZoomOutTotalDuration);
    }

    protected override void OnCreate()
    {
        // Must be read before the first replacement below, or the placeholder would be lost.
        angleFormat = AngleText.Text;
        ForgetPreviousAngle();
        AngleText.Text = angleFormat.Replace(ReplaceAngle, "0");
        Hang(AngleMark, 0.5f);
    }

    /// <summary>
    /// Progress of the zoom from scale 1 to 1.5, so 1.25 gives 0.5. Scales below 1 count as 0.
    /// </summary>
    private float ZoomedShare => Math.Clamp((Transform.Scale.X - 1) / (ZoomScale - 1), 0, 1);

    private void Show(float height)
    {
        // Whole degrees. The third section of the format prints values that round to zero as "0",
        // never "-0".
        AngleText.Text = angleFormat.Replace(ReplaceAngle, $"{MinAngle + height * (MaxAngle - MinAngle):0;-0;0}");
        Hang(AngleMark, height);
    }

    /// <summary>
    /// Moves both vertical anchors to the same height and keeps the horizontal ones.
    /// </summary>
    private static void Hang(Placement mark, float height) =>
        (mark.AnchorMin, mark.AnchorMax) = (new(mark.AnchorMin.X, height), new Vector2(mark.AnchorMax.X, height));
}
