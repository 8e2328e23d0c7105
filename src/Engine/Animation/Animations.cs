namespace Farshot.Engine.Animation;

/// <summary>Animation system: steps every running animator once a frame, then solves the pose of every figure.</summary>
public sealed class Animations(FrameTime time, World world)
{
    private readonly List<Animator> animators = [];
    private readonly List<Figure> figures = [];
    private readonly List<Animator> moving = []; // copies: callbacks may switch other animators on and off
    private readonly List<Figure> solving = [];

    internal float Delta => time.Delta;
    internal float UnscaledDelta => time.UnscaledDelta;

    public void Step()
    {
        moving.AddRange(animators);
        foreach (var animator in moving)
            if (animator is { IsRunning: true, IsDestroyed: false }) world.Guard(animator, static a => a.Step());
        moving.Clear();
        solving.AddRange(figures);
        foreach (var figure in solving)
            if (figure is { IsRunning: true, IsDestroyed: false }) world.Guard(figure, static f => f.Solve());
        solving.Clear();
    }

    internal void Add(Animator animator) => animators.Add(animator);
    internal void Remove(Animator animator) => animators.Remove(animator);
    internal void Add(Figure figure) => figures.Add(figure);
    internal void Remove(Figure figure) => figures.Remove(figure);
}
