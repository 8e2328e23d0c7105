using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Tweens;
using Farshot.Game.Feedback.Input;

namespace Farshot.Game.UI.Kit;

/// <summary>Scales a part of an element down while the element is pressed.</summary>
public sealed class PressedEffect : GlidingLook, IPressLook
{
    /// <summary>Must not contain the element's hit area: a press near the edge would miss the smaller one.</summary>
    public required SceneObject ScaledTransform { get; set; }

    /// <summary>Seconds of each direction.</summary>
    public float ScalingDuration { get; set; } = 0.08f;

    public Vector3 DefaultScale { get; set; } = Vector3.One;
    public Vector3 PressedScale { get; set; } = new(0.85f);

    public void ShowPress(bool isDown) => GlideTo(isDown ? 1 : 0, ScalingDuration, Ease.OutQuad);

    protected override void OnDisable()
    {
        base.OnDisable();
        JumpTo(0); // the pointer may be released elsewhere
    }

    protected override void Show(float place) => ScaledTransform.Live?.Transform.Scale = Vector3.Lerp(DefaultScale, PressedScale, place);
}
