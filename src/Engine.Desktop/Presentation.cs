using Raylib_cs;

namespace Farshot.Engine.Desktop;

/// <summary>
/// Presentation of finished frames: swaps the window's buffers, keeps the frame rate and polls the input. With software OpenGL, the
/// thread that swaps waits until everything is drawn. So the next frame begins meanwhile, and <see cref="Show"/> swaps once it has
/// something to draw; if there is time before the next frame, the finished one is shown at once.
/// </summary>
internal static unsafe class Presentation
{
    private const double LongFrame = 0.1; // seconds

    private static bool isSoftware;
    private static bool isPending; // a finished frame is not shown yet
    private static double lastEnd;

    /// <summary>Seconds between the ends of the last two frames.</summary>
    public static double FrameTime { get; private set; }

    /// <summary>Call it whenever a window was opened.</summary>
    public static void Start()
    {
        isSoftware = Gl.IsSoftware;
        isPending = false;
        lastEnd = Raylib.GetTime();
        FrameTime = 0;
    }

    /// <summary>Fills a window that has just changed its size. OpenGL learns the size with the first of two pictures.</summary>
    public static void Blacken()
    {
        for (var picture = 0; picture < 2; picture++)
        {
            Clear();
            Raylib.SwapScreenBuffer();
        }
    }

    public static void BeginFrame()
    {
        Raylib.BeginDrawing();
        if (!isPending) Clear();
    }

    /// <param name="mostFrames">In a second; 0 for no limit.</param>
    public static void EndFrame(int mostFrames)
    {
        if (isSoftware)
        {
            Rlgl.DrawRenderBatchActive();
            isPending = true;
            var due = mostFrames > 0 ? lastEnd + 1.0 / mostFrames : 0;
            var isLong = Raylib.GetTime() - lastEnd > LongFrame; // often followed by another one: the player sees this one first
            if (isLong || LayerQueue.IsFinished(within: due - Raylib.GetTime())) Swap();
            Raylib.WaitTime(due - Raylib.GetTime());
            Raylib.PollInputEvents();
        }
        else Raylib.EndDrawing(); // does the same, but always swaps
        var now = Raylib.GetTime();
        (FrameTime, lastEnd) = (now - lastEnd, now);
    }

    /// <summary>Binds the window for drawing; the last frame leaves it first.</summary>
    public static void BindWindow(int width, int height)
    {
        Show();
        Gl.BindFramebuffer(Gl.Framebuffer, 0);
        Gl.Viewport(0, 0, width, height);
    }

    /// <summary>Shows the last frame if it is not visible yet. Call it once the next one has something to draw.</summary>
    public static void Show()
    {
        if (!isPending) return;
        Swap();
        Clear();
    }

    private static void Swap()
    {
        isPending = false;
        Raylib.SwapScreenBuffer();
    }

    private static void Clear()
    {
        Gl.BindFramebuffer(Gl.Framebuffer, 0);
        Gl.ClearColor(0, 0, 0, 1);
        Gl.Clear(isSoftware ? Gl.ColorBufferBit : Gl.ColorBufferBit | Gl.DepthBufferBit); // clearing unused depth is slow there
    }
}
