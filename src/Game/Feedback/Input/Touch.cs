using System.Numerics;

namespace Farshot.Game.Feedback.Input;

/// <summary>One press of a pointer, from its start to the release, in canvas units.</summary>
public sealed class Touch(Vector2 start, Vector2 screen)
{
    private Vector2? moved;

    public Vector2 CurrentPosition { get => moved ?? start; internal set => moved = value; }

    /// <summary>Distance from the start of the press.</summary>
    public Vector2 AbsoluteDelta => CurrentPosition - start;

    /// <summary>The same distance as a share of the screen's width and height; up is positive.</summary>
    public Vector2 Share => AbsoluteDelta / screen;

    /// <summary>The press cannot become a click: the window lost it, or a list took it over.</summary>
    public bool IsCancelled { get; internal set; }
}
