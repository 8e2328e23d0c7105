using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Cameras;
using Farshot.Engine.Graphics;
using Farshot.Game.Features.Chests;

namespace Farshot.Gallery;

/// <summary>Chests, closed, open and from behind.</summary>
internal static class ChestSheet
{
    public static SceneObject Build(params IReadOnlyList<string> names)
    {
        SceneObject scene = new("Chests") { Components = { new Surroundings { Fog = Fog.None } } };
        for (var row = 0; row < 4; row++)
        {
            for (var column = 0; column < names.Count; column++)
            {
                var chest = ChestFigure.Build(names[column], Cast.Load($"models/chests/{names[column]}.glb"), Cast.Wardrobe);
                chest.Transform.Position = new((column - (names.Count - 1) / 2f) * 1.75f, -row * 1.75f, 0);
                chest.Transform.Rotation = Turn.ByAngles(0, 180 + (row == 2 ? 150 : row == 3 ? 35 : 18));
                chest.Require<ChestFigure>().Angle = row == 1 ? 112 : 0;
                scene.Children.Add(chest);
            }
        }
        SceneObject camera = new("Camera") { Components = { new Camera { FieldOfView = 4.7f * names.Count, Background = Color.Parse("#6b56b8") } } };
        camera.Transform.Position = new(0, 7, -38);
        camera.Transform.Rotation = Turn.Towards(new Vector3(0, -2.2f, 0) - camera.Transform.Position);
        scene.Children.Add(camera);
        return scene;
    }
}
