using Farshot.Engine;
using Farshot.Game.Core.Scheduling;
using Farshot.Game.Feedback.Input;

namespace Farshot.Game.Quests.Tutorials;

// What completes a step by itself.

/// <summary>A click on a button, or on whatever else can be touched.</summary>
public sealed class TutorialStepInteractableAnchor : TutorialStepAnchor
{
    public required Interactable Interactable { get; set; }

    protected override void Begin() => Interactable.OnPointerClick += Complete;
    protected override void End() => Interactable.OnPointerClick -= Complete;
}

/// <summary>
/// Something about the player's progress. Where a lesson begins with it, it waits until nothing else goes on, and in the lobby for a
/// return on which nothing else has come.
/// </summary>
public sealed class TutorialStepConditionAnchor : TutorialStepAnchor
{
    private const int LooksAround = 3;
    private const double SecondsBetween = 0.3;

    [Inject] private readonly GameStateManager states = null!;
    [Inject] private readonly SchedulerSystem scheduler = null!;

    /// <summary>There is something to tell, as soon as nothing else goes on.</summary>
    public bool IsWaiting { get; private set; }

    public required Condition Condition { get; set; }

    /// <summary>Its place is seen on every page, and the lesson begins in the lobby.</summary>
    public bool NeedsLobby { get; set; } = true;

    private bool IsCalm => scheduler.IsInIdle(NeedsLobby) && (!NeedsLobby || scheduler.IsInPeace);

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
            // popups come one after the other
            for (var calm = 0; calm < LooksAround; calm = Tutorials.IsUnderWay(Id) || IsCalm ? calm + 1 : 0)
                await Wait.Seconds(SecondsBetween, Clock.Unscaled, WhileRunning);
            if (!IsActivated || !Condition.IsSatisfying) return;
            if (NeedsLobby) scheduler.LeaveInPeace();
            Complete();
        }
        catch (OperationCanceledException) when (!IsRunning) { }
        finally { IsWaiting = false; }
    }
}
