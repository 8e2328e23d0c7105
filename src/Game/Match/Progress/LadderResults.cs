using Farshot.Game.App.Habits;
using Farshot.Game.Combat;
using Farshot.Game.Core;
using Farshot.Game.Match.Difficulty;
using Farshot.Game.Match.Flow;

namespace Farshot.Game.Match.Progress;

/// <summary>
/// Counts and rewards ladder matches after <see cref="ITournamentsManager"/> has accepted their result. Both happen in one frame, so
/// that no save contains only one of them.
/// </summary>
public sealed class LadderResults(GameplayManager games, LevelDifficultyService difficulty, UserHabitService habits, MatchRewardReceiver rewards)
{
    /// <summary>Grants the rewards of a win and counts it.</summary>
    /// <param name="healthLeft">In per cent.</param>
    /// <param name="placement">Source of the money in analytics.</param>
    public void Win(TemporaryLevelInfo match, int healthLeft, int shots, string placement)
    {
        try { rewards.ReceiveReward(match, placement); }
        finally // a win counts even if granting its rewards fails
        {
            games.AddWin(match.WeaponTypeAttribute, match.ArenaId, healthLeft, shots, GameType.Regular);
            difficulty.RecordSuccess();
            habits.IncrementPlays();
        }
    }

    /// <summary>Counts a defeat and grants its consolation money.</summary>
    /// <returns>The granted money; 0 when there is none.</returns>
    public int Lose(TemporaryLevelInfo match)
    {
        try { return rewards.ReceiveConsolation(); }
        finally
        {
            games.AddLose(match.WeaponTypeAttribute, match.ArenaId, GameType.Regular);
            difficulty.RecordFailure();
            habits.IncrementPlays();
        }
    }
}
