using System.Collections.Concurrent;
using Farshot.Engine.Assets;
using Farshot.Engine.Models;
using Farshot.Engine.Storage;

namespace Farshot.Engine.Hosting;

/// <summary>Headless host for tests and simulations: no window, no sound, no wall clock; frames of a fixed delta run as fast as possible.</summary>
public sealed class HeadlessGame : ILogSink, IDisposable
{
    // Shared by games that run side by side or after each other, as long as one of them uses it.
    private static readonly ConcurrentDictionary<string, WeakReference<Model>> Models = [];

    /// <param name="data">A data folder that outlives this game, for tests of the next start.</param>
    public HeadlessGame(int seed = 1, DataFolder? data = null)
    {
        Host = new(Clock, this, seed, data);
        Loop.Tasks.WorksInline = Host.Canvas.Painter.WorksInline = true;
        AtomicFile.WaitsForDisk = false; // no data of a test outlives a power cut
        Host.Assets.MostInHurry = 7; // on every machine, so that loading takes the same number of frames
        Host.Assets.Add(new AssetLoader<Model>(Load) { Placeholder = MissingModel.Make() });
    }

    public GameHost Host { get; }
    public FrameLoop Loop => Host.Loop;
    public World World => Host.World;
    public SteppedTime Clock { get; } = new();
    public double Delta { get; set; } = 1 / 60.0;

    /// <summary>A service of the game.</summary>
    public T Get<T>() where T : class => Host.Services.Get<T>();

    /// <summary>The logged errors. Most tests end by checking that there are none.</summary>
    public List<string> Errors { get; } = [];

    /// <summary>All log lines, which begin with their level.</summary>
    public List<string> Lines { get; } = [];

    public void Step(int frames = 1)
    {
        for (; frames > 0; frames--)
        {
            Clock.Advance(Delta);
            Loop.Step(Delta);
            if (Loop.Failure is { } failure) throw new InvalidOperationException($"The game cannot go on: {failure.Message}", failure);
        }
    }

    /// <summary>Closes the game as closing its window does.</summary>
    public void Quit() => Host.Quit();

    /// <summary>Opens a scene.</summary>
    public SceneObject Open(SceneObject scene)
    {
        Loop.Enter(() => World.Open(scene));
        return scene;
    }

    /// <summary>Starts a script in the next frame, and steps until it is completed.</summary>
    public void Play(Func<Task> script, int mostFrames = 36_000)
    {
        Task? running = null;
        Loop.Tasks.Post(_ => running = script(), null);
        while (running is not { IsCompleted: true })
        {
            if (mostFrames-- == 0) throw new TimeoutException($"The script did not end; {Loop.Tasks.Waiting} waits are open.");
            Step();
        }
#pragma warning disable VSTHRD002 // completed: this only throws its exception
        running.GetAwaiter().GetResult();
#pragma warning restore VSTHRD002
    }

    public void Dispose() => Host.Dispose();

    private static Model Load(string name)
    {
        if (Models.TryGetValue(name, out var known) && known.TryGetTarget(out var model)) return model;
        model = ModelImporter.Load(AssetFolder.PathOf(name));
        Models[name] = new(model);
        return model;
    }

    void ILogSink.Write(LogLevel level, string text, Exception? error)
    {
        var line = error is null ? text : $"{text}: {error.Message}";
        Lines.Add($"{level}: {line}");
        if (level is LogLevel.Error) Errors.Add(line);
    }
}
