using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Screens;

namespace Farshot.Game.UI.Popups;

/// <summary>Short notes that come and go by themselves. The newest is the lowest, and two never appear at the same moment.</summary>
public sealed class TinyMessagePopup : UiScreenBase
{
    private const double DelayBetweenMessages = 0.2; // seconds

    [Inject] private readonly World world = null!;
    [Inject] private readonly FrameTime time = null!;

    private readonly List<SceneObject> shown = [];
    private Pool notes = null!;
    private double lastShowTime = double.NegativeInfinity;

    public static SceneObject Build() => new("Notes")
    {
        Components =
        {
            new Placement { AnchorMin = new(0, 0.5f), AnchorMax = new(1, 1), SizeDelta = new(-60, -320), Pivot = new(0.5f, 0), Position = new(0, 120) },
            new Group { BlocksHits = false },
            new VerticalGroup { Spacing = 16, Alignment = new(0.5f, 0) },
            new TinyMessagePopup(),
        },
    };

    /// <summary>Shows a note for some seconds.</summary>
    public void ShowMessage(string message, float duration)
    {
        var delay = Math.Max(0, lastShowTime + DelayBetweenMessages - time.Unscaled);
        lastShowTime = time.Unscaled;
        Show(message, duration, delay).Forget();
    }

    protected override void OnCreate() => notes = new(world, TinyMessageItem.Build);

    protected override void OnDisable()
    {
        foreach (var note in shown) notes.Return(note);
        shown.Clear();
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        notes.Clear();
    }

    private async Task Show(string message, float duration, double delay)
    {
        if (delay > 0) await Wait.Seconds(delay, Clock.Unscaled, WhileRunning);
        var note = notes.Take(Object);
        shown.Add(note);
        note.Require<TinyMessageItem>().ShowWithMessage(message, duration, gone: () =>
        {
            shown.Remove(note);
            notes.Return(note);
        });
    }
}
