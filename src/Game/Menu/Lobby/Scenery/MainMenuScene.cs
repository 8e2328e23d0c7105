using Farshot.Engine;
using Farshot.Engine.Cameras;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Core.LevelState;
using Farshot.Game.Match.Progress;

namespace Farshot.Game.Menu.Lobby.Scenery;

/// <summary>Scene of the main menu: the 3D background of the lobby. The pages are on the layers of the interface.</summary>
public sealed class MainMenuScene(FighterTemplates fighters, ArmoryPreview armory)
{
    public async Task<SceneObject> Build(CancellationToken cancel)
    {
        Camera camera = new();
        DirectionalLightSwitcher sun = new();
        SceneObject place = new("Place");
        var fighter = (await fighters.BuildPreview()).Object;
        SceneObject stand = new("Stand")
        {
            Components =
            {
                sun,
                new LobbyCharacterPreviewController { PreviewPlayer = fighter, Camera = camera },
            },
            Children = { fighter, new("Camera") { Components = { camera, new UIResponsiveCamera { Camera = camera } } } },
        };
        return new("Main menu")
        {
            Components = { new LevelStateRefresher(), new GameplayStateDisabler(), new StartUIScreensLoader(),
                new LobbyLevelEnvironmentController { RigRoot = place, CharacterTarget = stand, Sun = sun } },
            Children = { place, stand, await armory.Build() },
        };
    }
}
