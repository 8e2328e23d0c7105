using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Animation;
using Farshot.Engine.Cameras;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Core.Arenas;

namespace Farshot.Gallery;

/// <summary>The flying visitors of some duels: how they hover, and how they fall when hit.</summary>
internal static class VisitorScene
{
    private const double Struck = 2;

    public static IEnumerable<Entry> Films =>
        from isParrot in new[] { false, true }
        select new FilmEntry(isParrot ? "visitor-parrot" : "visitor-angel", game => Fly(game, isParrot),
            [0, 0.2, 0.4, 1.2, Struck + 0.1, Struck + 0.5, Struck + 1, Struck + 1.6]);

    private static async Task Fly(HeadlessGame game, bool isParrot)
    {
        var services = game.Host.Services;
        var scene = await services.Get<ArenaLoader>().Build("beach_town");
        var visitor = await services.Get<FighterTemplates>().BuildAngel(isParrot);
        SceneObject eye = new("Camera") { Components = { new Camera { FieldOfView = 46 } } };
        scene.Children.Add(visitor.Object);
        scene.Children.Add(eye);
        game.World.Open(scene);
        visitor.Object.Active = true;
        await Wait.Seconds(0.5);
        var place = visitor.Transform.WorldPosition;
        eye.Transform.WorldPosition = place + new Vector3(1.4f, 0.2f, -4.6f);
        eye.Transform.WorldRotation = Turn.Towards(place + Vector3.UnitY * 0.6f - eye.Transform.WorldPosition);
        Strike(visitor).Forget();
    }

    private static async Task Strike(Angel visitor)
    {
        await Wait.Seconds(Struck);
        var chest = visitor.Components.GetBodyPart(HumanBone.Chest)!;
        visitor.RagdollController!.Hit(chest, visitor.Object, chest.Transform.WorldPosition, Vector3.UnitZ, 60);
    }
}
