/*
 * Defines destinations as pairs of an arena scene and a named scene that is added to it; the main
 * menu is a single scene. GetLevelData builds a new tourney or survival level for the round asked
 * for, and answers null for an unknown id.
 */
using Farshot.Engine;
using Farshot.Game.App.Loading;
using Farshot.Game.Core.Arenas;

namespace Farshot.Game.App.Levels;

/// <summary>The levels outside the ladder, by the name of their scene.</summary>
public sealed class LevelsConfig(ArenaLoader arenas)
{
    /// <summary>
    /// Kept as one instance, because LoadingManager recognises the main menu by comparing
    /// LoadingData references.
    /// </summary>
    public LevelData MainMenuData { get; } = new(SceneNames.MainMenu, new(new LoadingParameters(SceneNames.MainMenu)));
    public LevelData TutorialData { get; } = Duel(arenas, SceneNames.Tutorial, "training_ground");

    /// <param name="round">The round of a tourney, from 1.</param>
    public LevelData? GetLevelData(string id, int round = 1) => id switch
    {
        SceneNames.MainMenu => MainMenuData,
        SceneNames.Tutorial => TutorialData,
        SceneNames.Tournament => Duel(arenas, id, "tournament_arena", LoadingScreenNames.RankedLarge, round),
        SceneNames.Survival => Duel(arenas, id, "survival_pillars", LoadingScreenNames.RankedSurvival, round),
        _ => null,
    };

    /// <summary>
    /// Rounds count from 1 here but from 0 in ArenaSetup: round 3 builds "Level 3" with Round = 2.
    /// </summary>
    private static LevelData Duel(ArenaLoader arenas, string name, string arena, string? loadingScreen = null, int round = 1) =>
        new(name, new(LevelScene.Of(arenas, arena, round, new() { Round = round - 1 }), new(name, LoadMode.Additive)) { Screen = loadingScreen });
}
