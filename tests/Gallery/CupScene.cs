using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Cameras;
using Farshot.Engine.Canvas;
using Farshot.Engine.Graphics;
using Farshot.Game.Core.Arenas;
using Farshot.Game.Features.Tourneys;
using Farshot.Game.UI.Kit;

namespace Farshot.Gallery;

/// <summary>The stadium at the end of a tourney, and the screens that belong to it.</summary>
internal static class CupScene
{
    /// <summary>The stadium with the cup in its middle, for the picture behind the tourney's page.</summary>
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
            Components = { new Camera { FieldOfView = 76.9f } },
        });
        return scene;
    }

    /// <summary>A duel in the stadium at another time than the evening.</summary>
    public static SceneObject Duel(StadiumLook look)
    {
        var scene = DuelScene.Build("tournament_arena");
        look.Apply(scene);
        return scene;
    }

    /// <summary>The lanes from above the player's side, for the picture behind the bracket.</summary>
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

    /// <summary>The ceremony: at first the three alone, then with what the first has won.</summary>
    public static SceneObject Podium(bool hasPrizes)
    {
        var scene = DuelScene.BuildPlace("tournament_arena");
        FloodlitStadium.Switch(scene);
        var arena = scene.Require<Arena>();
        var podium = arena.Data.Podium!;
        scene.Children.Add(arena.Parts.MakeSolid(new() { Model = podium.Model, At = podium.At, Yaw = podium.Yaw, Cylinder = new(0.1f, 0.1f) }, "Ground"));
        (string Body, string Clip, float Part, string[] Items)[] winners =
        [
            ("robin", "victory", 0.78f, ["LifeguardUniform", "LifeguardHair"]),
            ("freya", "hand_raise", 0.45f, ["ValkyrieUniform"]),
            ("kenji", "defeat", 0.3f, ["RockUniform02"]),
        ];
        foreach (var ((body, clip, part, items), place) in winners.Zip(podium.Places))
        {
            var fighter = Cast.Fighter(Cast.Wardrobe.Dress(body, items, true), clip, part);
            fighter.Transform.Position = place;
            scene.Children.Add(fighter);
        }
        SceneObject canvas = new("Canvas") { Components = { Placement.Fill(), new CanvasLayer() } };
        Tone bronze = new(Color.Parse("#f0b27a"), Color.Parse("#c8793a"), Color.Parse("#8a4c1c"));
        foreach (var ((name, tone), place) in new[] { ("Robin", Tone.Gold), ("Greta", Tone.Grey), ("Kai", bronze) }.Zip(podium.Places))
            canvas.Children.Add(NamePlate.Build(name, place + new Vector3(0, -0.06f, 0.95f), tone));
        var screen = RankedWinScreen.Build();
        canvas.Children.Add(screen);
        screen.Components.Add(new Sample(_ => Show(screen.Require<RankedWinScreen>()).Forget()));
        scene.Children.Add(canvas);
        scene.Children.Add(ConfettiRain.Build(podium.At));
        scene.GetInTree<Camera>()!.Object.Destroy();
        Camera camera = new() { FieldOfView = 46 };
        scene.Children.Add(new("Camera") { Components = { camera } });
        var (height, distance, target) = hasPrizes ? (1.7f, 10.9f, 0.7f) : (1.7f, 9.8f, 3.15f);
        camera.Transform.Position = podium.At + new Vector3(0, height, distance);
        camera.Transform.Rotation = Turn.Towards(podium.At + new Vector3(0, target, 0) - camera.Transform.Position);
        return scene;
    }

    private static async Task Show(RankedWinScreen screen)
    {
        await Wait.Seconds(1.35);
        await screen.Show("Tourney.First", static won =>
        {
            won.Prizes[0].Show(new("Money", 2_580), 130);
            won.Prizes[1].Show(new("Ranked Token 1", 1));
            RankedWinScreen.Write(won.LeaguePoints, new(new("LeaguePoints", 1_320), Multiplier: 2, Boost: 1.5f));
            RankedWinScreen.Write(won.HeadshotScore, new(new("HeadshotScore", 840), Multiplier: 2));
        }, static () => Task.FromResult(false));
    }
}
