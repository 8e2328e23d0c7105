using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Desktop;
using Farshot.Engine.Desktop.World;
using Farshot.Engine.Storage;
using Farshot.Game;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Combat.Controls;
using Farshot.Game.Combat.Opponent;
using Farshot.Game.Core.Attributes;
using Farshot.Game.Core.Registry;
using Farshot.Game.Core.Saving;
using Farshot.Game.Core.Scheduling;

namespace Farshot.Desktop.Tests;

/// <summary>Test fixture: the game in a small window, played with simulated mouse input only. Duels are short: the first hit decides.</summary>
internal sealed class PlayedGame : ILogSink, IDisposable
{
    private const float Haste = 3; // time scale of the game
    private const int MostSeconds = 400;
    private const int Width = 270;
    private const int Height = 480;

    private readonly GameHost host;
    private readonly DesktopWindow window;
    private readonly WorldRenderer world;
    private readonly CanvasOutput canvas;
    private readonly Mouse mouse = new();
    private readonly List<string> lines = [];

    public PlayedGame(DataFolder data)
    {
        host = new(TimeProvider.System, this, seed: 1, data);
        host.Install(GameScope.Install);
        Get<DatabaseManager>().Provide("AskPermission", "true"); // its question would cover the button for the next duel
        window = new(host, "Test", Width, Height);
        world = new(host);
        canvas = new(host, world);
        window.Layers.AddRange([world.Draw, canvas.Draw]);
        host.Time.RequestScale(Haste);
        host.Loop.Enter(() => Get<AppLoader>().Run().Forget());
    }

    public List<string> Errors { get; } = [];

    public T Get<T>() where T : class => host.Services.Get<T>();

    /// <summary>Runs a script while the window is open, and closes the window at its end like a player.</summary>
    public void Play(Func<Task> script)
    {
        Task? running = null;
        host.Loop.Tasks.Post(_ => running = script(), null);
        var start = TimeProvider.System.GetTimestamp();
        while (running is not { IsCompleted: true })
        {
            if (TimeProvider.System.GetElapsedTime(start).TotalSeconds > MostSeconds)
                throw new TimeoutException($"The player got stuck in {Get<GameStateManager>().CurrentState}:\n{string.Join("\n", lines.TakeLast(20))}");
            window.Step();
        }
        host.Quit();
#pragma warning disable VSTHRD002 // the task has ended: this only rethrows its exception
        running.GetAwaiter().GetResult();
#pragma warning restore VSTHRD002
    }

    /// <summary>Plays the present duel until it is won.</summary>
    public async Task WinDuel()
    {
        await Wait.Until(() => Find<Enemy>("Enemy")?.EnemyController?.Target is not null);
        Find<Enemy>("Enemy")!.EnemyController!.SetDifficulty(0, 0);
        Find<Enemy>("Enemy")!.GetAttribute<CharacteristicsTag, HealthAttribute>()!.SetValue(1);
        while (Find<Enemy>("Enemy") is { IsDead: false })
        {
            await Wait.NextFrame();
            if (Find<Player>("Player")?.PlayerController is { IsCanControl: true }) await Shoot();
        }
    }

    /// <summary>Waits for a button with this text and clicks it, repeatedly while it is there and nothing happens.</summary>
    public async Task Click(string text)
    {
        Label? label = null;
        await Wait.Until(() => (label = host.World.GetAll<Label>().Find(label => label.Text == text)) is not null && IsOnTop(label.Object));
        while (label.Live is { } button && IsOnTop(button.Object))
        {
            mouse.MoveTo(MiddleOf(button.Object));
            await Frames(3);
            mouse.Press();
            await Frames(3);
            mouse.Release();
            await Wait.AtMost(1, Wait.Until(() => label.Live is not { } still || !IsOnTop(still.Object)));
        }
    }

    public void Dispose()
    {
        mouse.Dispose();
        canvas.Dispose();
        world.Dispose();
        window.Dispose();
        host.Dispose();
    }

    void ILogSink.Write(LogLevel level, string text, Exception? error)
    {
        lines.Add($"{level}: {text} {error?.Message}");
        if (level is LogLevel.Error) Errors.Add(lines[^1]);
    }

    private T? Find<T>(string id) where T : class => Get<DataManager>().GetData<T>(id);

    private async Task Shoot()
    {
        var player = Find<Player>("Player")!.PlayerController!;
        Vector2 finger = new(Width / 2, Height * 0.68f);
        mouse.MoveTo(finger);
        await Wait.While(() => host.Canvas.HitTest(host.Canvas.FromPixels(finger)) is not null); // a cover is still moving away
        await Frames(2);
        mouse.Press();
        await Wait.Until(() => player.IsReadyToShoot || !player.IsCanControl);
        var way = (PlayerController.MaxAngle + PlayerController.MinAngle) / 2 - player.CalculateAimAngleToCentre(); // degrees up from the middle
        mouse.MoveTo(finger - new Vector2(0, way / (PlayerController.MaxAngle - PlayerController.MinAngle) * Height));
        await Wait.Seconds(0.3);
        mouse.Release();
        await Wait.Seconds(0.5);
    }

    private bool IsOnTop(SceneObject target)
    {
        for (var node = target; node is not null; node = node.Parent)
            if (node.Get<Group>() is { Alpha: < 1 } or { IsInteractable: false }) return false;
        var pixels = MiddleOf(target);
        var hit = host.Canvas.HitTest(host.Canvas.FromPixels(pixels));
        return hit is not null && (target == hit || target.IsBelow(hit) || hit.Parent is { } holder && target.IsBelow(holder));
    }

    private Vector2 MiddleOf(SceneObject target)
    {
        var middle = target.Transform.ToWorldPoint(new(target.Transform.Placement!.Rect.Center, 0));
        return host.Canvas.ToPixels(new(middle.X, middle.Y));
    }

    private static async Task Frames(int count)
    {
        for (; count > 0; count--) await Wait.NextFrame();
    }
}
