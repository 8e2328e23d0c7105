using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Graphics;
using Farshot.Engine.Physics;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Core;
using Farshot.Game.Core.Arenas;
using Farshot.Game.Core.Registry;
using Farshot.Game.Match.Flow;

namespace Farshot.Game.Match.Cameras;

/// <summary>The podium of an arena, raised at the end of a tourney.</summary>
public sealed class WinPodium(DataManager registry, RandomSource random)
{
    private static readonly string[] BeatenReactions = ["Dismay", "Surprise"];

    private const float FadeSeconds = 0.3f;
    private const float StepWidth = 1.6f; // metres
    private const float ClearSight = 8; // metres: the stands behind the winners are in the haze

    private RankedCamerasController Cameras => registry.GetData<RankedCamerasController>(RankedCamerasController.Id)!;

    /// <summary>Covers the view while the fighters are moved, until the result is disposed.</summary>
    public async Task<IDisposable> Darken()
    {
        var cameras = Cameras.Cameras;
        await cameras.FadeIn(FadeSeconds);
        return new Release(cameras.FadeOutImmediately);
    }

    /// <summary>Raises the podium with these fighters on it, the best first, and moves the camera back from them.</summary>
    /// <returns>The podium's place; null in an arena without one.</returns>
    public ArenaData.Stage? Show(IReadOnlyList<Character> fighters)
    {
        var arena = registry.GetData<Arena>(Arena.Id)!;
        if (arena.Data.Podium is not { } stage) return null;
        var podium = Raise(arena, stage);
        foreach (var (fighter, place) in fighters.Zip(stage.Places))
        {
            fighter.StandAt(new(place, stage.Yaw));
            fighter.Components.Get<CharacterTransformResetor>()?.RefreshDefaultFromCurrent();
            var moves = fighter.Components.Get<AnimationsController>();
            if (fighter == fighters[0]) moves?.SetValue("Victory", true);
            else moves?.SetTrigger(random.Pick(BeatenReactions));
        }
        if (arena.Object.Get<Surroundings>() is { } air)
        {
            if (stage.Sky is { } sky && air.Sky == arena.Data.Sky) (air.Sky, air.Fog) = (sky, stage.Fog ?? air.Fog); // those of another season stay
            air.Fog = air.Fog with { Start = MathF.Min(air.Fog.Start, ClearSight) };
        }
        Cameras.ShowWinPodium(podium).Forget();
        return stage;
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
