using Farshot.Game.App.Habits;
using Farshot.Game.Combat;
using Farshot.Game.Core;
using Farshot.Game.Match.Difficulty;
using Farshot.Game.Match.Flow;
using Farshot.Game.Match.Results;

namespace Farshot.Game.Match.Progress;

/// <summary>
/// Books matches of the ladder once <see cref="ITournamentsManager"/> has taken their result. A win is counted in the very frame
/// in which it is paid, so that nobody has the money without the win.
/// </summary>
public sealed class LadderResults(GameplayManager games, LevelDifficultyService difficulty, UserHabitService habits, MatchRewardReceiver rewards,
    IMatchLoseViewController loseScreen)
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

    /// <summary>What he gets for it belongs to the player from now on; the screen of the defeat pays it.</summary>
    public void Lose(TemporaryLevelInfo match)
    {
        loseScreen.Owe();
        games.AddLose(match.WeaponTypeAttribute, match.ArenaId, GameType.Regular);
        difficulty.RecordFailure();
        habits.IncrementPlays();
    }
}
