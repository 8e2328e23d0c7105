using Farshot.Game.Core.Attributes;

namespace Farshot.Game.Quests;

/// <summary>A condition of an authored object, for instance the one that unlocks a tourney. Attributes are equal if they hold the same instance.</summary>
public class ConditionAttribute : AttributeKind, IEquatable<ConditionAttribute>
{
    public ConditionAttribute(Condition? condition) => Value = condition;

    public Condition? Value { get; private set; }

    /// <summary>Shares the condition of another attribute.</summary>
    public override void SetInstance(IAttribute? attribute)
    {
        if (attribute is not ConditionAttribute other) return;
        Value = other.Value;
        RaiseChanged();
    }

    public override IAttribute CopyInstance() => new ConditionAttribute(Value);

    public bool Equals(ConditionAttribute? other) => other is not null && GetType().IsInstanceOfType(other) && ReferenceEquals(other.Value, Value);
    public sealed override bool Equals(object? other) => Equals(other as ConditionAttribute);
    public sealed override int GetHashCode() => GetType().Name.GetHashCode(StringComparison.Ordinal);
}

/// <summary>The condition that activates its object.</summary>
public sealed class ActivateConditionAttribute(Condition? condition) : ConditionAttribute(condition)
{
    public override IAttribute CopyInstance() => new ActivateConditionAttribute(Value?.CopyInstance());
}

/// <summary>The condition that completes its object.</summary>
public sealed class CompleteConditionAttribute(Condition? condition) : ConditionAttribute(condition)
{
    public override IAttribute CopyInstance() => new CompleteConditionAttribute(Value?.CopyInstance());
}
