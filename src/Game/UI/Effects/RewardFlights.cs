using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Tweens;

namespace Farshot.Game.UI.Effects;

/// <summary>Flight animation of rewards: they burst out of their source and fly to their counter.</summary>
internal static class RewardFlights
{
    extension(Transform image)
    {
        /// <summary>Moves aside and then flies to a target, which may move meanwhile.</summary>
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
