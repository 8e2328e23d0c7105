namespace Farshot.Game.Modes;

/// <summary>The daily tasks as the main menu sees them.</summary>
public interface IDailyTasksManager
{
    /// <summary>A task was completed, or its reward was claimed.</summary>
    event Action? OnTasksChanged;

    bool IsUnlocked { get; }

    /// <summary>The reward of a task can be claimed.</summary>
    bool HasTaskToClaim { get; }
}
