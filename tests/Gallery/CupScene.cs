using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Cameras;
using Farshot.Engine.Canvas;
using Farshot.Engine.Graphics;
using Farshot.Game.Core.Arenas;
using Farshot.Game.Features.Tourneys;
using Farshot.Game.Features.Tourneys.Stadium;
using Farshot.Game.UI.Kit;

namespace Farshot.Gallery;

/// <summary>The stadium at the end of a tourney, and the related screens.</summary>
internal static class CupScene
{
    /// <summary>The stadium with the cup in its centre, for the background of the tourney's page. Draw it as wide as a screen.</summary>
    public static SceneObject Trophy()
    {
        var scene = DuelScene.BuildPlace("tournament_arena");
        FloodlitStadium.Switch(scene, clear: 6.4f, spread: 1.52f);
        var arena = scene.Require<Arena>();
        var middle = arena.Data.Podium!.At;
        scene.GetInTree<Weather>()!.Object.Destroy();
        var surroundings = scene.Require<Surroundings>(); // all light on the cup
        surroundings.Light = surroundings.Light with { Sun = new(1.75f, 1.55f, 1.3f), Direction = new(0.3f, 0.55f, 0.78f) };
        surroundings.Fog = surroundings.Fog with { Density = 0.1f };
        scene.Children.Add(new("Dark")
        {
            Components = { new Line { Points = [new(-30, 1.5f, -9.3f), new(30, 1.5f, -9.3f)], Width = 12, Colors = Color.Parse("#1a0f52").WithAlpha(0.5f) } },
        });
        scene.Children.Add(new("Cup")
        {
            Transform = { Position = middle + new Vector3(-0.62f, 0, 0.2f), Rotation = Turn.ByAngles(0, 8), Scale = new(1.06f) },
            Components = { new MeshRenderer
            {
                Meshes = Cast.Load("arenas/tournament_arena/decor_cup.glb").Meshes,
                Palette = new([.. arena.Data.Palette.Values]),
                HasOutline = true,
                EdgeGlow = Color.Parse("#ffdf8a").WithAlpha(0.62f),
            } },
        });
        scene.GetInTree<Camera>()!.Object.Destroy();
        scene.Children.Add(new("Camera")
        {
            Transform = { Position = middle + new Vector3(0, 0.6f, 5.2f), Rotation = Turn.ByAngles(0, 180) },
            Components = { new Camera { FieldOfView = 60.4f } },
        });
        return scene;
    }

    /// <summary>A duel in the stadium at another time of day than the evening.</summary>
    public static SceneObject Duel(StadiumLook look)
    {
        var scene = DuelScene.Build("tournament_arena");
        look.Apply(scene);
        return scene;
    }

    /// <summary>The lanes from above the player's side, for the background of the bracket.</summary>
    public static SceneObject Lanes()
    {
        var scene = DuelScene.BuildPlace("tournament_arena");
        FloodlitStadium.Switch(scene, clear: 60, spread: 1.25f);
        scene.GetInTree<Weather>()!.Object.Destroy();
        scene.GetInTree<Camera>()!.Object.Destroy();
        scene.Children.Add(new("Camera")
        {
            Transform = { Position = new(0, 8, -6), Rotation = Turn.Towards(new(0, -11.7f, 35)) },
            Components = { new Camera { FieldOfView = 52 } },
        });
        return scene;
    }

    /// <summary>The pillars above the heat, for the picture of the survival.</summary>
    public static SceneObject Pillars(bool isFrozen)
    {
        var scene = DuelScene.BuildPlace("survival_pillars");
        if (isFrozen) FrozenPillars.Freeze(scene);
        var arena = scene.Require<Arena>();
        foreach (var (body, clip, items, stand) in new (string, string, string[], ArenaData.Stand)[]
                 { ("robin", "spear_hold", ["LifeguardUniform", "LifeguardHair", "LifeguardSpear"], arena.PlayerStart),
                     ("samira", "spear_idle", ["VelisseUniform", "VelisseCrown", "SpartanSpearUncommon"], arena.EnemyStart) })
        {
            var fighter = Cast.Fighter(Cast.Wardrobe.Dress(body, items, true), clip, 0.2f);
            (fighter.Transform.Position, fighter.Transform.Rotation) = (stand.At, Turn.ByAngles(0, stand.Yaw));
            scene.Children.Add(fighter);
        }
        scene.GetInTree<Camera>()!.Object.Destroy();
        scene.Children.Add(new("Camera")
        {
            Transform = { Position = new(-2.6f, 2.1f, -5.4f), Rotation = Turn.Towards(new(5, -2.1f, 14.4f)) },
            Components = { new Camera { FieldOfView = 44 } },
        });
        return scene;
    }
}
