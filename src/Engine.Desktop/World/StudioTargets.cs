namespace Farshot.Engine.Desktop.World;

/// <summary>
/// What pictures for the interface are drawn into. Making such targets takes longer than drawing a face, so they are used
/// again; and where a scene is drawn before it becomes a picture, all pictures of one size share. What nobody uses any more goes.
/// </summary>
internal sealed class StudioTargets : IDisposable
{
    private const int MostIdle = 16;
    private const int FramesIdle = 60;

    private readonly GpuCache<(int Width, int Height, int Samples), RenderTarget> scenes =
        new(static size => new(size.Width, size.Height, Gl.Rgba16F, true, size.Samples), FramesIdle);

    private readonly List<(RenderTarget Target, long Since)> idle = []; // the longest unused one first

    public int Count => scenes.Count + idle.Count;

    public RenderTarget SceneOf(int width, int height, int samples, long frame) => scenes.For((width, height, samples), frame);

    public RenderTarget Take(int width, int height)
    {
        var known = idle.FindLastIndex(entry => (entry.Target.Width, entry.Target.Height) == (width, height));
        if (known < 0) return new(width, height, Gl.Rgba8);
        var target = idle[known].Target;
        idle.RemoveAt(known);
        return target;
    }

    public void Return(RenderTarget target, long frame) => idle.Add((target, frame));

    public void FreeUnused(long frame)
    {
        scenes.FreeUnused(frame);
        while (idle.Count > MostIdle || idle is [var oldest, ..] && frame - oldest.Since > FramesIdle)
        {
            idle[0].Target.Dispose();
            idle.RemoveAt(0);
        }
    }

    public void Dispose()
    {
        scenes.Dispose();
        foreach (var (target, _) in idle) target.Dispose();
        idle.Clear();
    }
}
