using Farshot.Engine.Animation;
using Farshot.Engine.Assets;
using Farshot.Engine.Audio;
using Farshot.Engine.Cameras;
using Farshot.Engine.Canvas;
using Farshot.Engine.Graphics;
using Farshot.Engine.Input;
using Farshot.Engine.Models;
using Farshot.Engine.Navigation;
using Farshot.Engine.Physics;
using Farshot.Engine.Storage;
using Farshot.Engine.Text;

namespace Farshot.Engine.Hosting;

/// <summary>
/// Composition root of the engine: owns the frame loop, its systems and the service scope, in a window or headless.
/// Both hosts differ only in the clock and in the outputs.
/// </summary>
public sealed class GameHost : IDisposable
{
    private readonly bool isDataKept;
    private Scope? scope;

    /// <param name="data">Where the game keeps its data; without one, in a folder that goes when the game ends.</param>
    public GameHost(TimeProvider realTime, ILogSink log, int? seed = null, DataFolder? data = null)
    {
        Data = data ?? new(Path.Combine(Path.GetTempPath(), $"game-{Guid.NewGuid():N}"));
        isDataKept = data is not null;
        Loop = new(realTime, log);
        Stage = new(Loop.Time);
        Random = seed is { } known ? new(known) : new();
        Assets = new(Time);
        Assets.Add(new AssetLoader<Model>(static name => ModelImporter.Load(AssetFolder.PathOf(name))) { Placeholder = MissingModel.Make() });
        Assets.Add(new AssetLoader<Sound>(static name => Sound.Load(AssetFolder.PathOf(name))) { Placeholder = Sound.Silence });
        Assets.Add(new AssetLoader<Canvas.Picture>(name => PhotoPicture.Load(AssetFolder.PathOf(name), Canvas.Scale)) { Placeholder = PhotoPicture.Missing });
        Physics = new(Layers);
        Gamepads = new(Time, Lifecycle);
        Tweens = new(Time);
        Animations = new(Time, World);
        Cameras = new(World);
        Mixer = new(Time, Assets, Cameras);
        Pointers.ToCanvas = Canvas.FromPixels;
        Loop.Tasks.Provide(Tweens);
        Lifecycle.Paused += Gamepads.Stop; // otherwise a paused game would continue to rumble
        Connect();
    }

    public FrameLoop Loop { get; }
    public FrameTime Time => Loop.Time;
    public World World => Loop.World;
    public Lifecycle Lifecycle { get; } = new();
    public Layers Layers { get; } = new();
    public RandomSource Random { get; }
    public Tweens.Tweens Tweens { get; }
    public Animations Animations { get; }
    public PhysicsSpace Physics { get; }
    public DataFolder Data { get; }
    public AssetCache Assets { get; }
    public Mixer Mixer { get; }
    public CameraList Cameras { get; }
    public Stage Stage { get; }
    public Pointers Pointers { get; } = new();
    public Keyboard Keyboard { get; } = new();
    public Gamepads Gamepads { get; }
    public Canvas.Canvas Canvas { get; } = new();
    public Fonts Fonts { get; } = new(AssetFolder.PathOf("fonts"));
    public Scope Services => scope ?? throw new InvalidOperationException("The game's services are not installed yet.");

    /// <summary>Builds the services and runs their first phases. The systems of the engine are services too.</summary>
    public Scope Install(params Action<ScopeBuilder>[] installers)
    {
        ScopeBuilder builder = new();
        builder.Install(InstallEngine).Install(installers);
        Loop.Enter(() =>
        {
            scope = builder.Build((error, source) => Log.Error($"{source}", error));
            World.Injector = scope.Inject;
            scope.Initialize();
            scope.Start();
        });
        return Services;
    }

    /// <summary>Raises <see cref="Lifecycle.Quitting"/>, the last opportunity to save.</summary>
    public void Quit() => Loop.Enter(Lifecycle.Quit);

    /// <summary>Ends the game: first the scenes, then the services.</summary>
    public void Dispose() => Loop.Enter(() =>
    {
        World.Close();
        scope?.Dispose();
        scope = null;
        Physics.Dispose();
        if (!isDataKept && Directory.Exists(Data.Path)) Directory.Delete(Data.Path, recursive: true);
        Canvas.Dispose();
    });

    /// <summary>Assigns every system to its step of the frame; in the order of the frame.</summary>
    private void Connect()
    {
        Loop.FixedTweens = Tweens.FixedUpdate;
        Loop.Physics = () =>
        {
            Physics.StepLength = (float)Time.StepLength;
            Physics.Step();
        };
        Loop.Interpolation = () => Physics.Interpolate(Time.BetweenSteps);
        Loop.Input = () =>
        {
            Pointers.Update();
            Keyboard.Update();
            Gamepads.Update();
        };
        Loop.Services = () =>
        {
            Assets.FreeUnused();
            scope?.Tick();
        };
        Loop.Tweens = Tweens.Update;
        Loop.Animators = Animations.Step;
        Loop.Cameras = Cameras.Step;
        Loop.Layout = Canvas.Arrange;
        Loop.Sound = Mixer.Update;
    }

    private void InstallEngine(ScopeBuilder services)
    {
        services.Add(Loop);
        services.Add(Loop.Time);
        services.Add(Loop.World);
        services.Add(Lifecycle);
        services.Add(Layers);
        services.Add(Random);
        services.Add(Tweens);
        services.Add(Animations);
        services.Add(Physics);
        services.Add<ProjectileSweep>();
        services.Add<Ground>();
        services.Add(Pointers);
        services.Add(Keyboard);
        services.Add(Gamepads);
        services.Add(Assets);
        services.Add(Mixer);
        services.Add(Data);
        services.Add<Preferences>();
        services.Add(Cameras);
        services.Add(Stage);
        services.Add(Canvas);
        services.Add<CanvasInput>();
        services.Add(Fonts);
    }
}
