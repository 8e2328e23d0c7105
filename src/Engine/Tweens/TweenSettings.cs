namespace Farshot.Engine.Tweens;

/// <summary>Fluent settings for new tweens: <c>icon.MoveTo(place, 0.4f).With(Ease.OutBack).After(0.1f)</c>.</summary>
public static class TweenSettings
{
    extension<T>(T tween) where T : Tween
    {
        public T With(Ease ease)
        {
            tween.Ease = ease;
            return tween;
        }

        public T After(float seconds)
        {
            tween.RequireFree();
            tween.Delay = Math.Max(0, seconds);
            return tween;
        }

        /// <summary>Number of rounds; endless by default.</summary>
        public T Repeat(int rounds = Tween.Endless, LoopMode mode = LoopMode.Restart)
        {
            tween.RequireFree();
            (tween.Loops, tween.LoopMode) = (rounds < 0 ? Tween.Endless : Math.Max(1, rounds), mode);
            return tween;
        }

        /// <summary>Sets the clock; the default is scaled game time.</summary>
        public T On(TweenClock clock)
        {
            tween.Clock = clock;
            return tween;
        }

        /// <summary>Kills the tween as soon as a component is disabled or destroyed.</summary>
        public T While(Component running)
        {
            tween.Owner = running;
            return tween;
        }

        /// <summary>Keeps the tween after its end, so that it can be played again.</summary>
        public T Keep()
        {
            tween.IsKept = true;
            return tween;
        }

        /// <summary>Adds a callback for the completion.</summary>
        public T Then(Action action)
        {
            tween.Completed += action;
            return tween;
        }
    }
}
