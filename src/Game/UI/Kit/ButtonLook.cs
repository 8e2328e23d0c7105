using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Input;
using Farshot.Engine.Tweens;

namespace Farshot.Game.UI.Kit;

/// <summary>Makes a button look like one: a key that goes down under the finger, and turns grey while it is of no use.</summary>
public sealed class ButtonLook : Component, IPressable
{
    private const float PressSeconds = 0.08f;
    private const float ReleaseSeconds = 0.15f;

    private float press;
    private Tween? moving;

    public Tone Tone { get; set => Set(ref field, value); } = Tone.Blue;
    public float Radius { get; set => Set(ref field, value); } = 34;
    public float Lip { get; set => Set(ref field, value); } = 14;

    /// <summary>False turns the button grey. It is only a look: whoever handles clicks decides whether they count.</summary>
    public bool IsUsable { get; set => Set(ref field, value); } = true;

    public Surface? Surface { get; set; }

    /// <summary>What stands on the key and moves with it.</summary>
    public Placement? Face { get; set; }

    public void Press(in Pointer pointer) => MoveTo(1, PressSeconds, Ease.OutQuad);
    public void Release(in Pointer pointer, bool isClick) => MoveTo(0, ReleaseSeconds, Ease.OutBack);

    protected override void OnEnable() => Show(0);
    protected override void OnDisable() => moving?.Kill();

    private void MoveTo(float end, float seconds, Ease ease)
    {
        moving?.Kill();
        moving = Tween.To(this, static look => look.press, static (look, value) => look.Show(value), end, seconds).With(ease).On(TweenClock.Unscaled);
    }

    private void Show(float value)
    {
        press = value;
        ButtonSkin skin = new(IsUsable ? Tone : Tone.Grey, Radius, Lip, press);
        if (Surface.Live is { } surface) surface.Skin = skin;
        if (Face.Live is { } face) face.Position = face.Position with { Y = Lip / 2 - skin.Depth };
    }

    private void Set<T>(ref T field, T value)
    {
        field = value;
        if (IsRunning) Show(press);
    }
}
