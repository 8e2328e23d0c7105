namespace Farshot.Engine.Animation;

/// <summary>A transition into another state, taken as soon as all its conditions hold.</summary>
public sealed class Transition(string to, params TransitionCondition[] when)
{
    public string To => to;
    public ReadOnlySpan<TransitionCondition> When => when;

    /// <summary>Duration of the cross-fade.</summary>
    public float Seconds { get; init; } = 0.15f;

    /// <summary>Waits for the end of the clip, or of a looping clip's first round, so that the cross-fade ends with it.</summary>
    public bool AtEnd { get; init; }

    /// <summary>Starts the next clip at the phase of the present one, as from a walk into a run on the same foot.</summary>
    public bool KeepsStep { get; init; }
}
