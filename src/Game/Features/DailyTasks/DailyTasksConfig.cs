using Newtonsoft.Json;

namespace Farshot.Game.Features.DailyTasks;

/// <summary>The saved tasks of one day, with their points and rewards.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class DailyTasksConfig
{
    public static readonly TimeSpan Length = TimeSpan.FromHours(20);

    [JsonProperty("_tasks")] public required List<DailyTask> Tasks { get; init; }

    /// <summary>By difficulty, from 1 to 3.</summary>
    [JsonProperty("_difficultDatas")] public required Dictionary<int, DifficultData> DifficultDatas { get; init; }

    /// <summary>The rewards by the points that they need.</summary>
    [JsonProperty("_dailyTasksRewards")] public Dictionary<int, DailyTaskReward> DailyTasksRewards { get; init; } = [];

    /// <summary>Less than a day, so that a player who returns every evening at slightly different times finds new tasks each time.</summary>
    [JsonProperty("_resetTimer")] public TimeSpan ResetTimer { get; init; } = Length;

    /// <summary>In local time.</summary>
    [JsonProperty("_startDateTime")] public DateTime StartDateTime { get; init; }

    /// <summary>The points of the last reward, which are the length of the progress bar.</summary>
    public int MaxExperience => DailyTasksRewards.Keys.DefaultIfEmpty().Max();

    /// <summary>False for a save with missing parts, which is discarded.</summary>
    public bool IsComplete =>
        Tasks is { Count: > 0 } && DifficultDatas is not null && DailyTasksRewards is not null && MaxExperience > 0 && StartDateTime != default
        && Tasks.TrueForAll(task => task is { TaskText: not null, CompleteCondition: not null, GoToBehaviour: not null }
            && DifficultDatas.ContainsKey(task.Difficult));

    public int ExperienceOf(DailyTask task) => DifficultDatas[task.Difficult].Experience;

    /// <summary>Whether the day is over, or starts in the future because of a wrong clock.</summary>
    public bool IsExpired(DateTime now) => now - StartDateTime > ResetTimer || StartDateTime - now > TimeSpan.FromDays(1);

    /// <param name="Amount">The number of tasks of this difficulty in a day.</param>
    /// <param name="Experience">The points for one of them.</param>
    public sealed record DifficultData([property: JsonProperty("_amount")] int Amount, [property: JsonProperty("_experience")] int Experience);

    public sealed record DailyTaskReward([property: JsonProperty("_isClaimed")] bool IsClaimed);
}
