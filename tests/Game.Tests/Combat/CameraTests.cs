using Farshot.Engine;
using Farshot.Engine.Cameras;
using Farshot.Game.Combat.Cameras;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Combat.Opponent;
using Farshot.Game.Core;
using Farshot.Game.Core.Attributes;
using Farshot.Game.UI.Popups;
using Farshot.Game.UI.Screens;
using Xunit;

namespace Farshot.Game.Tests.Combat;

/// <summary>What the player sees of a duel, and when.</summary>
public class CameraTests
{
    [Fact]
    public void After_any_switch_one_camera_is_live_and_nothing_covers_it()
    {
        using Duel duel = new();
        var cameras = Film(duel);
        var rig = cameras.AllCameras.ToList();
        Action[] switches =
        [
            cameras.SetPlayerCameraActive, cameras.SetEnemyCameraActive, cameras.SetPlayerHitCameraActive, cameras.SetEnemyHitCameraActive,
            cameras.SetPlayerProjectileCameraIdle,
            () => cameras.SetEnemyMovementCameraActive(duel.Enemy.Transform, duel.Enemy.Transform),
            () => cameras.SetMatchingCameraActive(duel.Enemy.Transform),
            () => cameras.SetPlayerZoomCameraActive(duel.Player.Transform, duel.Enemy.Transform, EquipmentSlotType.Bow),
            () => cameras.SetPlayerZoomCameraActive(duel.Player.Transform, duel.Enemy.Transform, EquipmentSlotType.Axe),
            () => cameras.SetPlayerCameraActiveEasingToFacing(duel.Enemy.Transform, 0.75f),
        ];
        duel.Game.Play(async () =>
        {
            foreach (var change in switches)
            {
                await cameras.FadeIn(0.1f);
                change();
                await Wait.NextFrame();
                Assert.Single(rig, static camera => camera.Object.Active);
                Assert.Equal(0, cameras.Fade.Alpha);
            }
        });
    }

    [Fact]
    public void Before_a_tourney_duel_the_view_goes_round_and_a_tap_ends_that()
    {
        using Duel duel = new();
        var others = Enumerable.Range(0, 6).Select(lane => new BotPair(Bot(lane, 0), Bot(lane, 20))).ToList();
        others[0].BotA.AddAttribute<EffectsTag, DeathEffectAttribute>(); // its other fighter has won
        others[4].BotB.AddAttribute<EffectsTag, DisabledEffectAttribute>();
        others[4].BotB.AddAttribute<EffectsTag, DeathEffectAttribute>(); // fallen in a round before
        var rig = duel.Game.Host.Services.Get<CameraRig>().BuildRanked(duel.Player, duel.Enemy, others);
        duel.Game.Loop.Enter(() => duel.Scene.Children.Add(rig));
        var (ranked, cameras) = (rig.Require<RankedCamerasController>(), rig.Require<CamerasController>());
        ranked.TotalViewsCount = 5;
        List<string> seen = [];
        duel.Game.Play(async () =>
        {
            var round = ranked.SetInspectSequenceActive();
            while (!round.IsCompleted)
            {
                await Wait.NextFrame();
                if (cameras is { Fade.Alpha: < 0.01f, ActiveCamera: { } camera } && camera.Object.Name is var name && seen.LastOrDefault() != name) seen.Add(name);
            }
            Assert.Equal(["Player camera", "Back camera 1", "Back camera 2", "Back camera 1", "Front camera"], seen); // three fights, then a winner and a fallen one
            Assert.Equal(1, cameras.Fade.Alpha);

            var (again, frames) = (ranked.SetInspectSequenceActive(), 0);
            await Wait.Seconds(1);
            ranked.SkipInspectSequence();
            for (; !again.IsCompleted; frames++) await Wait.NextFrame();
            Assert.InRange(frames, 0, 30);
            Assert.Null(duel.Game.Host.Services.Get<UiManager>().GetUiElement<WaitingForPlayersScreen>());
            cameras.SetPlayerCameraActive();
            Assert.Equal(0, cameras.Fade.Alpha);
        });
        Assert.Empty(duel.Game.Errors);

        Character Bot(float x, float z)
        {
            Enemy bot = new() { AddsDamageReceivers = false };
            duel.Game.Loop.Enter(() => duel.Scene.Children.Add(new("Bot") { Transform = { Position = new(x * 6 + 6, 0, z) }, Components = { bot } }));
            return bot;
        }
    }

    private static CamerasController Film(Duel duel)
    {
        var rig = duel.Game.Host.Services.Get<CameraRig>().Build(duel.Player, duel.Enemy);
        duel.Game.Loop.Enter(() => duel.Scene.Children.Add(rig));
        return rig.Require<CamerasController>();
    }
}
