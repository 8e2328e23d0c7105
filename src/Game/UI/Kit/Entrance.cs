using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Tweens;
using Farshot.Game.Feedback.Audio;
using Farshot.Game.UI.Tweening;

namespace Farshot.Game.UI.Kit;

/// <summary>Lets a screen appear with a little leap of its window, and fade away when it is closed. A window is heard too, a whole page is not.</summary>
public sealed class Entrance : Component
{
    private const float Arriving = 0.25f; // seconds that a screen below waits for the one that covers it
    private const float Leaving = 0.15f;

    [Inject] private readonly SoundManager sounds = null!;

    private SequenceTweener? appearing;
    private SequenceTweener? leaping;
    private Tween? leaving;

    /// <summary>Fades with all that the screen holds, and keeps touches away while it leaves.</summary>
    public required Group Group { get; set; }

    /// <summary>What leaps; nothing does on a whole page.</summary>
    public Placement? Window { get; set; }

    /// <summary>The screen is still seen, but nobody can touch it any more.</summary>
    public bool IsLeaving => !Group.IsInteractable;

    /// <summary>Lets a screen leave, at once when it has no way of its own, and then calls back.</summary>
    /// <param name="isFollowed">Asked first: true when another screen comes now. Then this one stays in sight until that has arrived.</param>
    public static void Leave(SceneObject screen, Action left, Func<bool>? isFollowed = null)
    {
        if (screen.Get<Entrance>() is { IsRunning: true } entrance) entrance.Leave(left, isFollowed);
        else left();
    }

    /// <summary>The screen is there at once: it only comes back from below another one.</summary>
    public void Skip()
    {
        if (appearing is { IsPlaying: true }) appearing.Complete();
        if (leaping is { IsPlaying: true }) leaping.Complete();
    }

    private void Leave(Action left, Func<bool>? isFollowed)
    {
        if (IsLeaving) return;
        Group.IsInteractable = false;
        if (Window is not null) sounds.Play("popup_close");
        var stay = isFollowed?.Invoke() is true ? Arriving : 0;
        if (!IsRunning) return; // whoever follows has hidden it
        appearing?.Kill();
        leaping?.Kill();
        var sequence = new Sequence().Wait(stay).Append(Group.FadeTo(0, Leaving * 0.7f)).For(this);
        if (Window is { } window) sequence.Join(window.Transform.ScaleTo(0.9f, Leaving).With(Ease.InQuad));
        leaving = sequence.On(TweenClock.Unscaled).Then(left);
    }

    protected override void OnEnable()
    {
        (Group.IsInteractable, Group.Alpha) = (true, 1); // seen even if its motion file cannot be read
        Window?.Transform.Scale = new(1);
        appearing = Object.PlayMotion("screen_open", clock: TweenClock.Unscaled);
        leaping = Window?.Object.PlayMotion("popup_open", clock: TweenClock.Unscaled);
        if (Window is not null) sounds.Play("popup_open");
    }

    protected override void OnDisable() => leaving?.Kill();
}
