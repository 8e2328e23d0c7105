using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Tweens;
using Farshot.Game.Feedback.Audio;
using Farshot.Game.UI.Tweening;

namespace Farshot.Game.UI.Kit;

/// <summary>
/// Opening and closing animation of a screen: the window pops in, and the screen fades out when it is closed. Only windows play
/// sounds, whole pages do not.
/// </summary>
public sealed class Entrance : Component
{
    private const float Arriving = 0.25f; // seconds that a closing screen stays visible while the next one appears above it
    private const float Leaving = 0.15f;

    [Inject] private readonly SoundManager sounds = null!;

    private SequenceTweener? appearing;
    private SequenceTweener? leaping;
    private Tween? leaving;

    /// <summary>Fades all content of the screen, and blocks touches while it closes.</summary>
    public required Group Group { get; set; }

    /// <summary>The part that pops in; null for a whole page.</summary>
    public Placement? Window { get; set; }

    /// <summary>Whether the screen is closing: still visible, but without input.</summary>
    public bool IsLeaving => !Group.IsInteractable;

    /// <summary>Plays the closing animation of a screen and then calls back; at once for a screen without an Entrance.</summary>
    /// <param name="isFollowed">Called first; returns whether another screen is shown now. If so, this one stays visible until the
    /// other has appeared.</param>
    public static void Leave(SceneObject screen, Action left, Func<bool>? isFollowed = null)
    {
        if (screen.Get<Entrance>() is { IsRunning: true } entrance) entrance.Leave(left, isFollowed);
        else left();
    }

    /// <summary>Finishes the opening animation at once, for a screen that was only covered by another one.</summary>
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
        if (!IsRunning) return; // the next screen has hidden it
        appearing?.Kill();
        leaping?.Kill();
        var sequence = new Sequence().Wait(stay).Append(Group.FadeTo(0, Leaving * 0.7f)).For(this);
        if (Window is { } window) sequence.Join(window.Transform.ScaleTo(0.9f, Leaving).With(Ease.InQuad));
        leaving = sequence.On(TweenClock.Unscaled).Then(left);
    }

    protected override void OnEnable()
    {
        (Group.IsInteractable, Group.Alpha) = (true, 1); // visible even if the motion file cannot be read
        Window?.Transform.Scale = new(1);
        appearing = Object.PlayMotion("screen_open", clock: TweenClock.Unscaled);
        leaping = Window?.Object.PlayMotion("popup_open", clock: TweenClock.Unscaled);
        if (Window is not null) sounds.Play("popup_open");
    }

    protected override void OnDisable() => leaving?.Kill();
}
