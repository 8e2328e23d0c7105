using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Screens;
using Farshot.Game.UI.Tweening;

namespace Farshot.Game.Features.ActionTournament.Screens;

/// <summary>A screen of the tournament. For a moment it cannot be closed, so that no hasty touch takes it away unseen.</summary>
public abstract class ActionTournamentBaseView : UiScreenBase
{
    private const double CloseEnabledDelay = 1; // seconds

    private int armings;

    /// <summary>The crosses with which the player leaves. They appear when he may.</summary>
    public IReadOnlyList<Button> CloseButtons { get; set; } = [];

    /// <summary>The time that is left.</summary>
    public Label? Timer { get; set; }

    /// <summary>The player wants to leave.</summary>
    public event Action? OnExitButtonClicked;

    /// <summary>Takes the crosses away and brings them back after a moment.</summary>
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
