namespace Farshot.Game.Items.Progression;

/// <summary>Whether an item can get its next star now, or what is missing.</summary>
public enum RankUpStatus
{
    Ready = 0,
    NotEnoughCards = 1,
    NotEnoughGems = 2,
    MaxStars = 3,
}
