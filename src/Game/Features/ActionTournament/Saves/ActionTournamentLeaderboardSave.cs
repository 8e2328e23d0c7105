using Farshot.Game.Core.Saving;
using MathNet.Numerics;
using MessagePack;

namespace Farshot.Game.Features.ActionTournament.Saves;

/// <summary>Save data of the tournament's leaderboard; null before the player's first one.</summary>
[MessagePackObject]
public sealed class ActionTournamentLeaderboardSave
{
    [Key(0)] public LeaderboardData? LeaderboardData { get; set; }
}

[MessagePackObject]
public sealed class LeaderboardData
{
    [Key(0)] public List<BotScoreData> Bots { get; set; } = [];
    [Key(1)] public PlayerScoreData PlayerScore { get; set; } = new();
}

/// <summary>Save data of a rival.</summary>
[MessagePackObject]
public sealed class BotScoreData
{
    /// <summary>Id of the person.</summary>
    [Key(0)] public int Id { get; set; }

    /// <summary>Final score.</summary>
    [Key(1)] public int Score { get; set; }

    [Key(2)] public DistributionSetting Distribution { get; set; } = new();

    /// <param name="progress">The elapsed part of the tournament, from 0 to 1.</param>
    public int CalculateScore(float progress) => (int)(Score * (float)SpecialFunctions.BetaRegularized(Distribution.Alpha, Distribution.Beta, progress));
}

/// <summary>Shape of the Beta distribution along which a rival collects points.</summary>
[MessagePackObject]
public sealed class DistributionSetting
{
    [Key(0)] public int Alpha { get; set; } = 1;
    [Key(1)] public int Beta { get; set; } = 1;
}

/// <summary>The player's points with the moments at which they were earned.</summary>
[MessagePackObject]
public sealed class PlayerScoreData
{
    // Saved like those of a rival, but always 0: the player has no person id, and the score is the sum of the entries.
    [Key(0)] public int Id { get; set; }
    [Key(1)] public int Score { get; set; }
    [Key(2)] public List<ScoreEntry> ScoreEntries { get; set; } = [];

    [MessagePackObject]
    public sealed class ScoreEntry
    {
        /// <summary>The elapsed part of the tournament, from 0 to 1.</summary>
        [Key(0)] public float ProgressPoint { get; set; }
        [Key(1)] public int Score { get; set; }
    }
}

public sealed class ActionTournamentLeaderboardSaveManager(DatabaseManager database) : MessagePackSaveManager<ActionTournamentLeaderboardSave>(database)
{
    protected override string Key => "ActionTournament_LeaderboardSave";

    public void Reset()
    {
        SaveData.LeaderboardData = null;
        Save();
    }
}
