namespace Farshot.Game.Items.Progression;

/// <summary>A segment of a growth curve: all levels up to its end grow by the same factor.</summary>
public sealed record LevelSegment(int EndLevel, decimal Multiplier);
