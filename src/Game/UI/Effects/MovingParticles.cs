using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Tweens;
using Farshot.Game.UI.Kit;

namespace Farshot.Game.UI.Effects;

/// <summary>
/// Icons that burst out of its place as soon as it is switched on, hang in the air for a moment and then fly to a target, the
/// faster the nearer they are. Each one that arrives counts, and leaves a spark.
/// </summary>
public sealed class MovingParticles : Component
{
    private const float Stagger = 0.03f; // seconds from one to the next

    private readonly RandomSource scatter = new(1); // a picture of its own: it must not change who wins
    private readonly HashSet<SceneObject> flying = [];

    public required Picture Icon { get; set; }
    public float Size { get; set; } = 84;
    public int Count { get; set; } = 10;

    /// <summary>Seconds from the burst to the arrival.</summary>
    public float Lifetime { get; set; } = 1;

    /// <summary>The part of that time after which an icon sets out for the target.</summary>
    public float StartMoveNormalizedElapsedLifetime { get; set; } = 0.35f;

    /// <summary>How far they burst, in canvas units.</summary>
    public float Spread { get; set; } = 170;

    public Ease Ease { get; set; } = Ease.InQuad;

    /// <summary>How many of those that arrive leave a spark, from 0 to 1.</summary>
    public float DieParticleProbability { get; set; } = 1;

    public Transform? Target { get; set; }

    public bool IsFlying => flying.Count > 0;

    /// <summary>Seconds until the last one has arrived.</summary>
    public float Duration => Lifetime + Stagger * Count;

    /// <summary>Raised for every icon that arrives.</summary>
    public event Action? OnParticlesHit;

    /// <summary>Raised once, when all have arrived or the rest will never do.</summary>
    public event Action? OnParticlesDie;

    protected override void OnEnable()
    {
        if (Target is not { Object.IsDestroyed: false } target) return;
        for (var i = 0; i < Count; i++)
        {
            var icon = Parts.Icon("Particle", Icon, Placement.Sized(Size, Size));
            Object.Children.Add(icon);
            flying.Add(icon);
            var (y, x) = MathF.SinCos(i * 2.4f); // the golden angle spreads them evenly
            var start = Lifetime * StartMoveNormalizedElapsedLifetime;
            icon.Transform.BurstAndFlyTo(target, new System.Numerics.Vector2(x, y) * Spread * scatter.Range(0.4f, 1), start, Lifetime - start, Ease)
                .After(i * Stagger).While(this).Then(() => Arrive(icon, target));
        }
    }

    protected override void OnDisable()
    {
        if (!IsFlying) return;
        foreach (var icon in flying) icon.Destroy();
        flying.Clear();
        OnParticlesDie.Raise(this);
    }

    private void Arrive(SceneObject icon, Transform target)
    {
        if (!flying.Remove(icon)) return;
        if (!target.Object.IsDestroyed && scatter.Unit() < DieParticleProbability) Flash(icon);
        else icon.Destroy();
        OnParticlesHit.Raise(this);
        if (!IsFlying) OnParticlesDie.Raise(this);
    }

    /// <summary>The icon bursts into light.</summary>
    private void Flash(SceneObject icon)
    {
        var image = icon.Require<Image>();
        image.Picture = new SparkPicture();
        icon.Transform.Scale = new(0.5f);
        new Sequence().Append(icon.Transform.ScaleTo(1.5f, 0.22f).With(Ease.OutQuad)).Join(image.FadeTo(0, 0.22f)).While(this).Then(icon.Destroy);
    }

    private sealed class SparkPicture() : Drawing(100, 100)
    {
        protected override void Draw(Painter painter)
        {
            painter.Glow(50, 50, 50, Tone.Gold.Top);
            using var star = SkiaSharp.SKPath.ParseSvgPathData("M50 2L58 42L98 50L58 58L50 98L42 58L2 50L42 42Z");
            painter.Shape(star, Color.White);
        }
    }
}
