namespace Farshot.Game.Core.Attributes;

/// <summary>What must be so before the owner can be had.</summary>
public sealed class ConditionAttribute : ObjectAttribute<ICondition>
{
    public ConditionAttribute() { }

    public ConditionAttribute(ICondition condition) => Value = condition;
}
