using Newtonsoft.Json;

namespace Farshot.Game.Features.DailyTasks;

/// <summary>The tasks of one day with what they are worth.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class DailyTasksConfig
{
    [JsonProperty("_tasks")] public required List<DailyTask> Tasks { get; set; }

    /// <summary>By difficulty, from 1 to 3.</summary>
    [JsonProperty("_difficultDatas")] public required Dictionary<int, DifficultData> DifficultDatas { get; set; }

    /// <summary>Whether the reward for so many points was taken.</summary>
    [JsonProperty("_dailyTasksRewards")] public Dictionary<int, bool> ClaimedRewards { get; set; } = [];

    /// <summary>Less than a day: who comes every evening, now earlier and now later, finds new tasks each time.</summary>
    [JsonProperty("_resetTimer")] public TimeSpan ResetTimer { get; set; } = TimeSpan.FromHours(20);

    /// <summary>By the player's own clock.</summary>
    [JsonProperty("_startDateTime")] public DateTime StartDateTime { get; set; }

    /// <summary>The points of the last reward: so long is the way.</summary>
    public int MaxExperience => ClaimedRewards.Keys.DefaultIfEmpty().Max();

    /// <summary>A save of which a part is missing is as none.</summary>
    public bool IsComplete =>
        Tasks is { Count: > 0 } && DifficultDatas is not null && ClaimedRewards is not null && MaxExperience > 0 && StartDateTime != default
        && Tasks.TrueForAll(task => task is { TaskText: not null, CompleteCondition: not null, GoToBehaviour: not null }
            && DifficultDatas.ContainsKey(task.Difficult));

    public int ExperienceOf(DailyTask task) => DifficultDatas[task.Difficult].Experience;

    /// <summary>It has run out, or would begin in a future that a wrong clock once showed.</summary>
    public bool IsExpired(DateTime now) => now - StartDateTime > ResetTimer || StartDateTime - now > TimeSpan.FromDays(1);

    /// <param name="Amount">How many tasks of the difficulty a day has.</param>
    /// <param name="Experience">The points for one of them.</param>
    public sealed record DifficultData([property: JsonProperty("_amount")] int Amount, [property: JsonProperty("_experience")] int Experience);
}
