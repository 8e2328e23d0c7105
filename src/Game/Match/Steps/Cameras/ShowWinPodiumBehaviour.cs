using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Physics;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Combat.Controls;
using Farshot.Game.Core;
using Farshot.Game.Core.Arenas;
using Farshot.Game.Core.Registry;
using Farshot.Game.Match.Flow;
using Farshot.Game.Match.Hud;

namespace Farshot.Game.Match.Steps.Cameras;

/// <summary>Puts a player who has won on the podium, with two of the others beside him.</summary>
public sealed class ShowWinPodiumBehaviour(Character player, IReadOnlyList<BotPair> others) : IGameplayBehaviour
{
    private const float FadeSeconds = 0.3f;
    private const float StepWidth = 1.6f; // metres

    [Inject] private readonly DataManager registry = null!;
    [Inject] private readonly IGameplayViewController hud = null!;

    public async Task<bool> Execute(CancellationToken cancel)
    {
        var arena = registry.GetData<Arena>(Arena.Id)!;
        if (player.IsDead || arena.Data.Podium is not { } stage) return true;
        var cameras = registry.GetData<RankedCamerasController>(RankedCamerasController.Id)!;
        hud.Hide();
        await cameras.Cameras.FadeIn(FadeSeconds);
        var podium = Raise(arena, stage);
        var standing = others.SelectMany(static pair => new[] { pair.BotA, pair.BotB }).Where(static bot => bot.RagdollController is { IsDown: false });
        foreach (var (fighter, place) in standing.Prepend(player).Zip(stage.Places))
        {
            fighter.StandAt(new(place, stage.Yaw));
            fighter.Components.Get<CharacterTransformResetor>()?.RefreshDefaultFromCurrent();
        }
        player.Components.Get<AnimationsController>()?.SetValue("Victory", true);
        await cameras.ShowWinPodium(podium);
        return true;
    }

    private static SceneObject Raise(Arena arena, ArenaData.Stage stage)
    {
        var podium = arena.Parts.MakeSolid(new() { Model = stage.Model, At = stage.At, Yaw = stage.Yaw, Box = new(0.1f) }, LayerNames.Ground);
        arena.Object.Children.Add(podium);
        foreach (var place in stage.Places)
        {
            var height = place.Y - stage.At.Y;
            podium.Children.Add(new("Step")
            {
                Layer = podium.Layer,
                Transform = { Position = podium.Transform.ToLocalPoint(place) - Vector3.UnitY * height / 2 },
                Components = { new BoxShape { Size = new(StepWidth, height, StepWidth) } },
            });
        }
        return podium;
    }
}
