using Farshot.Game.Config.Remote;

namespace Farshot.Game.Menu.Config;

/// <summary>How the lobby fills up for a new player: from how many wins on a row of offers or a locked feature is seen.</summary>
public sealed class MainScreenCleanupRemoteConfig : BaseRemoteConfig
{
    public MainScreenCleanupRemoteConfig() => IsEnabled = true;

    public int Row0WinsShow { get; set; } = 12;
    public int Row1WinsShow { get; set; } = 8;
    public int Row2WinsShow { get; set; } = 6;
    public int Row3WinsShow { get; set; }
    public int Row4WinsShow { get; set; }
    public int Row5WinsShow { get; set; }

    /// <summary>So many wins before it opens, a locked feature is seen for the first time.</summary>
    public int LockedFeatureWinsLead { get; set; } = 25;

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
