using Farshot.Engine.Canvas;
using Farshot.Engine.Input;
using Farshot.Engine.Tweens;

namespace Farshot.Game.UI.Kit;

/// <summary>Shrinks while it is pressed: for pictures that can be touched but are no keys.</summary>
public sealed class PressedUIElement : GlidingLook, IPressable
{
    public float ScalingDuration { get; set; } = 0.08f;
    public float DefaultScale { get; set; } = 1;
    public float PressedScale { get; set; } = 0.85f;

    public void Press(in Pointer pointer) => GlideTo(1, ScalingDuration, Ease.OutQuad);

    public void Release(in Pointer pointer, bool isClick) => GlideTo(0, ScalingDuration, Ease.OutQuad);

    protected override void OnDisable()
    {
        base.OnDisable();
        JumpTo(0); // the finger may be lifted elsewhere
    }

    protected override void Show(float place) => Transform.Scale = new(float.Lerp(DefaultScale, PressedScale, place));
}
