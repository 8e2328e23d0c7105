using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Tweens;
using Farshot.Game.UI.Kit;

namespace Farshot.Game.UI.Popups;

/// <summary>One short note: it pops up, stays for a while and fades.</summary>
public sealed class TinyMessageItem : Component
{
    private const float Appearing = 0.2f; // seconds
    private const float Vanishing = 0.25f;

    public required Label Text { get; set; }
    public required Group Group { get; set; }

    public static SceneObject Build()
    {
        var note = Toasts.Note(null, "");
        Group group = new();
        note.Add(group);
        note.Add(new TinyMessageItem { Text = note.Find("Text")!.Require<Label>(), Group = group });
        return note;
    }

    public void ShowWithMessage(string message, float duration, Action gone)
    {
        Text.Text = message;
        Group.Alpha = 0;
        Transform.Scale = new(0.7f);
        new Sequence()
            .Append(Group.FadeTo(1, Appearing))
            .Join(Transform.ScaleTo(1, Appearing).With(Ease.OutBack))
            .Wait(Math.Max(0, duration - Appearing - Vanishing))
            .Append(Group.FadeTo(0, Vanishing))
            .On(TweenClock.Unscaled).While(this).Then(gone);
    }
}
