namespace Farshot.Engine.Desktop.World;

/// <summary>
/// What pictures for the interface are drawn into. Making such targets takes longer than drawing a face, so they are used
/// again; and where a scene is drawn before it becomes a picture, all pictures of one size share.
/// </summary>
internal sealed class StudioTargets : IDisposable
{
    private const int MostIdle = 16;

    private readonly Dictionary<(int Width, int Height, int Samples), RenderTarget> scenes = [];
    private readonly List<RenderTarget> idle = []; // the longest unused one first

    public RenderTarget SceneOf(int width, int height, int samples)
    {
        if (!scenes.TryGetValue((width, height, samples), out var scene))
            scenes.Add((width, height, samples), scene = new(width, height, Gl.Rgba16F, true, samples));
        return scene;
    }

    public RenderTarget Take(int width, int height)
    {
        var known = idle.FindLastIndex(target => (target.Width, target.Height) == (width, height));
        if (known < 0) return new(width, height, Gl.Rgba8);
        var target = idle[known];
        idle.RemoveAt(known);
        return target;
    }

    public void Return(RenderTarget target)
    {
        idle.Add(target);
        if (idle.Count <= MostIdle) return;
        idle[0].Dispose();
        idle.RemoveAt(0);
    }

    public void Dispose()
    {
        foreach (var target in scenes.Values.Concat(idle)) target.Dispose();
        scenes.Clear();
        idle.Clear();
    }
}
