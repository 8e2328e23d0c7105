using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Tweens;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Icons;

namespace Farshot.Game.Features.Leagues.Screens;

/// <summary>Animates league points that burst out in five waves from where they were won, and fly to a counter. Times are in seconds.</summary>
public sealed class LeagueParticleAnimator : Component
{
    private const int ParticlesAmount = 30;
    private const int ParticlesParts = 5;
    private const float SecondsBetween = 0.16f;
    private const float CatchUp = 0.2f; // how much of its lead a wave waits for the later ones
    private const float TweenStageDuration = 0.2f;
    private const float MaxScale = 0.8f;
    private const float MinScale = 0.25f;
    private const float PointSize = 95;
    private const float HolderRise = 200; // canvas units, until the first point arrives
    private const float RiseSeconds = 2;
    private static readonly (float Min, float Max) Interval = (0.1f, 0.2f);
    private static readonly (float Min, float Max) Burst = (57, 151); // canvas units

    [Inject] private readonly RandomSource random = null!;

    /// <summary>Completes when the first point has arrived.</summary>
    /// <param name="from">Start position on the canvas.</param>
    public async Task SpawnParticles(Vector3 from, Transform target)
    {
        var chance = random.Fork();
        var holder = Object.Require<Placement>();
        var before = holder.Position;
        var hasArrived = false;
        var rise = holder.MoveYTo(before.Y + HolderRise, RiseSeconds).On(TweenClock.Unscaled).While(this);
        try
        {
            for (var wave = 0; wave < ParticlesParts; wave++)
            {
                var lead = (ParticlesParts - 1 - wave) * SecondsBetween * CatchUp;
                for (var i = 0; i < ParticlesAmount / ParticlesParts; i++) Spawn(chance, from, target, lead, () => hasArrived = true);
                await Wait.Seconds(SecondsBetween, Clock.Unscaled, WhileRunning);
            }
            await Wait.Until(() => hasArrived, WhileRunning);
        }
        finally
        {
            rise.Kill();
            holder.Position = before;
        }
    }

    private void Spawn(RandomSource chance, Vector3 from, Transform target, float lead, Action arrived)
    {
        var point = Parts.Icon("Point", CurrencyIcons.LeaguePoints, Placement.Sized(PointSize, PointSize));
        Object.Children.Add(point);
        point.Transform.WorldPosition = from;
        point.Transform.Scale = default;
        var (x, y) = MathF.SinCos(chance.Range(0, MathF.Tau));
        var place = from + new Vector3(x, y, 0) * chance.Range(Burst.Min, Burst.Max);
        var flight = (chance.Range(-0.1f, 0.2f) + 0.2f) * 1.5f;
        new Sequence()
            .Wait(chance.Range(Interval.Min, Interval.Max))
            .Append(point.Transform.ScaleTo(MaxScale, TweenStageDuration).With(Ease.OutCirc))
            .Join(Tween.Run(point, (shown, share) => shown.Transform.WorldPosition = Vector3.Lerp(from, place, share), TweenStageDuration).With(Ease.OutCirc))
            .Wait(lead)
            .Append(Tween.Run(point, (shown, share) => shown.Transform.WorldPosition = Vector3.Lerp(place, target.WorldPosition, share), flight).With(Ease.InExpo))
            .Join(point.Transform.ScaleTo(MinScale, flight).With(Ease.InExpo))
            .Then(() =>
            {
                point.Destroy();
                arrived();
            })
            .On(TweenClock.Unscaled).For(this); // flies on while a page covers the lobby, or the point would hang there afterwards
    }
}
