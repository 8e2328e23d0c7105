using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Tweens;
using Farshot.Game.UI.Kit;

namespace Farshot.Game.UI;

/// <summary>Short notes at the top of the screen that take no click: one at a time, the newest counts.</summary>
public sealed class TinyMessages(World world)
{
    private const int Order = 950;
    private const float Height = 300; // below the upper edge of the screen
    private const float Way = 480; // from out of sight

    private SceneObject? shown;

    /// <param name="message">A finished text, already in the player's language.</param>
    public void ShowTinyMessage(string message, float seconds = 1, Picture? icon = null)
    {
        shown.Live?.Destroy();
        var note = Toasts.Note(icon, message);
        var place = note.Get<Placement>()!;
        place.AnchorMin = place.AnchorMax = new(0.5f, 1);
        place.Position = new(0, Way - Height);
        shown = new("Tiny message") { Components = { Placement.Fill(), new CanvasLayer { Order = Order }, new Group { BlocksHits = false } }, Children = { note } };
        world.Persistent.Children.Add(shown);
        place.MoveTo(new(0, -Height), 0.25f).With(Ease.OutBack).On(TweenClock.Unscaled);
        place.MoveTo(new(0, Way - Height), 0.15f).After(0.25f + seconds).With(Ease.InQuad).On(TweenClock.Unscaled).Then(shown.Destroy);
    }
}
