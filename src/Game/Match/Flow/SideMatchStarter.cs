using Farshot.Game.App.Levels;
using Farshot.Game.App.Loading;
using Farshot.Game.Core.Scheduling;
using Farshot.Game.Match.Ladder;
using Farshot.Game.Modes;

namespace Farshot.Game.Match.Flow;

/// <summary>Leads into one of the matches beside the ladder, from wherever the player is.</summary>
public sealed class SideMatchStarter(
    LoadingManager loading,
    LevelsConfig levels,
    TournamentsManager ladder,
    GameStateManager states,
    IRankedManager ring,
    ISurvivalRankedManager survival)
{
    /// <summary>Leads straight into a round, for trying it out.</summary>
    /// <param name="scene">The name of a <see cref="SideMatch"/>.</param>
    /// <param name="round">From 1; in later rounds of a survival the fighters carry wounds.</param>
    public Task<bool> Play(string scene, int round = 1)
    {
        if (loading.IsLoading) return Task.FromResult(false);
        if (scene == SceneNames.Tournament) ring.Rehearse(round);
        if (scene == SceneNames.Survival) survival.Rehearse(round);
        return Open(levels.GetLevelData(scene)?.LoadingData, isTutorial: scene == SceneNames.Tutorial);
    }

    /// <summary>Settles the match and ends when its scene is open; false when another load runs.</summary>
    public Task<bool> Open(LoadingData? level, bool isTutorial = false)
    {
        if (loading.IsLoading) return Task.FromResult(false);
        if (isTutorial) ladder.PrepareTutorialLevelInfo();
        else ladder.ComputeTemporaryLevelInfo();
        var load = loading.Load(level, autoHideLoadingScreen: false);
        states.EnterMatch(); // the loading screen covers what goes now
        return load;
    }
}
