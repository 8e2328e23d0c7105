using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Screens;
using Farshot.Game.UI.Tweening;

namespace Farshot.Game.Features.ActionTournament.Screens;

/// <summary>Base of the tournament's screens. Closing is delayed, so that an accidental touch does not close the screen unseen.</summary>
public abstract class ActionTournamentBaseView : UiScreenBase
{
    private const double CloseEnabledDelay = 1; // seconds

    private int armings;

    /// <summary>Close buttons, which appear after the delay.</summary>
    public IReadOnlyList<Button> CloseButtons { get; set; } = [];

    /// <summary>Label of the remaining time.</summary>
    public Label? Timer { get; set; }

    /// <summary>Raised when the player closes the screen.</summary>
    public event Action? OnExitButtonClicked;

    /// <summary>Hides the close buttons and shows them again after the delay.</summary>
    public async Task EnableCloseButtonsWithDelay(CancellationToken cancel)
    {
        var arming = ++armings;
        foreach (var button in CloseButtons) button.Object.Active = false;
        await Wait.Seconds(CloseEnabledDelay, Clock.Unscaled, cancel);
        if (arming != armings) return;
        foreach (var button in CloseButtons)
        {
            button.Object.Active = true;
            button.Object.PlayMotion("swell_in");
        }
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        foreach (var button in CloseButtons) button.OnPointerClick += Exit;
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        EnableCloseButtonsWithDelay(WhileRunning).Forget();
    }

    protected void Exit() => OnExitButtonClicked.Raise(this);
}
