using Farshot.Game.Config.Remote;

namespace Farshot.Game.Menu.Config;

/// <summary>Served settings of the lobby for new players: the numbers of wins from which offer rows and locked features are visible.</summary>
public sealed record MainScreenCleanupRemoteConfig : BaseRemoteConfig
{
    public MainScreenCleanupRemoteConfig() => IsEnabled = true;

    public int Row0WinsShow { get; init; } = 12;
    public int Row1WinsShow { get; init; } = 8;
    public int Row2WinsShow { get; init; } = 6;
    public int Row3WinsShow { get; init; }

    // Without effect as long as the lobby has only four rows.
    public int Row4WinsShow { get; init; }
    public int Row5WinsShow { get; init; }

    /// <summary>Whether row 1 sells the removal of advertisements.</summary>
    public bool NoAdsWidgetShow { get; init; }

    /// <summary>Number of wins before its unlocking at which a locked feature becomes visible.</summary>
    public int LockedFeatureWinsLead { get; init; } = 25;

    /// <summary>-1 for a row that does not exist.</summary>
    public int GetRequiredWins(int rowIndex)
    {
        int[] rows = [Row0WinsShow, Row1WinsShow, Row2WinsShow, Row3WinsShow, Row4WinsShow, Row5WinsShow];
        return rowIndex >= 0 && rowIndex < rows.Length ? rows[rowIndex] : -1;
    }

    public bool IsRowUnlocked(int rowIndex, int globalGamesWon) => globalGamesWon >= GetRequiredWins(rowIndex);

    public bool ShouldHideLockedFeature(int globalGamesWon, int featureUnlockWins, bool isFeatureUnlocked) =>
        !isFeatureUnlocked && (LockedFeatureWinsLead < 1 || globalGamesWon < featureUnlockWins - LockedFeatureWinsLead);
}
