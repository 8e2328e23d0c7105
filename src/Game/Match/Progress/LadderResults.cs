using Farshot.Game.App.Habits;
using Farshot.Game.Combat;
using Farshot.Game.Core;
using Farshot.Game.Match.Difficulty;
using Farshot.Game.Match.Flow;

namespace Farshot.Game.Match.Progress;

/// <summary>
/// Counts and pays matches of the ladder once <see cref="ITournamentsManager"/> has taken their result. Both happen in one frame, so
/// that no save holds one without the other.
/// </summary>
public sealed class LadderResults(GameplayManager games, LevelDifficultyService difficulty, UserHabitService habits, MatchRewardReceiver rewards)
{
    /// <summary>Pays and counts a win.</summary>
    /// <param name="healthLeft">In per cent.</param>
    /// <param name="placement">Where the money comes from, as reports name it.</param>
    public void Win(TemporaryLevelInfo match, int healthLeft, int shots, string placement)
    {
        try { rewards.ReceiveReward(match, placement); }
        finally // a win that cannot be paid still counts
        {
            games.AddWin(match.WeaponTypeAttribute, match.ArenaId, healthLeft, shots, GameType.Regular);
            difficulty.RecordSuccess();
            habits.IncrementPlays();
        }
    }

    /// <summary>Counts a defeat and pays its consolation.</summary>
    /// <returns>The money of the consolation; 0 when there is none.</returns>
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
