using System.Numerics;

namespace Farshot.Game.Feedback.Input;

/// <summary>One contact of a finger, from the press to the release: the same object all the while. In canvas units.</summary>
public sealed class Touch(Vector2 start, Vector2 screen)
{
    private Vector2? moved;

    public Vector2 CurrentPosition { get => moved ?? start; internal set => moved = value; }

    /// <summary>How far it has come since it went down.</summary>
    public Vector2 AbsoluteDelta => CurrentPosition - start;

    /// <summary>The same as a part of the screen's width and height; up is positive.</summary>
    public Vector2 Share => AbsoluteDelta / screen;

    /// <summary>It did not end by the player's will: the window lost it.</summary>
    public bool IsCancelled { get; internal set; }
}
