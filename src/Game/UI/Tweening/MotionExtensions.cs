using Farshot.Engine;
using Farshot.Engine.Tweens;

namespace Farshot.Game.UI.Tweening;

public static class MotionExtensions
{
    extension(SceneObject host)
    {
        /// <summary>Plays a motion file on this object; restarts it if it is still playing.</summary>
        /// <param name="delay">Seconds before the start, for playing several objects one after another.</param>
        public SequenceTweener PlayMotion(string motion, float delay = 0, TweenClock clock = TweenClock.Scaled)
        {
            var tweener = host.FindMotion(motion) ?? host.Add(new SequenceTweener { Motion = motion });
            if (tweener.Sequence is not null)
            {
                tweener.Rewind(); // an interrupted punch would leave its target displaced
                tweener.Kill();
            }
            (tweener.Delay, tweener.Clock) = (delay, clock);
            tweener.Restart();
            return tweener;
        }

        private SequenceTweener? FindMotion(string motion)
        {
            foreach (var component in host.Components)
                if (component is SequenceTweener tweener && tweener.Motion == motion && !tweener.IsDestroyed) return tweener;
            return null;
        }
    }
}
