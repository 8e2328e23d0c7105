namespace Farshot.Game.Quests.Tutorials;

/// <summary>What a step of a lesson changes while it is the current one. The services it asks for come with its anchor.</summary>
public interface ITutorialStepBehavior
{
    void Activate();

    /// <summary>Takes back what it has changed. It is called once for each Activate, also when the anchor goes.</summary>
    void Deactivate();
}
