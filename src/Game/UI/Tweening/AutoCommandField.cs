/*
 * Ties playback commands to the lifecycle of a SequenceTweener, whose lifecycle methods pass the
 * matching property to ApplyCommand; while Enabled is false, the command is dropped.
 */
namespace Farshot.Game.UI.Tweening;

/// <summary>Commands that a tweener runs automatically when it is created, enabled, disabled or destroyed.</summary>
public sealed class AutoCommandField
{
    public bool Enabled { get; init; }
    public TweenCommandType WhenCreated { get; init; }
    public TweenCommandType WhenStarted { get; init; }
    public TweenCommandType WhenEnabled { get; init; }
    public TweenCommandType WhenDisabled { get; init; }
    public TweenCommandType WhenDestroyed { get; init; }

    internal void ApplyCommand(TweenCommandType command, SequenceTweener tweener)
    {
        if (Enabled) tweener.Apply(command);
    }
}

/// <summary>
/// A new value also needs a case in SequenceTweener.Apply, which throws for values it does not
/// list.
/// </summary>
public enum TweenCommandType
{
    None = 0,
    Play = 10,
    Restart = 11,
    Pause = 12,
    PlayForward = 13,
    PlayBackwards = 14,
    Rewind = 15,
    Complete = 16,
}
