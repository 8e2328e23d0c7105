using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Input;
using Farshot.Engine.Tweens;
using Farshot.Game.Feedback.Input;

namespace Farshot.Game.UI.Kit;

/// <summary>Makes a button look like one: a key that goes down under the finger, and turns grey while it is of no use.</summary>
public sealed class ButtonLook : GlidingLook, IPressable
{
    public Tone Tone { get; set => Set(ref field, value); } = Tone.Blue;
    public float Radius { get; set => Set(ref field, value); } = 34;
    public float Lip { get; set => Set(ref field, value); } = 14;

    /// <summary>False turns the button grey. It is only a look: whoever handles clicks decides whether they count.</summary>
    public bool IsUsable { get; set => Set(ref field, value); } = true;

    public Surface? Surface { get; set; }

    /// <summary>What stands on the key and moves with it.</summary>
    public Placement? Face { get; set; }

    /// <summary>A button that does not react does not go down either.</summary>
    public void Press(in Pointer pointer)
    {
        if (Object.Get<Interactable>() is null or { IsReacting: true }) GlideTo(1, 0.08f, Ease.OutQuad);
    }

    public void Release(in Pointer pointer, bool isClick) => GlideTo(0, 0.15f, Ease.OutBack);

    protected override void OnDisable()
    {
        base.OnDisable();
        JumpTo(0); // the finger may be lifted elsewhere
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
