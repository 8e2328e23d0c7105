using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Tweens;

namespace Farshot.Game.UI.Kit;

/// <summary>A tab of the strip along the lower edge: it rises and grows while its page is open.</summary>
public sealed class TabLook : Component
{
    private const float Seconds = 0.18f;

    private float rise;
    private Tween? moving;

    public bool IsOpen
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            if (!IsRunning) return;
            moving?.Kill();
            moving = Tween.To(this, static look => look.rise, static (look, amount) => look.Show(amount), value ? 1 : 0, Seconds).With(Ease.OutBack).On(TweenClock.Unscaled);
        }
    }

    public SceneObject? Raised { get; set; }
    public Placement? Icon { get; set; }
    public Label? Name { get; set; }

    protected override void OnEnable() => Show(IsOpen ? 1 : 0);
    protected override void OnDisable() => moving?.Kill();

    private void Show(float amount)
    {
        rise = amount;
        if (Object.Get<Placement>() is { } place) place.Share = 1 + amount / 2;
        if (Raised.Live is { } raised) raised.Active = amount > 0.01f;
        if (Icon.Live is { } icon)
        {
            icon.SizeDelta = new(104 + 46 * amount);
            icon.Position = new(0, 58 + 18 * amount);
        }
        if (Name.Live is { } name) name.Style = IsOpen ? Tabs.OpenName : Tabs.ClosedName;
    }
}
