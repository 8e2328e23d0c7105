using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Tweens;
using Farshot.Game.Feedback.Audio;

namespace Farshot.Game.UI.Kit;

/// <summary>Lets a screen appear with a little leap of its window, and fade away when it is closed. A window is heard too, a whole page is not.</summary>
public sealed class Entrance : Component
{
    private const float Arriving = 0.25f; // seconds
    private const float Leaving = 0.15f;

    [Inject] private readonly SoundManager sounds = null!;

    private Tween? moving;

    /// <summary>Fades with all that the screen holds, and keeps touches away while it leaves.</summary>
    public required Group Group { get; set; }

    /// <summary>What leaps; nothing does on a whole page.</summary>
    public Placement? Window { get; set; }

    /// <summary>The screen is still seen, but nobody can touch it any more.</summary>
    public bool IsLeaving => !Group.IsInteractable;

    /// <summary>Lets a screen leave, at once when it has no way of its own, and then calls back.</summary>
    public static void Leave(SceneObject screen, Action left)
    {
        if (screen.Get<Entrance>() is { IsRunning: true } entrance) entrance.Leave(left);
        else left();
    }

    private void Leave(Action left)
    {
        if (IsLeaving) return;
        Group.IsInteractable = false;
        if (Window is not null) sounds.Play("popup_close");
        Move(0, 0.9f, Leaving, Ease.InQuad);
        moving!.Completed += left;
    }

    protected override void OnEnable()
    {
        Group.IsInteractable = true;
        Group.Alpha = 0;
        if (Window is { } window)
        {
            window.Transform.Scale = new(0.8f);
            sounds.Play("popup_open");
        }
        Move(1, 1, Arriving, Ease.OutBack);
    }

    protected override void OnDisable() => moving?.Kill();

    private void Move(float alpha, float scale, float seconds, Ease ease)
    {
        moving?.Kill();
        var sequence = new Sequence().Append(Group.FadeTo(alpha, seconds * 0.7f)).For(this);
        if (Window is { } window) sequence.Join(window.Transform.ScaleTo(scale, seconds).With(ease));
        moving = sequence.On(TweenClock.Unscaled);
    }
}
