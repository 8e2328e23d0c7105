using Farshot.Engine;
using Newtonsoft.Json;

namespace Farshot.Game.Quests;

/// <summary>Compares a value with a target. A task shows both as its progress.</summary>
public abstract class ValueCondition<T> : Condition
{
    /// <summary>Raised with the new value.</summary>
    public event Action<T>? OnValueChanged;

    [JsonProperty("_satisfyingValue")] public T SatisfyingValue { get; set; } = default!;

    [JsonProperty("_currentValue")] protected T CurrentValue { get; set; } = default!;

    public virtual T GetCurrentValue() => CurrentValue;

    /// <summary>Takes a value that was observed. One that comes too late, or too early, does not count.</summary>
    protected virtual void SetCurrentValue(T value)
    {
        if (!IsActive) return;
        CurrentValue = value;
        CheckSatisfying();
        RaiseValueChanged();
    }

    protected void RaiseValueChanged() => OnValueChanged.Raise(CurrentValue, this);
}

public abstract class IntCondition : ValueCondition<int>
{
    protected void IncreaseCurrentValue(int amount)
    {
        CurrentValue = (int)Math.Min((long)CurrentValue + amount, int.MaxValue);
        RaiseValueChanged();
        CheckSatisfying();
    }
}

public abstract class BiggerOrEqualCondition : IntCondition
{
    public override bool IsSatisfying => GetCurrentValue() >= SatisfyingValue;
}
