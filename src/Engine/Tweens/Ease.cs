namespace Farshot.Engine.Tweens;

/// <summary>
/// Easing function: maps the progress from 0 to 1 to a value from 0 to 1. "In" starts softly, "Out" ends softly. Back and Elastic
/// overshoot; Flash blinks between start and end before it stays at the end.
/// </summary>
public sealed class Ease(Func<float, float> shape)
{
    public static readonly Ease Linear = new(static t => t);

    public static readonly Ease InSine = new(static t => 1 - MathF.Cos(t * MathF.PI / 2));
    public static readonly Ease OutSine = Out(InSine);
    public static readonly Ease InOutSine = InOut(InSine);

    public static readonly Ease InQuad = new(static t => t * t);
    public static readonly Ease OutQuad = Out(InQuad);
    public static readonly Ease InOutQuad = InOut(InQuad);

    public static readonly Ease InCubic = new(static t => t * t * t);
    public static readonly Ease OutCubic = Out(InCubic);
    public static readonly Ease InOutCubic = InOut(InCubic);

    public static readonly Ease InQuart = new(static t => t * t * t * t);
    public static readonly Ease OutQuart = Out(InQuart);
    public static readonly Ease InOutQuart = InOut(InQuart);

    public static readonly Ease InQuint = new(static t => t * t * t * t * t);
    public static readonly Ease OutQuint = Out(InQuint);
    public static readonly Ease InOutQuint = InOut(InQuint);

    public static readonly Ease InExpo = new(static t => (MathF.Pow(2, 10 * t) - 1) / 1023);
    public static readonly Ease OutExpo = Out(InExpo);
    public static readonly Ease InOutExpo = InOut(InExpo);

    public static readonly Ease InCirc = new(static t => 1 - MathF.Sqrt(1 - t * t));
    public static readonly Ease OutCirc = Out(InCirc);
    public static readonly Ease InOutCirc = InOut(InCirc);

    public static readonly Ease InElastic = new(static t => t is 0 or 1 ? t : -MathF.Pow(2, 10 * (t - 1)) * MathF.Sin((t - 1.075f) * MathF.Tau / 0.3f));
    public static readonly Ease OutElastic = Out(InElastic);
    public static readonly Ease InOutElastic = InOut(InElastic);

    public static readonly Ease InBack = new(static t => t * t * (2.70158f * t - 1.70158f)); // dips by a tenth
    public static readonly Ease OutBack = Out(InBack);
    public static readonly Ease InOutBack = InOut(InBack);

    public static readonly Ease OutBounce = new(Bounce);
    public static readonly Ease InBounce = Out(OutBounce);
    public static readonly Ease InOutBounce = InOut(InBounce);

    public static readonly Ease Flash = new(Blink);
    public static readonly Ease InFlash = new(static t => Blink(t) * t);
    public static readonly Ease OutFlash = new(static t => 1 - (1 - Blink(t)) * (1 - t));
    public static readonly Ease InOutFlash = new(static t => t < 0.5f ? Blink(t) * 2 * t : 1 - (1 - Blink(t)) * 2 * (1 - t));

    /// <summary>Easing from an authored curve.</summary>
    public static Ease Along(Curve curve) => new(progress => curve[progress]);

    public float At(float progress) => shape(progress);

    private static Ease Out(Ease ease) => new(t => 1 - ease.At(1 - t));
    private static Ease InOut(Ease ease) => new(t => t < 0.5f ? ease.At(2 * t) / 2 : 1 - ease.At(2 - 2 * t) / 2);

    private static float Bounce(float t)
    {
        const float steepness = 7.5625f; // four bounces, each a quarter as high as the one before
        return t switch
        {
            < 1 / 2.75f => steepness * t * t,
            < 2 / 2.75f => steepness * (t - 1.5f / 2.75f) * (t - 1.5f / 2.75f) + 0.75f,
            < 2.5f / 2.75f => steepness * (t - 2.25f / 2.75f) * (t - 2.25f / 2.75f) + 0.9375f,
            _ => steepness * (t - 2.625f / 2.75f) * (t - 2.625f / 2.75f) + 0.984375f,
        };
    }

    /// <summary>Alternates between start and end three times.</summary>
    private static float Blink(float t)
    {
        var stroke = t * 5 % 2;
        return stroke <= 1 ? stroke : 2 - stroke;
    }
}
