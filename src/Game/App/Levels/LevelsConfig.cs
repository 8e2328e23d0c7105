using Farshot.Engine;
using Farshot.Game.App.Loading;
using Farshot.Game.Core.Arenas;

namespace Farshot.Game.App.Levels;

/// <summary>The levels outside the ladder, by the name of their scene.</summary>
public sealed class LevelsConfig
{
    public LevelsConfig(ArenaLoader arenas) => LevelsDatas = new LevelData[]
    {
        new(SceneNames.MainMenu, new(new LoadingParameters(SceneNames.MainMenu))),
        Duel(arenas, SceneNames.Tutorial, "training_ground"),
        Duel(arenas, SceneNames.Tournament, "tournament_arena", LoadingScreenNames.RankedLarge),
        Duel(arenas, SceneNames.Survival, "survival_pillars", LoadingScreenNames.RankedSurvival),
    }.ToDictionary(static level => level.Id);

    public IReadOnlyDictionary<string, LevelData> LevelsDatas { get; }
    public LevelData MainMenuData => LevelsDatas[SceneNames.MainMenu];
    public LevelData TutorialData => LevelsDatas[SceneNames.Tutorial];

    public LevelData? GetLevelData(string id) => LevelsDatas.GetValueOrDefault(id);

    private static LevelData Duel(ArenaLoader arenas, string name, string arena, string? loadingScreen = null) =>
        new(name, new(LevelScene.Of(arenas, arena), new(name, LoadMode.Additive)) { Screen = loadingScreen });
}
