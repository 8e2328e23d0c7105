using Farshot.Engine;

namespace Farshot.Game.Quests.Tutorials;

/// <summary>
/// Places a tutorial step in a scene: while the step is current and this component runs, its behaviours are active. Several
/// anchors may share a step. This base class waits for other code to complete the step.
/// </summary>
public class TutorialStepAnchor : Component
{
    [Inject] private readonly TutorialManager tutorials = null!;
    [Inject] private readonly Scope services = null!;

    /// <summary>The step's id.</summary>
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

    /// <summary>Starts waiting for whatever completes the step.</summary>
    protected virtual void Begin() { }
    protected virtual void End() { }

    protected override void OnCreate()
    {
        foreach (var behavior in Behaviors) services.Inject(behavior);
    }

    protected override void OnEnable() => tutorials.RegisterTutorialAnchor(this);

    /// <summary>Reverts all effects: time scale, lifted elements. If the step is still current, it starts again with the next anchor.</summary>
    protected override void OnDisable()
    {
        tutorials.UnregisterTutorialAnchor(this);
        Deactivate();
    }

    private void Guard(Action call)
    {
        try { call(); }
        catch (Exception error) { Log.Error($"The step {Id} of a lesson failed", error); }
    }
}
