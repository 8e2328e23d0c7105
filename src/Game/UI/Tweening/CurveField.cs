using Farshot.Engine;
using Farshot.Engine.Tweens;

namespace Farshot.Game.UI.Tweening;

/// <summary>Easing of a clip: a standard one of the engine, a custom curve, or a shared one.</summary>
public sealed class CurveField
{
    private static readonly Ease[] Standard =
    [
        Ease.Linear,
        Ease.InSine, Ease.OutSine, Ease.InOutSine,
        Ease.InQuad, Ease.OutQuad, Ease.InOutQuad,
        Ease.InCubic, Ease.OutCubic, Ease.InOutCubic,
        Ease.InQuart, Ease.OutQuart, Ease.InOutQuart,
        Ease.InQuint, Ease.OutQuint, Ease.InOutQuint,
        Ease.InExpo, Ease.OutExpo, Ease.InOutExpo,
        Ease.InCirc, Ease.OutCirc, Ease.InOutCirc,
        Ease.InElastic, Ease.OutElastic, Ease.InOutElastic,
        Ease.InBack, Ease.OutBack, Ease.InOutBack,
        Ease.InBounce, Ease.OutBounce, Ease.InOutBounce,
        Ease.Flash, Ease.InFlash, Ease.OutFlash, Ease.InOutFlash,
    ];

    public CurveType Type { get; init; } = CurveType.Linear;

    /// <summary>Curve over a time from 0 to 1, written as rows of time and value, or of time, value and the slopes before and after it.</summary>
    public Curve CustomCurve { get; init; } = new();

    /// <summary>The name of a shared curve.</summary>
    public DataplateCurve? CustomDataplateCurve { get; init; }

    internal Ease Ease => Type switch
    {
        CurveType.Custom => Ease.Along(CustomCurve),
        CurveType.CustomDataplate => Ease.Along(CustomDataplateCurve?.Curve ?? throw new InvalidOperationException("No shared curve is named.")),
        >= CurveType.Linear and <= CurveType.InOutFlash => Standard[Type - CurveType.Linear],
        _ => throw new ArgumentOutOfRangeException(nameof(Type), Type, "There is no such curve."),
    };
}

public enum CurveType
{
    Custom = 0,
    Linear = 1,
    InSine = 2,
    OutSine = 3,
    InOutSine = 4,
    InQuad = 5,
    OutQuad = 6,
    InOutQuad = 7,
    InCubic = 8,
    OutCubic = 9,
    InOutCubic = 10,
    InQuart = 11,
    OutQuart = 12,
    InOutQuart = 13,
    InQuint = 14,
    OutQuint = 15,
    InOutQuint = 16,
    InExpo = 17,
    OutExpo = 18,
    InOutExpo = 19,
    InCirc = 20,
    OutCirc = 21,
    InOutCirc = 22,
    InElastic = 23,
    OutElastic = 24,
    InOutElastic = 25,
    InBack = 26,
    OutBack = 27,
    InOutBack = 28,
    InBounce = 29,
    OutBounce = 30,
    InOutBounce = 31,
    Flash = 32,
    InFlash = 33,
    OutFlash = 34,
    InOutFlash = 35,
    CustomDataplate = 100,
}
