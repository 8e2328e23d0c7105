namespace Farshot.Engine.Animation;

/// <summary>Condition of a transition on one parameter. A name alone requires a bool that is true, or a trigger, which the transition then resets.</summary>
public readonly record struct TransitionCondition(string Parameter, Comparison Comparison, double Value)
{
    public static implicit operator TransitionCondition(string parameter) => new(parameter, Comparison.Not, 0);

    public static TransitionCondition Not(string parameter) => new(parameter, Comparison.Is, 0);
    public static TransitionCondition Is(string parameter, int value) => new(parameter, Comparison.Is, value);
    public static TransitionCondition Above(string parameter, float value) => new(parameter, Comparison.Above, value);
    public static TransitionCondition Below(string parameter, float value) => new(parameter, Comparison.Below, value);

    internal bool Holds(double value) => Comparison switch
    {
        Comparison.Is => value == Value,
        Comparison.Not => value != Value,
        Comparison.Above => value > Value,
        _ => value < Value,
    };
}

public enum Comparison { Is, Not, Above, Below }
