namespace Farshot.Engine.Desktop;

/// <summary>
/// Back-pressure for software OpenGL. The driver stores all triangles of a layer until its worker threads have drawn them, and keeps
/// the memory of the most layers that ever waited at once: without a limit, a page with dozens of layers costs tens of megabytes for
/// good.
/// </summary>
internal static unsafe class LayerQueue
{
    private const int MostWaiting = 2; // enough to keep the worker threads busy

    private static readonly nint[] fences = new nint[MostWaiting]; // behind the latest layers
    private static int next;
    private static bool isNeeded;

    /// <summary>Call it whenever a window was opened: the fences belong to its context.</summary>
    public static void Start()
    {
        isNeeded = Gl.IsSoftware;
        Array.Clear(fences);
    }

    /// <summary>Call it between layers: submits the last one, and waits while too many are unfinished.</summary>
    public static void Advance()
    {
        if (!isNeeded) return;
        ref var oldest = ref fences[next++ % MostWaiting];
        if (oldest != 0)
        {
            Gl.ClientWaitSync(oldest, 0, ulong.MaxValue);
            Gl.DeleteSync(oldest);
        }
        oldest = Gl.FenceSync(Gl.CommandsComplete, 0);
    }

    /// <summary>Submits everything, and returns whether it is drawn within a time in seconds.</summary>
    public static bool IsFinished(double within)
    {
        var fence = Gl.FenceSync(Gl.CommandsComplete, 0);
        var isFinished = Gl.ClientWaitSync(fence, 0, (ulong)(Math.Max(0, within) * 1e9)) != Gl.TimeoutExpired;
        Gl.DeleteSync(fence);
        return isFinished;
    }
}
