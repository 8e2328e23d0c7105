namespace Farshot.Game.Config.Remote;

/// <summary>From which level on things open, and what new players skip.</summary>
public sealed class GameRemoteConfig
{
    public int RankedTabUnlockLevel { get; set; } = 30;
    public bool ShowLoseOffer { get; set; } = true;

    /// <summary>Defeats so soon after one that was followed by an offer are followed by none.</summary>
    public int SecondsBetweenLoseOffers { get; set; }

    public int TasksUnlockLevel { get; set; } = 11;

    /// <summary>The first so many matches follow each other without the lobby between them.</summary>
    public int SkipLobbyUntilLevel { get; set; }

    /// <summary>New players begin with a real match instead of the tutorial.</summary>
    public bool SkipTutorialLevel { get; set; }
    public int SkipTutorialEnemyHealth { get; set; } = 50;

    /// <summary>As long as a player has won nothing, a hand points at the way into the duel.</summary>
    public bool MainMenuLevelHintEnabled { get; set; }

    /// <summary>He also gets a lesson about it.</summary>
    public bool MainMenuLevelHintForceEnabled { get; set; }
}
