namespace Farshot.Game.Items.Progression;

/// <summary>A segment of a growth curve: all levels up to its end grow by the same factor.</summary>
public sealed record LevelSegment(int EndLevel, decimal Multiplier)
{
    public decimal Multiplier { get; } = Multiplier is >= 1 and <= 2 ? Multiplier
        : throw new ArgumentOutOfRangeException(nameof(Multiplier), Multiplier, "The growth of a level is a factor from 1 to 2.");
}
