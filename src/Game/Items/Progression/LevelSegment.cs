namespace Farshot.Game.Items.Progression;

/// <summary>A stretch of a growth curve: every level up to the end grows by the same factor.</summary>
public sealed record LevelSegment(int EndLevel, decimal Multiplier);
