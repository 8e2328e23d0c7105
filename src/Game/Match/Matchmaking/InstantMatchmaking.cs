using Farshot.Game.Config.Loading;
using Farshot.Game.Match.Ladder;

namespace Farshot.Game.Match.Matchmaking;

/// <summary>Needs no search: the opponent stands ready. Keeps the place of the screen on which he is found.</summary>
public sealed class InstantMatchmaking(TournamentsManager ladder, LoadingManager loading) : IMatchmakingViewController
{
    public bool IsWorking => false;

    public Task<bool> FindMatch()
    {
        ladder.ComputeTemporaryLevelInfo().AllowsMovement = true;
        return loading.Load(ladder.GetSelectedLevelData()?.LoadingData, autoHideLoadingScreen: false);
    }
}
