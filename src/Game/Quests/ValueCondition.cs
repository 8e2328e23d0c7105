using Farshot.Engine;
using Newtonsoft.Json;

namespace Farshot.Game.Quests;

/// <summary>Base of conditions that compare a value with a target. Tasks show both as their progress.</summary>
public abstract class ValueCondition<T> : Condition
{
    /// <summary>Raised with the new value.</summary>
    public event Action<T>? OnValueChanged;

    [JsonProperty("_satisfyingValue")] public T SatisfyingValue { get; init; } = default!;

    [JsonProperty("_currentValue")] protected T CurrentValue { get; set; } = default!;

    /// <summary>Copies keep the value, because it is observed and not counted.</summary>
    protected virtual bool IsValueCopied => false;

    public virtual T GetCurrentValue() => CurrentValue;

    public override Condition CopyInstance()
    {
        var copy = (ValueCondition<T>)base.CopyInstance();
        copy.OnValueChanged = null;
        if (!IsValueCopied) copy.CurrentValue = default!;
        return copy;
    }

    /// <summary>Stores an observed value. Ignored while the condition is inactive or already met.</summary>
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

public abstract class BiggerCondition : IntCondition
{
    public override bool IsSatisfying => GetCurrentValue() > SatisfyingValue;
}

public abstract class BiggerOrEqualCondition : IntCondition
{
    public override bool IsSatisfying => GetCurrentValue() >= SatisfyingValue;
}

public abstract class EqualCondition : IntCondition
{
    public override bool IsSatisfying => GetCurrentValue() == SatisfyingValue;
}

public abstract class NotEqualCondition : IntCondition
{
    public override bool IsSatisfying => GetCurrentValue() != SatisfyingValue;
}

public abstract class SmallerCondition : IntCondition
{
    public override bool IsSatisfying => GetCurrentValue() < SatisfyingValue;
}

public abstract class SmallerOrEqualCondition : IntCondition
{
    public override bool IsSatisfying => GetCurrentValue() <= SatisfyingValue;
}
