namespace Farshot.Game.Modes;

/// <summary>What the main menu asks about the tasks of the day.</summary>
public interface IDailyTasksManager
{
    /// <summary>A task was done, or its reward was taken.</summary>
    event Action? OnTasksChanged;

    bool IsUnlocked { get; }

    /// <summary>A reward waits for the player.</summary>
    bool HasRewardToClaim { get; }
}
