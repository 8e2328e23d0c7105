using Farshot.Game.Core.Saving;
using MathNet.Numerics;
using MessagePack;

namespace Farshot.Game.Features.ActionTournament.Saves;

/// <summary>The table of the tournament; null before the player's first one.</summary>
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

/// <summary>A rival.</summary>
[MessagePackObject]
public sealed class BotScoreData
{
    /// <summary>Who he is, among all people.</summary>
    [Key(0)] public int Id { get; set; }

    /// <summary>What he has in the end.</summary>
    [Key(1)] public int Score { get; set; }

    [Key(2)] public DistributionSetting Distribution { get; set; } = new();

    /// <param name="progress">How much of the tournament is over, from 0 to 1.</param>
    public int CalculateScore(float progress) => (int)(Score * (float)SpecialFunctions.BetaRegularized(Distribution.Alpha, Distribution.Beta, progress));
}

/// <summary>The shape of the curve along which a rival collects his points.</summary>
[MessagePackObject]
public sealed class DistributionSetting
{
    [Key(0)] public int Alpha { get; set; } = 1;
    [Key(1)] public int Beta { get; set; } = 1;
}

/// <summary>The player's points, with the moments at which he got them.</summary>
[MessagePackObject]
public sealed class PlayerScoreData
{
    // Kept like a rival, but always 0: he is nobody among the people, and his score is the sum of his entries.
    [Key(0)] public int Id { get; set; }
    [Key(1)] public int Score { get; set; }
    [Key(2)] public List<ScoreEntry> ScoreEntries { get; set; } = [];

    [MessagePackObject]
    public sealed class ScoreEntry
    {
        /// <summary>How much of the tournament was over, from 0 to 1.</summary>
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
