using Farshot.Engine;

namespace Farshot.Game.Combat.Opponent;

/// <summary>Weighted collection of an opponent's aiming patterns.</summary>
public sealed class AimingPatternContainer(params IReadOnlyList<AbstractAimingPattern> patterns)
{
    /// <summary>The default mixture.</summary>
    public static AimingPatternContainer Default(RandomSource random) => new(
        new MethinksAimPattern(random)
        {
            PatternChance = 40,
            MinAimingAngle = 8,
            MaxAimingAngle = 24,
            PausesBetweenAnglesDuration = 0.2f,
            DelayAfterFinalAngleFound = 0.1f,
        },
        new MethinksAroundResultAimPattern(random)
        {
            PatternChance = 30,
            MinAimingAngle = 4,
            MaxAimingAngle = 10,
            PausesBetweenAnglesDuration = 0.06f,
            DelayAfterFinalAngleFound = 0.1f,
        },
        new PreciseAimPattern { PatternChance = 30, PercentOfDurationForAiming = 60 });

    /// <summary>Picks a random pattern by weight: the first whose running sum reaches a random number below the total.</summary>
    public AbstractAimingPattern Choose(RandomSource random)
    {
        var left = random.Range(0, patterns.Sum(static pattern => pattern.PatternChance));
        return patterns.First(pattern => (left -= pattern.PatternChance) <= 0);
    }
}
