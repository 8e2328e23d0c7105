namespace Farshot.Game.Features.WorldClash.Teams;

/// <summary>Period of a race for the boost and of the boost itself, as parts of the competition from 0 to 1.</summary>
public readonly record struct BoostPeriod(float ScoreStart, float ScoreEnd, float ActiveEnd);
