namespace Farshot.Engine.Tweens;

/// <summary>How a new tween runs, to be chained behind its making: <c>icon.MoveTo(place, 0.4f).With(Ease.OutBack).After(0.1f)</c>.</summary>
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

        /// <summary>Plays several rounds; without a number it never ends.</summary>
        public T Repeat(int rounds = Tween.Endless, LoopMode mode = LoopMode.Restart)
        {
            tween.RequireFree();
            (tween.Loops, tween.LoopMode) = (rounds < 0 ? Tween.Endless : Math.Max(1, rounds), mode);
            return tween;
        }

        /// <summary>Moves with another clock than the game's scaled one.</summary>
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

        /// <summary>Keeps the tween when it is done, so that it can be played again.</summary>
        public T Keep()
        {
            tween.IsKept = true;
            return tween;
        }

        /// <summary>Calls something when the tween is completed.</summary>
        public T Then(Action action)
        {
            tween.Completed += action;
            return tween;
        }
    }
}
