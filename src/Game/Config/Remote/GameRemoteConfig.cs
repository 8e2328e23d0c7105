namespace Farshot.Game.Config.Remote;

/// <summary>Served settings of progression: the levels at which features unlock, and what new players skip.</summary>
public sealed record GameRemoteConfig
{
    public int RankedTabUnlockLevel { get; init; } = 30;
    public bool ShowLoseOffer { get; init; } = true;
    public int TasksUnlockLevel { get; init; } = 11;

    /// <summary>Up to this level, matches follow each other without the lobby between them.</summary>
    public int SkipLobbyUntilLevel { get; init; }

    /// <summary>New players begin with a real match instead of the tutorial.</summary>
    public bool SkipTutorialLevel { get; init; }
    public int SkipTutorialEnemyHealth { get; init => field = RangeValidation.Within(value, 1, int.MaxValue, field); } = 50;

    /// <summary>Shows a hand at the play button until the player's first win.</summary>
    public bool MainMenuLevelHintEnabled { get; init; }

    /// <summary>Adds a lesson to that hand.</summary>
    public bool MainMenuLevelHintForceEnabled { get; init; }
}
