using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Tweens;

namespace Farshot.Game.UI.Effects;

/// <summary>How rewards travel: they leap out of where they were won and fly to where they are kept.</summary>
internal static class Flights
{
    extension(Transform image)
    {
        /// <summary>Leaps aside and then flies to a target, also when that moves meanwhile.</summary>
        public Sequence BurstAndFlyTo(Transform target, Vector2 burst, float burstSeconds, float flySeconds, Ease? ease = null)
        {
            Vector3? start = null;
            var end = target.WorldPosition;
            return new Sequence()
                .Append(image.MoveLocalTo(image.Position + new Vector3(burst, 0), burstSeconds))
                .Append(Tween.Run(image, Fly, flySeconds).With(ease ?? Ease.InOutSine));

            void Fly(Transform flying, float share)
            {
                start ??= flying.WorldPosition;
                if (!target.Object.IsDestroyed) end = target.WorldPosition;
                flying.WorldPosition = Vector3.Lerp(start.Value, end, share);
            }
        }
    }
}
