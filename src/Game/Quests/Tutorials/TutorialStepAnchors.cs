using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.Core.Scheduling;
using Farshot.Game.Feedback.Input;

namespace Farshot.Game.Quests.Tutorials;

// Anchors that complete their step themselves.

/// <summary>Completes its step with a click on an <see cref="Interactable"/>.</summary>
public sealed class TutorialStepInteractableAnchor : TutorialStepAnchor
{
    public required Interactable Interactable { get; set; }

    protected override void Begin() => Interactable.OnPointerClick += Complete;
    protected override void End() => Interactable.OnPointerClick -= Complete;
}

/// <summary>
/// Completes its step when a <see cref="Condition"/> is met. As the first step of a sequence it waits until no popup is open or about
/// to open, and nothing covers the anchor.
/// </summary>
public sealed class TutorialStepConditionAnchor : TutorialStepAnchor
{
    private const int FreeChecks = 3; // in a row before the sequence starts, since popups may follow each other
    private const double SecondsBetweenChecks = 0.3;

    [Inject] private readonly GameStateManager states = null!;
    [Inject] private readonly SchedulerSystem scheduler = null!;
    [Inject] private readonly Canvas canvas = null!;

    /// <summary>The condition is met, but a popup delays the sequence.</summary>
    public bool IsWaiting { get; private set; }

    public required Condition Condition { get; set; }

    /// <summary>The sequence starts only in the lobby, although its anchor is visible on every page.</summary>
    public bool NeedsLobby { get; set; } = true;

    private bool IsFree => scheduler.IsInIdle(NeedsLobby) && (!NeedsLobby || !scheduler.ArePopupsDelayed)
        && (Transform.Placement is null || canvas.IsOnTop(Object));

    protected override void Begin()
    {
        Services.Inject(Condition);
        Condition.Initialize();
        Condition.OnSatisfied += Check;
        states.OnMainMenuEntered += Check;
        Check();
    }

    protected override void End()
    {
        states.OnMainMenuEntered -= Check;
        Condition.OnSatisfied -= Check;
        Condition.Release();
    }

    private void Check(Condition condition) => Check();

    private void Check()
    {
        if (!IsWaiting && Condition.IsSatisfying) CompleteInTurn().Forget();
    }

    private async Task CompleteInTurn()
    {
        IsWaiting = true;
        try
        {
            for (var free = 0; free < FreeChecks; free = Tutorials.IsUnderWay(Id) || IsFree ? free + 1 : 0)
                await Wait.Seconds(SecondsBetweenChecks, Clock.Unscaled, WhileRunning);
            if (IsActivated && Condition.IsSatisfying) Complete();
        }
        catch (OperationCanceledException) when (!IsRunning) { }
        finally { IsWaiting = false; }
    }
}
