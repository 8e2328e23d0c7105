using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Cameras;
using Farshot.Game.Combat.Obstacles;
using Farshot.Game.Combat.Weapons;
using Farshot.Game.Core.Arenas;

namespace Farshot.Gallery;

/// <summary>Two stacked crates; an arrow breaks the lower one.</summary>
internal static class CrateScene
{
    public static readonly FilmEntry Film = new("crate", Build, [0.1, 0.2, 0.25, 0.3, 0.4, 0.5, 0.7, 0.9, 1.2, 1.6, 2.2, 2.6], 6);

    private static async Task Build(HeadlessGame game)
    {
        var services = game.Host.Services;
        var scene = await services.Get<ArenaLoader>().Build("autumn_forest");
        var arena = scene.Require<Arena>();
        var crate = arena.Crates[0];
        var upper = arena.Parts.MakeCrate(arena.Data.Crates[0] with { At = crate.Transform.Position + Vector3.UnitY * 0.92f, Yaw = 30 });
        arena.Crates = [.. arena.Crates, upper];
        scene.Children.Add(upper);
        var weapon = await services.Get<WeaponTemplates>().BuildWeapon("TraditionalEnglishBowUncommon");
        SceneObject point = new("Point") { Transform = { Position = crate.Transform.Position + new Vector3(0.5f, 1, -7) } };
        scene.Children.Add(point);
        scene.Children.Add(weapon.Object);
        SceneObject camera = new("Camera") { Components = { new Camera { FieldOfView = 40 } } };
        camera.Transform.Position = crate.Transform.Position + new Vector3(2.6f, 1.6f, -3.6f);
        camera.Transform.LookAt(crate.Transform.Position + Vector3.UnitY * 0.7f);
        scene.Children.Add(camera);
        game.World.Open(scene);
        PhysicObstacle.AllOf(arena);
        await Wait.Until(() => weapon.IsReady);
        weapon.SetShootPoint(point.Transform);
        point.Transform.LookAt(crate.Transform.WorldPosition + new Vector3(0, 0.75f, 0));
        weapon.Shoot(25, crate.Transform.WorldPosition, point.Transform);
    }
}
