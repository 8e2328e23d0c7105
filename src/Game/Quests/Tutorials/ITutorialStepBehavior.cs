namespace Farshot.Game.Quests.Tutorials;

/// <summary>An effect of a tutorial step that lasts while the step is current. Its anchor injects the services.</summary>
public interface ITutorialStepBehavior
{
    void Activate();

    /// <summary>Reverts the effect. Called once for each Activate, also when the anchor is destroyed.</summary>
    void Deactivate();
}
