namespace Farshot.Engine;

/// <summary>The main loop: <see cref="Step"/> runs all systems of one frame in order. Called by the window or by a test.</summary>
public sealed class FrameLoop
{
    private readonly Action<Exception, object> report;

    public FrameLoop(TimeProvider realTime, ILogSink log)
    {
        report = (error, source) => log.Write(LogLevel.Error, $"{source}", error);
        Time = new(realTime);
        Tasks = new(Time, report) { Log = log };
        World = new(report);
    }

    public FrameTime Time { get; }
    public FrameTasks Tasks { get; }
    public World World { get; }

    /// <summary>The error that ended the game; null for none.</summary>
    public Exception? Failure { get; private set; }

    // The systems of a frame; a headless host leaves out what it does not need.
    public Action? FixedTweens { get; set; }
    public Action? Physics { get; set; }
    public Action? Interpolation { get; set; }
    public Action? Input { get; set; }
    public Action? Services { get; set; }
    public Action? Tweens { get; set; }
    public Action? Animators { get; set; }
    public Action? Cameras { get; set; }
    public Action? Layout { get; set; }
    public Action? Sound { get; set; }
    public Action? Draw { get; set; }

    /// <summary>Ends the game after a fatal error, which the player is shown. All other errors are only logged.</summary>
    public void Fail(Exception error) => Failure ??= error;

    public void Step(double delta)
    {
        var outer = SynchronizationContext.Current;
        SynchronizationContext.SetSynchronizationContext(Tasks);
        try { Frame(delta); }
        finally { SynchronizationContext.SetSynchronizationContext(outer); }
    }

    /// <summary>Runs an action between two frames in the context of the loop, so that its awaits and log lines belong to this game.</summary>
    public void Enter(Action action)
    {
        var outer = SynchronizationContext.Current;
        SynchronizationContext.SetSynchronizationContext(Tasks);
        try { action(); }
        finally { SynchronizationContext.SetSynchronizationContext(outer); }
    }

    private void Frame(double delta)
    {
        Time.Advance(delta);
        while (Time.TakeFixedStep())
        {
            World.FixedUpdate();
            Run(FixedTweens);
            Run(Physics); // the step, and then its contacts
            Tasks.Run(Moment.FixedStep);
        }
        Run(Interpolation); // bodies are drawn between their last two positions
        Run(Input);
        Run(Services);
        World.StartNew();
        World.Update();
        Tasks.RunPosted();
        Tasks.Run(Moment.Update);
        Run(Tweens);
        Run(Animators);
        World.LateUpdate();
        World.TearDownDestroyed(); // destroyed objects are not drawn again
        Run(Cameras);
        Run(Layout);
        Run(Sound);
        Run(Draw);
        Tasks.Run(Moment.FrameEnd);
        World.EndFrame();
    }

    private void Run(Action? system)
    {
        if (system is null) return;
        try { system(); }
        catch (Exception error) { report(error, system.Target ?? system); }
    }
}
