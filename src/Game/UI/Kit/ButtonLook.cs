using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Tweens;
using Farshot.Game.Feedback.Input;
using Farshot.Game.UI.Kit.Skins;

namespace Farshot.Game.UI.Kit;

/// <summary>Visual state of a button: moves down while pressed, and is grey while it is not usable.</summary>
public sealed class ButtonLook : GlidingLook, IPressLook
{
    public Tone Tone { get; set => Set(ref field, value); } = Tone.Blue;
    public float Radius { get; set => Set(ref field, value); } = 34;
    public float Lip { get; set => Set(ref field, value); } = 14;

    /// <summary>False turns the button grey. This only affects the look: the click handler must check whether the action is available.</summary>
    public bool IsUsable { get; set => Set(ref field, value); } = true;

    public Surface? Surface { get; set; }

    /// <summary>The content that moves with the button's face.</summary>
    public Placement? Face { get; set; }

    public void ShowPress(bool isDown) => GlideTo(isDown ? 1 : 0, isDown ? 0.08f : 0.15f, isDown ? Ease.OutQuad : Ease.OutBack);

    protected override void OnDisable()
    {
        base.OnDisable();
        JumpTo(0); // the pointer may be released elsewhere
    }

    protected override void Show(float place)
    {
        ButtonSkin skin = new(IsUsable ? Tone : Tone.Grey, Radius, Lip, place);
        Surface.Live?.Skin = skin;
        if (Face.Live is { } face) face.Position = face.Position with { Y = Lip / 2 - skin.Depth };
    }

    private void Set<T>(ref T field, T value)
    {
        field = value;
        if (IsRunning) Show(Place);
    }
}
