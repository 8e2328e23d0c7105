using System.Numerics;
using Farshot.Engine.Input;

namespace Farshot.Game.Feedback.Input;

/// <summary>One press of a pointer, from its start to the release.</summary>
public sealed class Touch(Pointer start, Vector2 canvasSize)
{
    private Pointer? last;

    private Pointer Now => last ?? start;

    /// <summary>On the canvas, in its units.</summary>
    public Vector2 CurrentPosition => Now.Position;

    /// <summary>Distance from the start of the press in pixels; up is positive.</summary>
    public Vector2 AbsoluteDelta => new(Now.Pixels.X - start.Pixels.X, start.Pixels.Y - Now.Pixels.Y);

    /// <summary>The same distance as a share of the screen's width and height.</summary>
    public Vector2 Share => (Now.Position - start.Position) / canvasSize;

    /// <summary>The press cannot become a click: the window lost it, or a list took it over.</summary>
    public bool IsCancelled { get; internal set; }

    internal void MoveTo(in Pointer pointer) => last = pointer;
}
