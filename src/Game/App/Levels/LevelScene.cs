using Farshot.Engine;
using Farshot.Game.App.Loading;
using Farshot.Game.Core.Arenas;

namespace Farshot.Game.App.Levels;

/// <summary>Scene of a level: an arena with the level's setup.</summary>
public static class LevelScene
{
    /// <param name="change">Changes the arena's light or season before it is opened.</param>
    public static LoadingParameters Of(ArenaLoader arenas, string arena, int number = 1, ArenaSetup? setup = null, string levelId = "",
        Action<SceneObject>? change = null)
    {
        var name = $"Level {number} Implementation {string.Concat(arena.Split('_').Select(static word => char.ToUpperInvariant(word[0]) + word[1..]))}";
        return new(new SceneTemplate(name, async cancel =>
        {
            var scene = await arenas.Build(arena, setup, cancel);
            scene.Name = name;
            scene.Components.Add(new SkyboxRotator());
            scene.Require<Arena>().EnemyTerrain?.Components.Add(new EnemyTerrainPositionController { LevelId = levelId });
            change?.Invoke(scene);
            return scene;
        }));
    }
}
