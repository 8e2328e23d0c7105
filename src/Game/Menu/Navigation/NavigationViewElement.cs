using System.Globalization;
using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Tweens;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Tweening;

namespace Farshot.Game.Menu.Navigation;

/// <summary>Button of the navigation bar, with its states: selected, locked, or with a badge.</summary>
public sealed class NavigationViewElement : Component
{
    public required Button Button { get; set; }
    public required TabLook Look { get; set; }

    /// <summary>Replaces the icon while the page is locked.</summary>
    public required SceneObject Lock { get; set; }
    public required Label LockWins { get; set; }
    public required Image Icon { get; set; }
    public required SceneObject Indicator { get; set; }

    public bool IsLocked { get; private set; }
    public int UnlockWins { get; private set; }

    public bool IsSelected => Look.IsOpen;

    public void SetSelected(bool isSelected) => Look.IsOpen = isSelected;

    public void SetLocked(bool isLocked, int unlockWins)
    {
        (IsLocked, UnlockWins) = (isLocked, unlockWins);
        LockWins.Text = unlockWins.ToString(CultureInfo.InvariantCulture);
        Lock.Active = isLocked;
        Icon.Alpha = isLocked ? 0.35f : 1;
    }

    public void SetIndicated(bool isIndicated) => Indicator.Active = isIndicated;

    /// <summary>Animation for a tap on the page that is already open.</summary>
    public void SetTap() => Icon.Object.PlayMotion("tab_tap", clock: TweenClock.Unscaled);
}
