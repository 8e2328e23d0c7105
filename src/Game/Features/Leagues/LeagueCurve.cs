namespace Farshot.Game.Features.Leagues;

/// <summary>Points needed for each league: a geometric progression.</summary>
public readonly record struct LeagueCurve(int BaseExperience, float Multiplier)
{
    private const long Most = 1_000_000_000_000_000; // upper limit, far beyond any reachable damage

    /// <summary>The points from the start of a league to its end. Each value is rounded before the next one is calculated from it.</summary>
    public long SpanOf(int league)
    {
        if (league < 0) return 0;
        long span = BaseExperience;
        for (var i = 0; i < league; i++) span = (long)Math.Min(decimal.Round(span * (decimal)Multiplier, MidpointRounding.AwayFromZero), Most);
        return span;
    }

    /// <summary>The total points at the end of a league, including all earlier leagues.</summary>
    public long UpTo(int league)
    {
        long total = 0;
        for (var i = 0; i <= league; i++) total += SpanOf(i);
        return total;
    }
}
