namespace Farshot.Game.Config.Remote;

/// <summary>Served settings of progression: the levels at which features unlock, and what new players skip.</summary>
public sealed class GameRemoteConfig
{
    public int RankedTabUnlockLevel { get; set; } = 30;
    public bool ShowLoseOffer { get; set; } = true;

    /// <summary>Minimum time between two defeats that are followed by an offer.</summary>
    public int SecondsBetweenLoseOffers { get; set; }

    public int TasksUnlockLevel { get; set; } = 11;

    /// <summary>Up to this level, matches follow each other without the lobby between them.</summary>
    public int SkipLobbyUntilLevel { get; set; }

    /// <summary>New players begin with a real match instead of the tutorial.</summary>
    public bool SkipTutorialLevel { get; set; }
    public int SkipTutorialEnemyHealth { get; set; } = 50;

    /// <summary>Shows a hand at the play button until the player's first win.</summary>
    public bool MainMenuLevelHintEnabled { get; set; }

    /// <summary>Adds a lesson to that hand.</summary>
    public bool MainMenuLevelHintForceEnabled { get; set; }
}
