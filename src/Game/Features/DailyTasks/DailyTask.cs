using Farshot.Engine;
using Farshot.Game.Core;
using Farshot.Game.Items.Rewards;
using Farshot.Game.Quests;
using Newtonsoft.Json;

namespace Farshot.Game.Features.DailyTasks;

/// <summary>A daily task: condition, progress, and navigation to the place where it is done.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class DailyTask
{
    /// <summary>Raised when the progress changes.</summary>
    public event Action<DailyTask>? OnProgressChanged;

    public event Action<DailyTask>? OnSatisfied;

    [JsonProperty("_taskSemiLocalizedString")] public required SemiLocalizedString TaskText { get; init; }

    /// <summary>Included in every day on which it is possible.</summary>
    [JsonProperty("_isGuaranteed")] public bool IsGuaranteed { get; set; }

    /// <summary>From 1 to 3.</summary>
    [JsonProperty("_difficult")] public int Difficult { get; init; } = 1;

    /// <summary>Whether the task is possible for the player; null for always.</summary>
    [JsonProperty("_appearanceCondition")] public Condition? AppearanceCondition { get; init; }

    [JsonProperty("_completeCondition")] public required Condition CompleteCondition { get; init; }
    [JsonProperty("_goToBehaviour")] public required IBehaviour GoToBehaviour { get; init; }
    [JsonProperty("_isClaimed")] public bool IsClaimed { get; private set; }

    /// <summary>Saved with the task, but never granted: tasks only give points.</summary>
    [JsonProperty("_taskReward")] public IReward? TaskReward { get; init; }

    /// <summary>Whether the task is complete and its points are not claimed yet.</summary>
    public bool IsClaimable => CompleteCondition.WasSatisfied && !IsClaimed;

    private IEnumerable<ValueCondition<int>> Counters =>
        (CompleteCondition is GroupCondition group ? group.Conditions : [CompleteCondition]).OfType<ValueCondition<int>>();

    public bool CanAppear(Scope services)
    {
        if (AppearanceCondition is not { } condition) return true;
        services.Inject(condition);
        condition.Initialize();
        var canAppear = condition.IsSatisfying;
        condition.Release();
        return canAppear;
    }

    /// <summary>Starts tracking the player's actions, until the task is released.</summary>
    public void Initialize(Scope services)
    {
        services.Inject(GoToBehaviour);
        services.Inject(CompleteCondition);
        CompleteCondition.Initialize();
        CompleteCondition.OnSatisfied += HandleSatisfied;
        foreach (var counter in Counters) counter.OnValueChanged += HandleValueChanged;
    }

    public void Release()
    {
        CompleteCondition.Release();
        CompleteCondition.OnSatisfied -= HandleSatisfied;
        foreach (var counter in Counters) counter.OnValueChanged -= HandleValueChanged;
    }

    public void Claim() => IsClaimed = true;

    private void HandleSatisfied(Condition condition) => OnSatisfied.Raise(this, this);
    private void HandleValueChanged(int value) => OnProgressChanged.Raise(this, this);
}
