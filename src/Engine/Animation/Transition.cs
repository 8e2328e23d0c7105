namespace Farshot.Engine.Animation;

/// <summary>The way into another state, taken as soon as all its conditions hold.</summary>
public sealed class Transition(string to, params Condition[] when)
{
    public string To => to;
    public ReadOnlySpan<Condition> When => when;

    /// <summary>How long the two movements pass into each other.</summary>
    public float Seconds { get; init; } = 0.15f;

    /// <summary>Waits for the end of the movement (of its first round, when it loops), so that both end together.</summary>
    public bool AtEnd { get; init; }

    /// <summary>Goes on at the same part of the round instead of its start: from a walk into a run on the same foot.</summary>
    public bool KeepsStep { get; init; }
}
