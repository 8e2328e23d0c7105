using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Tweens;

namespace Farshot.Game.UI.Kit;

/// <summary>Visual state of an on/off switch: moves the knob and turns the track green.</summary>
public sealed class SwitchLook : GlidingLook
{
    public bool IsOn
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            GlideTo(value ? 1 : 0, 0.15f, Ease.OutQuad);
        }
    }

    public Placement? Knob { get; set; }
    public Graphic? Track { get; set; }

    protected override void OnEnable() => JumpTo(IsOn ? 1 : 0);

    protected override void Show(float place)
    {
        if (Knob.Live is { } knob) knob.AnchorMin = knob.AnchorMax = knob.Pivot = new(place, 0.5f);
        Track.Live?.Alpha = place;
    }
}
