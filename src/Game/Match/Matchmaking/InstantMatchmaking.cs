using Farshot.Game.Config.Loading;
using Farshot.Game.Match.Ladder;
using Farshot.Game.Match.Progress;

namespace Farshot.Game.Match.Matchmaking;

/// <summary>Needs no search: the opponent stands ready. Keeps the place of the screen on which he is found.</summary>
public sealed class InstantMatchmaking(TournamentsManager ladder, GameplayManager games, LoadingManager loading) : IMatchmakingViewController
{
    public bool IsWorking => false;

    public Task<bool> FindMatch()
    {
        games.SetGameplayActive(true);
        ladder.ComputeTemporaryLevelInfo().AllowsMovement = true;
        return loading.Load(ladder.GetSelectedLevelData()?.LoadingData, autoHideLoadingScreen: false);
    }
}
