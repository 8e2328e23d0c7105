using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Tweens;

namespace Farshot.Game.UI.Kit;

/// <summary>Shows whether something is on: the knob slides over, and the track turns green behind it.</summary>
public sealed class SwitchLook : Component
{
    private const float Seconds = 0.15f;

    private float shown;
    private Tween? moving;

    public bool IsOn
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            if (!IsRunning) return;
            moving?.Kill();
            moving = Tween.To(this, static look => look.shown, static (look, place) => look.Show(place), value ? 1 : 0, Seconds).On(TweenClock.Unscaled);
        }
    }

    public Placement? Knob { get; set; }
    public Graphic? Track { get; set; }

    protected override void OnEnable()
    {
        if (Object.Get<Toggle>() is { } toggle)
        {
            toggle.Toggled += Follow;
            IsOn = toggle.IsOn;
        }
        Show(IsOn ? 1 : 0);
    }

    protected override void OnDisable()
    {
        moving?.Kill();
        if (Object.Get<Toggle>() is { } toggle) toggle.Toggled -= Follow;
    }

    private void Follow(bool isOn) => IsOn = isOn;

    private void Show(float place)
    {
        shown = place;
        if (Knob.Live is { } knob) knob.AnchorMin = knob.AnchorMax = knob.Pivot = new(place, 0.5f);
        if (Track.Live is { } track) track.Alpha = place;
    }
}
