using System.Numerics;
using Farshot.Engine.Canvas;
using Farshot.Engine.Input;
using Farshot.Engine.Tweens;
using Farshot.Game.UI.Kit;

namespace Farshot.Game.UI.Effects;

/// <summary>Gives way under the finger: for cards and pictures that can be touched and are no buttons.</summary>
public sealed class PressedUIElement : GlidingLook, IPressable
{
    public float ScalingDuration { get; set; } = 0.08f;
    public Vector3 DefaultScale { get; set; } = Vector3.One;
    public Vector3 PressedScale { get; set; } = new(0.85f);

    public void Press(in Pointer pointer) => GlideTo(1, ScalingDuration, Ease.OutQuad);

    public void Release(in Pointer pointer, bool isClick) => GlideTo(0, ScalingDuration, Ease.OutQuad);

    protected override void OnDisable()
    {
        base.OnDisable();
        JumpTo(0); // the finger may be lifted elsewhere
    }

    protected override void Show(float place) => Transform.Scale = Vector3.Lerp(DefaultScale, PressedScale, place);
}
