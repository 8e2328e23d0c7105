using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.Combat.Previews;
using Farshot.Game.Combat.Weapons;
using Farshot.Game.Core.Arenas;
using Farshot.Game.Features.Store;

namespace Farshot.Gallery;

/// <summary>A costume tried on in its own place.</summary>
internal sealed record CostumeEntry(string Name, string Arena, Func<Costume> Costume, string Language = "EN") : PlayedEntry(Name, Language)
{
    protected override void Play(HeadlessGame game, Action step)
    {
        var isOpen = false;
        game.Loop.Enter(() => Open().Forget());
        StepUntil(step, () => isOpen);
        Step(step, 160);

        async Task Open()
        {
            var (services, costume) = (game.Host.Services, Costume());
            var place = await services.Get<ArenaLoader>().Build(Arena);
            var start = place.Require<Arena>().PlayerStart;
            var stage = await new CostumeStage(services.Get<FighterPreviews>(), services.Get<WeaponTemplates>()).Build(costume);
            stage.Transform.Position = start.At - new Vector3(0, 0, 0.5f);
            stage.Transform.Rotation = Turn.ByAngles(0, start.Yaw + 180);
            place.Children.Add(stage);
            place.Children.Add(new("Interface")
            {
                Components = { Placement.Fill(), new CanvasLayer() },
                Children = { CostumePreviewTemplate.BuildItems(costume), CostumePreviewTemplate.BuildPurchase(costume.Price!, "980") },
            });
            game.World.Open(place);
            isOpen = true;
        }
    }
}
