using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Cameras;

namespace Farshot.Gallery;

/// <summary>Close-up of one fighter against the light: rim light, outline, mist and colour grading together.</summary>
internal static class HeroScene
{
    public static SceneObject Build()
    {
        var scene = DuelScene.BuildPlace("autumn_forest");
        var fighter = Cast.Fighter("robin", "bow_hold", true, "RegularUniformUncommon", "TraditionalEnglishBowUncommon");
        fighter.Transform.Position = new(-0.45f, -0.05f, 3.2f);
        fighter.Transform.Rotation = Turn.ByAngles(0, 68);
        scene.Children.Add(fighter);
        var camera = scene.GetInTree<Camera>()!;
        camera.FieldOfView = 42;
        camera.Transform.Position = new(0, 1.1f, -0.9f);
        camera.Transform.Rotation = Turn.ByAngles(-6, 0);
        return scene;
    }

    /// <summary>All characters in a row, each in another uniform.</summary>
    public static SceneObject BuildCast()
    {
        string[][] clothes =
        [
            ["RegularUniformUncommon", "WoodenBowUncommon"], ["SportsUniformRare", "RedPerformanceGlassesRare"],
            ["DiamondUniformEpic", "TournamentSpearUncommon"],
            ["FoodUniform02"], ["RockUniform02", "AcademyStarPatch"], ["ValkyrieUniform", "ValkyrieCrown"], ["ChristmasCostume", "ChristmassCap"],
            ["SunKeeperUniform", "SunKeeperCrown"],
        ];
        var scene = DuelScene.BuildPlace("beach_town");
        var number = 0;
        foreach (var body in Cast.Wardrobe.Bodies.Take(12))
        {
            var fighter = Cast.Fighter(body, "idle", true, clothes[number % clothes.Length]);
            fighter.Transform.Position = new(number % 3 * 1.3f - 1.3f, -0.02f, -0.5f - number / 3 * 1.9f);
            fighter.Transform.Rotation = Turn.ByAngles(0, 180);
            scene.Children.Add(fighter);
            number++;
        }
        var camera = scene.GetInTree<Camera>()!;
        camera.FieldOfView = 44;
        camera.Transform.Position = new(0, 6.6f, -13);
        camera.Transform.Rotation = Turn.Towards(new Vector3(0, 0.9f, -3.6f) - camera.Transform.Position);
        return scene;
    }
}
