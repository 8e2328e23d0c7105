namespace Farshot.Engine.Animation;

/// <summary>A transition into another state, taken as soon as all its conditions hold.</summary>
public sealed class Transition(string to, params TransitionCondition[] when)
{
    public string To => to;
    public ReadOnlySpan<TransitionCondition> When => when;

    /// <summary>Length of the cross-fade.</summary>
    public float Seconds { get; init; } = 0.15f;

    /// <summary>Waits for the end of the clip (of its first round, when it loops), so that the cross-fade ends with it.</summary>
    public bool AtEnd { get; init; }

    /// <summary>Starts the next clip at the same phase instead of its start: from a walk into a run on the same foot.</summary>
    public bool KeepsStep { get; init; }
}
