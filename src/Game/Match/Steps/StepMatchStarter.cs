using Farshot.Game.App.Levels;
using Farshot.Game.App.Loading;
using Farshot.Game.Core;
using Farshot.Game.Core.Scheduling;
using Farshot.Game.Match.Ladder;
using Farshot.Game.Match.Progress;
using Farshot.Game.Modes;

namespace Farshot.Game.Match.Steps;

/// <summary>Leads straight into one of the matches beside the ladder, from wherever the player is.</summary>
public sealed class StepMatchStarter
{
    private readonly LoadingManager loading;
    private readonly LevelsConfig levels;
    private readonly TournamentsManager ladder;
    private readonly GameplayManager games;
    private readonly GameStateManager states;
    private readonly TourneyRehearsal tourneys;

    public StepMatchStarter(LoadingManager loading, LevelsConfig levels, TournamentsManager ladder, GameplayManager games, GameStateManager states, TourneyRehearsal tourneys)
    {
        (this.loading, this.levels, this.ladder, this.games, this.states, this.tourneys) = (loading, levels, ladder, games, states, tourneys);
        loading.OnMainMenuLoadStarted += tourneys.End;
    }

    /// <summary>Ends when the scene is open; false when another load runs.</summary>
    /// <param name="scene">One of <see cref="StepMatches.All"/>.</param>
    /// <param name="round">From 1; in later rounds of a survival the fighters carry wounds.</param>
    public async Task<bool> Play(string scene, int round = 1)
    {
        if (loading.IsLoading) return false;
        tourneys.Begin(scene switch { SceneNames.Tournament => GameType.Rudiro, SceneNames.Survival => GameType.Survival, _ => GameType.Regular }, round);
        if (scene == SceneNames.Tutorial) ladder.PrepareTutorialLevelInfo();
        else ladder.ComputeTemporaryLevelInfo();
        games.SetGameplayActive(true);
        var load = loading.Load(levels.GetLevelData(scene)?.LoadingData, autoHideLoadingScreen: false);
        if (states.CurrentState is not GameState.Match) states.PushState(GameState.Match); // the loading screen covers what goes now
        try { return await load; }
        catch
        {
            games.SetGameplayActive(false);
            await loading.LoadMainMenuScene();
            throw;
        }
    }
}
