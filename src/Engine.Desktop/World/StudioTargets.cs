namespace Farshot.Engine.Desktop.World;

/// <summary>
/// Pool of render targets for studio pictures, since creating one takes longer than drawing a face. Intermediate targets are shared
/// by all pictures of one size, except for those that are drawn over two frames. Unused ones are freed after a while.
/// </summary>
internal sealed class StudioTargets : IDisposable
{
    private const int MostIdle = 16;
    private const double SecondsIdle = 1;

    private readonly GpuCache<(int Width, int Height, int Samples, TexturePicture? Owner), RenderTarget> scenes =
        new(static size => new(size.Width, size.Height, Gl.Rgba16F, true, size.Samples), SecondsIdle);

    private readonly List<(RenderTarget Target, double Since)> idle = []; // the longest unused one first

    public int Count => scenes.Count + idle.Count;

    /// <param name="owner">The picture that needs its own target until the next frame; null for a shared one.</param>
    public RenderTarget SceneOf(int width, int height, int samples, double now, TexturePicture? owner = null) => scenes.For((width, height, samples, owner), now);

    public RenderTarget Take(int width, int height)
    {
        var known = idle.FindLastIndex(entry => (entry.Target.Width, entry.Target.Height) == (width, height));
        if (known < 0) return new(width, height, Gl.Rgba8);
        var target = idle[known].Target;
        idle.RemoveAt(known);
        return target;
    }

    public void Return(RenderTarget target, double now) => idle.Add((target, now));

    public void FreeUnused(double now)
    {
        scenes.FreeUnused(now);
        while (idle.Count > MostIdle || idle is [var oldest, ..] && now - oldest.Since > SecondsIdle)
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
