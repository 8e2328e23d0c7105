using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Cameras;
using Farshot.Engine.Physics;
using Farshot.Game.Combat.Aiming;
using Farshot.Game.Combat.Cameras;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Combat.Opponent;
using Farshot.Game.Combat.Previews;
using Farshot.Game.Core;
using Farshot.Game.Core.Arenas;
using Farshot.Game.Core.Attributes;
using Farshot.Game.Match.Cameras;

namespace Farshot.Gallery;

/// <summary>A whole round through the cameras of the duel: the player shoots, the opponent falls and shoots back.</summary>
internal static class CameraScene
{
    private const double ViewSeconds = 0.5;
    private const double FallSeconds = 2.2;
    private const int FallsOnSpot = 4;

    private static readonly string[] Ladder = ["autumn_forest", "beach_town", "city_roofs", "red_desert", "sky_islands", "snowy_north"];

    public static IEnumerable<Entry> Films =>
    [
        Inspection,
        .. Ladder.Select(static arena => new FilmEntry($"round-{arena}", game => Play(game, arena, Round),
            [.. Enumerable.Range(0, 32).Select(static i => i * 0.5)], 8)),
        .. Ladder.Select(static arena => new FilmEntry($"views-{arena}", game => Play(game, arena, Views),
            [.. Enumerable.Range(0, 45).Select(static i => i * ViewSeconds + 0.4)], 9)),
        .. Ladder.Select(static arena => new FilmEntry($"falls-{arena}", game => Play(game, arena, Falls),
            [.. Enumerable.Range(0, 5 * FallsOnSpot).Select(static i => (i + 0.95) * FallSeconds)], 2 * FallsOnSpot)),
    ];

    public static readonly FilmEntry Inspection = new("inspect", Inspect, [.. Enumerable.Range(0, 24).Select(static i => 0.2 + i * 0.55)], 8);

    /// <summary>The other duels of a tourney, and then its podium.</summary>
    private static async Task Inspect(HeadlessGame game)
    {
        var services = game.Host.Services;
        var (scene, fighters) = (await services.Get<ArenaLoader>().Build("tournament_arena"), services.Get<FighterTemplates>());
        var arena = scene.Require<Arena>();
        var (player, enemy) = (await fighters.BuildPlayer(), await fighters.BuildEnemy());
        StagedDuel.Put(player, arena.PlayerStart, "TraditionalEnglishBowUncommon", "RegularUniformUncommon");
        StagedDuel.Put(enemy, arena.EnemyStart, "RamhornBowRare", "SportsUniformRare");
        var pairs = await AddOtherDuels(scene, arena, services.Get<FighterPreviews>());
        var podium = AddPodium(scene, arena);
        scene.Children.Add(player.Object);
        scene.Children.Add(enemy.Object);
        var rig = services.Get<RankedCameraRig>().Build(player, enemy, pairs);
        scene.Children.Add(rig);
        game.World.Open(scene);
        foreach (var looks in pairs.SelectMany(static pair => new[] { pair.BotA, pair.BotB })
            .Select(static bot => bot.Object.Require<CharacterRenderingComponents>()))
        {
            looks.Wear(EquipmentSlotType.Uniform, "SportsUniformRare");
            looks.Wear(EquipmentSlotType.Glasses, "");
        }
        Run(rig.Require<RankedCamerasController>()).Forget();

        async Task Run(RankedCamerasController cameras)
        {
            await cameras.SetInspectSequenceActive();
            foreach (var (winner, place) in new[] { pairs[0].BotA, pairs[1].BotB, pairs[2].BotB }.Zip(arena.Data.Podium!.Places))
                (winner.Transform.Position, winner.Transform.Rotation) = (place, Quaternion.Identity);
            await cameras.ShowWinPodium(podium);
        }
    }

    private static async Task<List<BotPair>> AddOtherDuels(SceneObject scene, Arena arena, FighterPreviews previews)
    {
        List<BotPair> pairs = [];
        foreach (var lane in arena.Data.Lanes.Where(lane => lane.X != arena.PlayerStart.At.X))
            pairs.Add(new(await AddBot("robin", arena.PlayerStart, lane.X), await AddBot("mara", arena.EnemyStart, lane.X)));
        pairs[^1].BotA.AddAttribute<EffectsTag, DeathEffectAttribute>();
        return pairs;

        async Task<Character> AddBot(string body, ArenaData.Stand start, float x)
        {
            var bot = await previews.Build(body, "bow_idle", "RamhornBowRare");
            Enemy character = new() { AddsDamageReceivers = false };
            bot.Components.Add(character);
            (bot.Transform.Position, bot.Transform.Rotation) = (start.At with { X = x }, Turn.ByAngles(0, start.Yaw));
            scene.Children.Add(bot);
            return character;
        }
    }

    private static SceneObject AddPodium(SceneObject scene, Arena arena)
    {
        var data = arena.Data.Podium!;
        SceneObject podium = new("Podium") { Transform = { Position = data.At, Rotation = Turn.ByAngles(0, data.Yaw) } };
        scene.Children.Add(podium);
        podium.Children.Add(arena.Parts.MakeSolid(new() { Model = data.Model, Cylinder = new(0.1f, 0.1f) }, "Ground"));
        return podium;
    }

    private static async Task Play(HeadlessGame game, string arena, Func<HeadlessGame, Player, Enemy, CamerasController, Task> script)
    {
        var rigs = game.Get<CameraRig>();
        var (player, enemy) = await StagedDuel.Open(game, arena, "TraditionalEnglishBowUncommon", "RamhornBowRare", health: 1000, rigs.Build);
        await Wait.Seconds(0.5);
        script(game, player, enemy, player.Object.Root.GetInTree<CamerasController>()!).Forget();
    }

    private static async Task Round(HeadlessGame game, Player player, Enemy enemy, CamerasController cameras)
    {
        cameras.SetPlayerCameraActive();
        StagedDuel.Aim(game, player.PlayerController!).Forget();
        var shot = await StagedDuel.TakeTurn(player);
        cameras.SetPlayerProjectileCameraActive(shot);
        await Wait.Until(() => !shot.IsFly || Vector3.Distance(shot.Transform.WorldPosition, enemy.Transform.WorldPosition) < 7);
        cameras.SetEnemyHitCameraActive();
        await Wait.While(() => shot.IsFly);
        await Wait.Seconds(2);
        await enemy.Components.Get<RagdollEnableController>()!.WaitForStableOrFall(default);
        cameras.SetEnemyCameraActive();
        await Wait.Seconds(0.25);
        shot = await StagedDuel.TakeTurn(enemy);
        cameras.SetEnemyProjectileCameraActive(shot);
        await Wait.Until(() => !shot.IsFly || Vector3.Distance(shot.Transform.WorldPosition, player.Transform.WorldPosition) < 7);
        cameras.SetPlayerHitCameraActive();
        await Wait.While(() => shot.IsFly);
        await Wait.Seconds(2);
        await player.Components.Get<RagdollEnableController>()!.WaitForStableOrFall(default);
        cameras.SetPlayerCameraActive();
    }

    /// <summary>Every camera at every possible position of the fighters.</summary>
    private static async Task Views(HeadlessGame game, Player player, Enemy enemy, CamerasController cameras)
    {
        var arena = player.Object.Root.Require<Arena>();
        using var cut = cameras.Object.GetInTree<CameraDirector>()!.Request(CameraBlend.Cut);
        cameras.LoseGameCamera.Object.Require<ThirdPersonBody>().ArmLength = 4;
        for (var spot = 0; spot < 5; spot++)
        {
            (player.Transform.WorldPosition, enemy.Transform.WorldPosition) = (arena.PlayerSpots[spot], arena.EnemySpots[spot]);
            player.Transform.LookAt(enemy.Transform.WorldPosition with { Y = player.Transform.WorldPosition.Y });
            enemy.Transform.LookAt(player.Transform.WorldPosition with { Y = enemy.Transform.WorldPosition.Y });
            cameras.SetPlayerProjectileCameraIdle();
            await Wait.NextFrame();
            foreach (var show in new[]
            {
                cameras.SetPlayerCameraActive, cameras.SetPlayerHitCameraActive,
                cameras.SetEnemyCameraActive, cameras.SetEnemyHitCameraActive, () => cameras.SetEnemyMovementCameraActive(enemy.Transform, enemy.Transform),
                () => cameras.Show(cameras.LoseGameCamera), () => ShowShot(0), () => ShowShot(0.35f), () => ShowShot(0.7f),
            })
            {
                show();
                await Wait.Seconds(ViewSeconds);
            }
        }

        // the camera behind the opponent's shot, after a part of its way
        void ShowShot(float part)
        {
            var (from, to) = (enemy.EnemyController!.CurrentShootPoint!.WorldPosition, player.Transform.WorldPosition + Vector3.UnitY);
            var flight = Flight.Towards(from, to, ShootingConstants.ShootingSpeed)!.Value;
            var time = flight.TimeAt(part * ((to - from) with { Y = 0 }).Length())!.Value;
            cameras.Shot.Transform.WorldPosition = flight.At(time);
            cameras.Shot.Transform.WorldRotation = Turn.Towards(flight.At(time + 0.1f) - flight.At(time));
            cameras.Show(cameras.EnemyProjectileCamera.Resolve(cameras.IsMovementEnabled)!);
        }
    }

    /// <summary>The opponent lies after hits at every possible position.</summary>
    private static async Task Falls(HeadlessGame game, Player player, Enemy enemy, CamerasController cameras)
    {
        using var cut = cameras.Object.GetInTree<CameraDirector>()!.Request(CameraBlend.Cut);
        foreach (var spot in player.Object.Root.Require<Arena>().EnemySpots)
            for (var fall = 0; fall < FallsOnSpot; fall++)
            {
                enemy.RagdollController!.Enabled = false;
                enemy.RagdollController.Enabled = true; // revives
                enemy.Transform.WorldPosition = spot;
                enemy.Transform.LookAt(player.Transform.WorldPosition with { Y = spot.Y });
                cameras.SetPlayerProjectileCameraIdle();
                await Wait.Seconds(0.1);
                cameras.SetEnemyHitCameraActive();
                var way = Vector3.Normalize(spot - player.Transform.WorldPosition);
                enemy.RagdollController.Kill();
                enemy.RagdollController.Hit(null, player.Object, spot + Vector3.UnitY * (0.9f + 0.25f * fall), way, 60);
                await Wait.Seconds(FallSeconds - 0.1);
            }
    }
}
