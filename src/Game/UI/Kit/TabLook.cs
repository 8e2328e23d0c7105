using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Tweens;

namespace Farshot.Game.UI.Kit;

/// <summary>Visual state of a tab in the bottom bar: raised and larger while its page is open.</summary>
public sealed class TabLook : GlidingLook
{
    public bool IsOpen
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            GlideTo(value ? 1 : 0, 0.18f, Ease.OutBack);
        }
    }

    public SceneObject? Raised { get; set; }
    public Placement? Icon { get; set; }
    public Label? Name { get; set; }

    protected override void Show(float place)
    {
        Object.Get<Placement>()?.Share = 1 + place / 2;
        Raised.Live?.Active = place > 0.01f;
        if (Icon.Live is { } icon)
        {
            icon.SizeDelta = new(104 + 46 * place);
            icon.Position = new(0, 58 + 18 * place);
        }
        Name.Live?.Style = IsOpen ? Tabs.OpenName : Tabs.ClosedName;
    }
}
