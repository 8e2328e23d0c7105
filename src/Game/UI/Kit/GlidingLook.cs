using Farshot.Engine;
using Farshot.Engine.Tweens;

namespace Farshot.Game.UI.Kit;

/// <summary>Base of animated looks with two states, 0 and 1. The transition can be reversed at any time.</summary>
public abstract class GlidingLook : Component
{
    private Tween? gliding;

    protected float Place { get; private set; }

    protected abstract void Show(float place);

    /// <summary>Jumps to the end if the component is not running, since it is invisible then.</summary>
    protected void GlideTo(float end, float seconds, Ease ease)
    {
        gliding?.Kill();
        if (!IsRunning)
        {
            Place = end;
            return;
        }
        gliding = Tween.To(this, static look => look.Place, static (look, place) => look.JumpTo(place), end, seconds)
            .With(ease).On(TweenClock.Unscaled);
    }

    protected void JumpTo(float place)
    {
        Place = place;
        Show(place);
    }

    protected override void OnEnable() => Show(Place);

    protected override void OnDisable()
    {
        gliding?.Complete();
        gliding = null;
    }
}
