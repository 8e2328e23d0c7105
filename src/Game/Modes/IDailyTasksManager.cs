namespace Farshot.Game.Modes;

/// <summary>The daily tasks as the main menu sees them.</summary>
public interface IDailyTasksManager
{
    /// <summary>A task was completed, or its reward was claimed.</summary>
    event Action? OnTasksChanged;

    bool IsUnlocked { get; }

    /// <summary>A reward can be claimed.</summary>
    bool HasRewardToClaim { get; }
}
