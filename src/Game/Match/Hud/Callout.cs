/*
 * Builds a hidden toast and replays one animation on it for each Show, which may interrupt an
 * announcement still on screen. The object is active only while its sequence runs, and the
 * sequence's last step deactivates it.
 */
using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Tweens;
using Farshot.Game.UI.Kit;

namespace Farshot.Game.Match.Hud;

/// <summary>Short announcement over the duel: pops up, stays for a moment and disappears.</summary>
public sealed class Callout : Component
{
    private const float Seconds = 1.5f;

    private Sequence? showing;

    public required Label Text { get; set; }
    public required Group Group { get; set; }

    public static SceneObject Build(string name, Picture icon)
    {
        var toast = Toasts.Note(icon, "");
        toast.Name = name;
        toast.Active = false;
        var text = toast.RequireInTree<Label>();
        text.Style = TextStyles.Title with { Size = 54, MinSize = 30, Outline = 5, Drop = 4 };
        Group group = new() { BlocksHits = false };
        toast.Add(group);
        toast.Add(new Callout { Text = text, Group = group });
        return toast;
    }

    public void Show(string text)
    {
        Text.Text = text;
        Object.Active = true;
        // An older sequence left running would fade out and deactivate the new announcement too
        // early.
        showing?.Kill();
        (Transform.Scale, Group.Alpha) = (new(0.5f), 0);
        // Unscaled time keeps the length constant in slow motion: 0.25 + 1.5 + 0.15 = 1.9 seconds,
        // as the joined fade runs within the first step.
        showing = new Sequence().For(this).On(TweenClock.Unscaled)
            .Append(Transform.ScaleTo(1, 0.25f).With(Ease.OutBack)).Join(Group.FadeTo(1, 0.08f))
            .Wait(Seconds)
            .Append(Group.FadeTo(0, 0.15f))
            .Call(() => Object.Active = false);
    }
}
