using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Cameras;

namespace Farshot.Gallery;

/// <summary>One fighter, close, against the light: rim, outline, mist and grade together.</summary>
internal static class HeroScene
{
    public static SceneObject Build()
    {
        var scene = DuelScene.BuildPlace("autumn_forest");
        var fighter = Cast.Fighter("robin", "uniform_ranger", "ranger_blue", "bow_hold", "");
        fighter.Transform.Position = new(-0.45f, -0.05f, 3.2f);
        fighter.Transform.Rotation = Turn.ByAngles(0, 68);
        scene.Children.Add(fighter);
        var camera = scene.GetInTree<Camera>()!;
        camera.FieldOfView = 42;
        camera.Transform.Position = new(0, 1.1f, -0.9f);
        camera.Transform.Rotation = Turn.ByAngles(-6, 0);
        return scene;
    }

    /// <summary>The whole cast in a row, each with another uniform.</summary>
    public static SceneObject BuildCast()
    {
        (string Uniform, string Colors)[] clothes = [("uniform_ranger", "ranger_green"), ("uniform_athlete", "athlete_teal"), ("uniform_guardian", "guardian_diamond"), ("uniform_cook", "cook_white"), ("uniform_rescuer", "rescuer_sun"), ("uniform_rocker", "rocker_black")];
        var scene = DuelScene.BuildPlace("beach_town");
        var number = 0;
        foreach (var body in Cast.Bodies)
        {
            var (uniform, colors) = clothes[number % clothes.Length];
            var fighter = Cast.Fighter(body, uniform, colors, "idle", "");
            fighter.Transform.Position = new(number % 4 * 1.1f - 1.65f, -0.02f, -1.2f + number / 4 * -1.9f);
            fighter.Transform.Rotation = Turn.ByAngles(0, 180);
            scene.Children.Add(fighter);
            number++;
        }
        var camera = scene.GetInTree<Camera>()!;
        camera.FieldOfView = 40;
        camera.Transform.Position = new(0, 4.2f, -10.5f);
        camera.Transform.Rotation = Turn.Towards(new Vector3(0, 0.7f, -3) - camera.Transform.Position);
        return scene;
    }
}
