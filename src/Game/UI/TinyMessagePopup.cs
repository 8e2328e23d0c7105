using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Tweens;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Tweening;

namespace Farshot.Game.UI;

/// <summary>
/// Toasts near the top of the screen, which ignore input and disappear automatically. The newest is the lowest, and there is a
/// short delay between two of them. A message that is still visible is not repeated.
/// </summary>
public sealed class TinyMessagePopup(World world, FrameTime time)
{
    private const int Order = 950; // above everything but the loading screen
    private const float Height = 600; // of the newest toast, below the upper edge
    private const double DelayBetweenMessages = 0.2; // seconds
    private const float Vanishing = 0.2f;

    private SceneObject? column;
    private SceneObject? last;
    private string lastMessage = "";
    private double lastShowTime = double.NegativeInfinity;

    /// <param name="message">A localized text.</param>
    /// <param name="seconds">From its appearance until it is gone.</param>
    /// <param name="title">A localized line above it.</param>
    public void ShowMessage(string message, float seconds = 1, Picture? icon = null, string? title = null)
    {
        if (message == lastMessage && last is { IsDestroyed: false }) return;
        var delay = (float)Math.Max(0, lastShowTime + DelayBetweenMessages - time.Unscaled);
        lastShowTime = time.Unscaled;

        var note = Toasts.Note(icon, message, title);
        (last, lastMessage) = (note, message);
        Group group = new() { Alpha = 0 };
        note.Add(group);
        note.Active = delay == 0; // takes no room in the layout before it appears
        (column ??= BuildColumn()).Children.Add(note);
        new Sequence()
            .Wait(delay).Call(() =>
            {
                note.Active = true;
                note.PlayMotion("note_open", clock: TweenClock.Unscaled);
            })
            .Wait(Math.Max(0, seconds - Vanishing))
            .Append(group.FadeTo(0, Vanishing))
            .On(TweenClock.Unscaled).Then(note.Destroy);
    }

    private SceneObject BuildColumn()
    {
        SceneObject notes = new("Column") { Components = { Placement.AlongTop(Height), new VerticalGroup { Spacing = 16, Alignment = new(0.5f, 0) } } };
        world.Persistent.Children.Add(new("Notes")
        {
            Components = { Placement.Fill(), new CanvasLayer { Order = Order }, new Group { BlocksHits = false } },
            Children = { notes },
        });
        return notes;
    }
}
