using Farshot.Engine;

namespace Farshot.Game.Combat.Opponent;

/// <summary>The ways in which an opponent aims.</summary>
public sealed class AimingPatternContainer(params IReadOnlyList<AbstractAimingPattern> patterns)
{
    /// <summary>The everyday mixture.</summary>
    public static AimingPatternContainer Default(RandomSource random) => new(
        new MethinksAimPattern(random)
        {
            PatternChance = 40, MinAimingAngle = 4, MaxAimingAngle = 18, PausesBetweenAnglesDuration = 0.1f, DelayAfterFinalAngleFound = 0.1f,
        },
        new MethinksAroundResultAimPattern(random)
        {
            PatternChance = 30, MinAimingAngle = 1, MaxAimingAngle = 6, PausesBetweenAnglesDuration = 0.1f, DelayAfterFinalAngleFound = 0.1f,
        },
        new PreciseAimPattern { PatternChance = 30, PercentOfDurationForAiming = 60 });

    /// <summary>One of them, as often as its weight is large.</summary>
    public AbstractAimingPattern Choose(RandomSource random)
    {
        var left = random.Range(0, patterns.Sum(static pattern => pattern.PatternChance));
        foreach (var pattern in patterns)
            if ((left -= pattern.PatternChance) < 0) return pattern;
        return patterns[0];
    }
}
