using System.Numerics;
using System.Runtime.InteropServices;
using Farshot.Engine.Hosting;
using Raylib_cs;

namespace Farshot.Engine.Desktop;

/// <summary>
/// The native window: runs the frame loop and calls the layers that draw into it, the world first and the interface on top. All
/// layers share one OpenGL context.
/// </summary>
public sealed class DesktopWindow : IDisposable
{
    private const int MostBrokenPictures = 60; // after a second of failures the player should be told
    private const int MillisecondsBetweenLooks = 100;
    private const double SecondsToSettle = 1.5; // less than the search for an opponent covers the new arena
    private const int FramesToOpen = 4; // the scenes of a load open some frames apart, and each of these frames is busy
    private const int StepsToTidy = 2; // collecting, then trimming
    private const float Bars = 100; // height of the title bar and the system's own bars, at its usual scale

    private readonly GameHost host;
    private readonly MouseInput mouse;
    private readonly KeyInput keys;
    private readonly ManualResetEventSlim closing = new();
    private int brokenPictures;
    private int frameLimit;
    private int sceneChanges;
    private int stepsToTidy;
    private double settled = double.MaxValue;
    private long firstFrame; // of the present scene

    public DesktopWindow(GameHost host, string title, int width = 540, int height = 960)
    {
        this.host = host;
        mouse = new(host.Pointers);
        keys = new(host.Keyboard);
        NativeHeap.Configure();
        NativeLog.Listen();
        // otherwise the window library blocks before the game is told that it is minimized
        Raylib.SetConfigFlags(ConfigFlags.ResizableWindow | ConfigFlags.VSyncHint | ConfigFlags.AlwaysRunWindow);
        Raylib.InitWindow(width, height, title);
        if (!Raylib.IsWindowReady()) throw new InvalidOperationException("No window could be opened: a display with OpenGL 3.3 is needed.");
        Gl.Load();
        LayerQueue.Start();
        Presentation.Start();
        Raylib.SetExitKey(KeyboardKey.Null); // the game handles Escape
        Raylib.SetWindowMinSize(270, 480);
        host.Loop.Draw = Draw;
        host.Cameras.ScreenSize = new(Width, Height);
        host.Canvas.Resize(Width, Height); // pictures are loaded before the first frame
    }

    /// <summary>The drawing callbacks of a frame, in order; the arguments are the size of the picture in pixels.</summary>
    public List<Action<int, int>> Layers { get; } = [];

    public int Width => Raylib.GetRenderWidth();
    public int Height => Raylib.GetRenderHeight();
    public bool IsMinimized => Raylib.IsWindowMinimized();

    /// <summary>Whether the game's frame rate is kept. Measurements run without a limit.</summary>
    public bool HasFrameLimit { get; set; } = true;

    /// <summary>Set it to leave <see cref="Run"/> after the present frame, as closing the window does.</summary>
    public bool IsClosing
    {
        get => closing.IsSet;
        set
        {
            if (value) closing.Set();
            else closing.Reset();
        }
    }

    /// <summary>Puts a text on the system's clipboard.</summary>
    public static void Copy(string text) => Raylib.SetClipboardText(text);

    /// <summary>Centres the window, and shrinks it if it is higher than the screen, so that its title bar and lower edge can be clicked.</summary>
    /// <param name="isScaled">Enlarges the window first, by the system's scale for all programs.</param>
    public void FitScreen(bool isScaled)
    {
        var screen = Raylib.GetCurrentMonitor();
        Vector2 room = new(Raylib.GetMonitorWidth(screen), Raylib.GetMonitorHeight(screen));
        if (room.Y == 0) return;
        Vector2 size = new(Raylib.GetScreenWidth(), Raylib.GetScreenHeight());
        var scale = OperatingSystem.IsMacOS() ? Vector2.One : Raylib.GetWindowScaleDPI(); // macOS scales all windows itself
        if (isScaled) size *= scale;
        size *= MathF.Min(1, (room.Y - Bars * scale.Y) / size.Y);
        var corner = Raylib.GetMonitorPosition(screen) + (room - size) / 2;
        var (before, wanted) = ((Width, Height), ((int)size.X, (int)size.Y));
        Raylib.SetWindowSize((int)size.X, (int)size.Y);
        Raylib.SetWindowPosition((int)corner.X, (int)corner.Y);
        if (before == wanted) return;
        for (var tries = 0; tries < 20 && before == (Width, Height); tries++) // some systems answer later: the first picture would have the old size
        {
            Raylib.WaitTime(0.005);
            Raylib.PollInputEvents();
        }
        Presentation.Blacken();
    }

    /// <summary>Runs the game until the window is closed or the system asks the process to end. Throws the exception that stopped the game.</summary>
    public void Run()
    {
        using var terminated = PosixSignalRegistration.Create(PosixSignal.SIGTERM, CloseAfterFrame);
        using var interrupted = PosixSignalRegistration.Create(PosixSignal.SIGINT, CloseAfterFrame);
        using var hungUp = PosixSignalRegistration.Create(PosixSignal.SIGHUP, CloseAfterFrame); // the terminal or the session was closed
        using var unplugged = DisplayLoss.Handle(() =>
        {
            host.Quit();
            host.Dispose();
        });
        while (!IsClosing && !host.Lifecycle.IsLeaving && !Raylib.WindowShouldClose() && host.Loop.Failure is null)
        {
            if (IsMinimized && host.Lifecycle.IsPaused) WaitInBackground();
            else Step();
        }
        host.Quit();
        if (host.Loop.Failure is { } failure) throw new InvalidOperationException($"The game cannot go on: {failure.Message}", failure);
    }

    /// <summary>Runs one frame with the real time since the last one.</summary>
    public void Step()
    {
        if (host.Lifecycle.IsPaused != IsMinimized) host.Loop.Enter(() => host.Lifecycle.IsPaused = IsMinimized);
        mouse.Read();
        keys.Read();
        var limit = HasFrameLimit ? host.Stage.FrameLimit : 0;
        if (frameLimit != limit) Raylib.SetTargetFPS(frameLimit = limit);
        host.Loop.Step(Presentation.FrameTime);
    }

    /// <summary>Saves a screenshot of the window as a PNG file.</summary>
    public void SavePicture(string path)
    {
        var picture = Raylib.LoadImageFromScreen();
        Raylib.ExportImage(picture, path);
        Raylib.UnloadImage(picture);
    }

    public void Dispose()
    {
        mouse.Dispose();
        Raylib.CloseWindow();
        closing.Dispose();
    }

    /// <summary>Waits while the game is in the background, and only polls for its return.</summary>
    private void WaitInBackground()
    {
        closing.Wait(MillisecondsBetweenLooks);
        Raylib.PollInputEvents();
        mouse.Skip();
    }

    private void CloseAfterFrame(PosixSignalContext signal)
    {
        signal.Cancel = true; // the frame is finished and the game saved first
        IsClosing = true;
    }

    private void Draw()
    {
        if (IsMinimized) return; // its size is 0 on Windows: cameras that divide by it would show nothing from then on
        host.Cameras.ScreenSize = new(Width, Height);
        host.Canvas.Resize(Width, Height);
        Presentation.BeginFrame();
        Exception? failure = null;
        foreach (var layer in Layers)
        {
            try { layer(Width, Height); }
            catch (Exception error) { failure = error; } // the other layers are still drawn
        }
        CountFailures(failure);
        Presentation.EndFrame(frameLimit);
        CollectGarbage();
        NativeHeap.TrimIfDue();
    }

    /// <summary>
    /// Runs the garbage collector when a new scene has begun, and again when it has loaded its content: pictures of the last scene hold
    /// much native memory that the collector does not see. Each step has a frame of its own, as the search for an opponent moves above
    /// the new scene. Frames are only held up while the interface covers the world; otherwise the collector runs in the background.
    /// </summary>
    private void CollectGarbage()
    {
        var now = host.Time.Unscaled;
        if (sceneChanges != host.World.Changes)
        {
            if (settled == double.MaxValue) firstFrame = host.Canvas.Painter.FrameNumber;
            (sceneChanges, settled, stepsToTidy) = (host.World.Changes, now + SecondsToSettle, FramesToOpen + StepsToTidy);
        }
        else if (stepsToTidy > 0)
        {
            stepsToTidy--;
            if (stepsToTidy == 1) Collect();
            if (stepsToTidy == 0) FreeNativeMemory();
        }
        else if (now >= settled)
        {
            (settled, stepsToTidy) = (double.MaxValue, StepsToTidy);
            host.Assets.FreeUnused(isAtOnce: true);
            host.Canvas.Painter.FreeUnseen(firstFrame);
        }
    }

    private void Collect()
    {
        if (host.Cameras.Covers.IsHeld || host.Canvas.IsOpaque) GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
        else GC.Collect(GC.MaxGeneration, GCCollectionMode.Forced, blocking: false);
    }

    private static void FreeNativeMemory()
    {
        Gl.ReleaseShaderCompiler(); // 6 MB in software OpenGL; a scene rarely needs another shader
        NativeHeap.Trim(); // finalizers have freed the pictures
    }

    private void CountFailures(Exception? failure)
    {
        brokenPictures = failure is null ? 0 : brokenPictures + 1;
        if (brokenPictures == 1) Log.Error("A frame could not be drawn completely", failure);
        if (brokenPictures == MostBrokenPictures) host.Loop.Fail(failure!);
    }
}
