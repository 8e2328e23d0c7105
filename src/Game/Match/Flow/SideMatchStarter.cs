using Farshot.Game.App.Levels;
using Farshot.Game.App.Loading;
using Farshot.Game.Core.LevelState;
using Farshot.Game.Core.Scheduling;
using Farshot.Game.Match.Ladder;
using Farshot.Game.Match.Progress;
using Farshot.Game.Modes;

namespace Farshot.Game.Match.Flow;

/// <summary>Starts matches outside the ladder, from any scene.</summary>
public sealed class SideMatchStarter(
    LoadingManager loading,
    LevelsConfig levels,
    TournamentsManager ladder,
    MatchWeapons weapons,
    LevelStateManager counts,
    GameStateManager states,
    GameplayManager games,
    IRankedManager ring,
    ISurvivalRankedManager survival)
{
    /// <summary>Debugging: starts a given round directly.</summary>
    /// <param name="scene">The name of a <see cref="SideMatch"/>.</param>
    /// <param name="round">From 1; in later rounds of a survival the fighters start wounded.</param>
    public Task<bool> Play(string scene, int round = 1)
    {
        if (loading.IsLoading) return Task.FromResult(false);
        counts.ClearState(); // the last match may still be open
        if (scene == SceneNames.Tournament) ring.StartAtRound(round);
        if (scene == SceneNames.Survival) survival.StartAtRound(round);
        return Open(levels.GetLevelData(scene, round)?.LoadingData, isTutorial: scene == SceneNames.Tutorial);
    }

    /// <summary>Prepares the match and loads its scene. Completes when that is open; returns false when another load is running.</summary>
    public Task<bool> Open(LoadingData? level, bool isTutorial = false)
    {
        if (loading.IsLoading) return Task.FromResult(false);
        if (isTutorial) ladder.PrepareTutorialLevelInfo();
        else ladder.ComputeTemporaryLevelInfo(weapons.DrawOwned());
        games.SetGameplayActive(true);
        var load = loading.Load(level, autoHideLoadingScreen: false);
        states.EnterMatch(); // the loading screen already covers the lobby
        return load;
    }
}
