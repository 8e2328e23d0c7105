namespace Farshot.Game.Items.Progression;

/// <summary>Whether an item can have its next star now, and what it lacks first.</summary>
public enum RankUpStatus
{
    Ready = 0,
    NotEnoughCards = 1,
    NotEnoughGems = 2,
    MaxStars = 3,
}
