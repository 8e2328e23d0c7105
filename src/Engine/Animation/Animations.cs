namespace Farshot.Engine.Animation;

/// <summary>Moves, once a frame, every animator that runs, and then brings every figure into its pose.</summary>
public sealed class Animations(FrameTime time, World world)
{
    private readonly List<Figure> figures = [];
    private readonly List<Figure> solving = [];

    internal float Delta => time.Delta;

    internal void Add(Figure figure) => figures.Add(figure);
    internal void Remove(Figure figure) => figures.Remove(figure);

    public void Step()
    {
        solving.AddRange(figures); // what happens on the way may switch others on and off
        foreach (var figure in solving)
            if (figure.IsRunning) world.Guard(figure, static f => f.Solve());
        solving.Clear();
    }
}
