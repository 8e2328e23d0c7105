namespace Farshot.Game.Features.WorldClash.Teams;

/// <summary>A race for the boost and the boost itself, as parts of the competition from 0 to 1.</summary>
public readonly record struct BoostPeriod(float ScoreStart, float ScoreEnd, float ActiveEnd);
