using Farshot.Engine;

namespace Farshot.Game.Quests.Tutorials;

/// <summary>
/// The place of a lesson's step: while the step is the current one, and this component runs, its behaviours do what they do.
/// Several anchors may have the same step. This one waits until somebody else completes it.
/// </summary>
public class TutorialStepAnchor : Component
{
    [Inject] private readonly TutorialManager tutorials = null!;
    [Inject] private readonly Scope services = null!;

    /// <summary>The step.</summary>
    public required string Id { get; set; }

    public IReadOnlyList<ITutorialStepBehavior> Behaviors { get; set; } = [];

    public bool IsActivated { get; private set; }

    protected TutorialManager Tutorials => tutorials;
    protected Scope Services => services;

    public void Activate()
    {
        if (IsActivated) return;
        IsActivated = true;
        foreach (var behavior in Behaviors) Guard(behavior.Activate);
        Guard(Begin);
    }

    public void Deactivate()
    {
        if (!IsActivated) return;
        IsActivated = false;
        foreach (var behavior in Behaviors) Guard(behavior.Deactivate);
        Guard(End);
    }

    public void Complete() => tutorials.CompleteTutorialStep(Id);

    /// <summary>Begins to wait for what completes the step.</summary>
    protected virtual void Begin() { }
    protected virtual void End() { }

    protected override void OnCreate()
    {
        foreach (var behavior in Behaviors) services.Inject(behavior);
    }

    protected override void OnEnable() => tutorials.RegisterTutorialAnchor(this);

    /// <summary>Nothing stays behind: time runs again, and what was lifted goes back. Where the step still waits, it begins anew.</summary>
    protected override void OnDisable()
    {
        tutorials.UnregisterTutorialAnchor(this);
        Deactivate();
    }

    private void Guard(Action call)
    {
        try { call(); }
        catch (Exception error) { Log.Error($"The step {Id} of a lesson", error); }
    }
}
