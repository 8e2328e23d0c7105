using Farshot.Engine;
using Farshot.Game.Core.Scheduling;
using Farshot.Game.Feedback;
using Farshot.Game.Feedback.Audio;
using Farshot.Game.Feedback.Haptics;

namespace Farshot.Game.Menu.Navigation;

/// <summary>View of the tab bar at the bottom of the main menu.</summary>
public sealed class NavigationBarView : MainMenuViewBase
{
    [Inject] private readonly GameStateManager states = null!;
    [Inject] private readonly SoundManager sounds = null!;
    [Inject] private readonly HapticsManager haptics = null!;

    private bool isInCooldown;

    /// <summary>Seconds without input after a tap, so that two fingers cannot start two switches.</summary>
    public float ClickCooldown { get; set; } = 0.5f;

    public required IReadOnlyList<(GameState State, NavigationViewElement Element)> StateElements { get; set; }

    /// <summary>Raised with the page and the wins that unlock it.</summary>
    public event Action<(GameState Page, int UnlockWins)>? LockedTabClicked;

    public void ShowSelected(GameState state)
    {
        foreach (var (itsState, element) in StateElements) element.SetSelected(itsState == state);
    }

    public void SetTabLocked(bool isLocked, GameState targetState, int winsRequired) => Find(targetState)?.SetLocked(isLocked, winsRequired);
    public void SetIndicated(bool isIndicated, GameState targetState) => Find(targetState)?.SetIndicated(isIndicated);

    protected override void OnCreate()
    {
        foreach (var (state, element) in StateElements) element.Button.OnPointerClick += () => ProcessClick(state, element).Forget();
    }

    protected override void OnDisable() => isInCooldown = false;

    private async Task ProcessClick(GameState state, NavigationViewElement element)
    {
        if (isInCooldown) return;
        if (element.IsLocked)
        {
            sounds.Play(SoundConstants.General.Click, force: true);
            haptics.PlayDeny();
            LockedTabClicked.Raise((state, element.UnlockWins), this);
            return;
        }
        isInCooldown = true;
        sounds.Play(SoundConstants.General.TabSwitch, force: true);
        haptics.PlayAction(HapticsAction.UITap);
        SwitchState(state, element);
        await Wait.Seconds(ClickCooldown, cancel: WhileRunning);
        isInCooldown = false;
    }

    private void SwitchState(GameState targetState, NavigationViewElement element)
    {
        if (states.CurrentState is not GameState.MainMenu && !MainMenuTabManager.IsPage(states.CurrentState)) return; // what is above a page must be closed first
        if (targetState == states.CurrentState) element.SetTap();
        else states.SetState(targetState);
    }

    private NavigationViewElement? Find(GameState state)
    {
        foreach (var (itsState, element) in StateElements)
            if (itsState == state) return element;
        Log.Error($"Could not find lock view element for {state}");
        return null;
    }
}
