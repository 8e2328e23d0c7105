using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Tweens;
using Farshot.Game.UI.Effects;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Icons;

namespace Farshot.Game.Features.Leagues;

/// <summary>Animates league points that fly in waves from where they were won to a counter.</summary>
public sealed class LeagueParticleAnimator : Component
{
    private const int Waves = 5;
    private const int PointsInWave = 6;
    private const float SecondsBetween = 0.16f;
    private const float BurstSeconds = 0.2f;
    private const float PointSize = 76;

    /// <param name="from">Start position on the canvas.</param>
    public async Task SpawnParticles(Vector3 from, Transform target)
    {
        for (var wave = 0; wave < Waves; wave++)
        {
            for (var i = 0; i < PointsInWave; i++) Spawn(wave * PointsInWave + i, from, target);
            await Wait.Seconds(SecondsBetween, Clock.Unscaled, WhileRunning);
        }
    }

    private void Spawn(int number, Vector3 from, Transform target)
    {
        var point = Parts.Icon("Point", CurrencyIcons.LeaguePoints, Placement.Sized(PointSize, PointSize));
        Object.Children.Add(point);
        point.Transform.WorldPosition = from;
        point.Transform.Scale = default;
        var (y, x) = MathF.SinCos(number * 2.4f); // the golden angle spreads them evenly
        var flight = 0.35f + number * 0.618f % 1 * 0.3f; // different durations, so that they do not arrive together
        point.Transform.BurstAndFlyTo(target, new Vector2(x, y) * (60 + number * 37 % 80), BurstSeconds, flight, Ease.InCubic)
            .Insert(0, point.Transform.ScaleTo(1, BurstSeconds).With(Ease.OutCirc))
            .Insert(BurstSeconds, point.Transform.ScaleTo(0.4f, flight).With(Ease.InExpo))
            .On(TweenClock.Unscaled)
            .Then(point.Destroy);
    }
}
