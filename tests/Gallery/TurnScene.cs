using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Cameras;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Combat.Controls;
using Farshot.Game.Combat.Equipment;
using Farshot.Game.Combat.Movement;
using Farshot.Game.Combat.Opponent;
using Farshot.Game.Combat.Projectiles;
using Farshot.Game.Combat.Weapons;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core.Arenas;
using Farshot.Game.Core.Attributes;
using Farshot.Game.Core.Registry;
using Farshot.Game.Match.Feats;
using Farshot.Game.Match.Hud;

namespace Farshot.Gallery;

/// <summary>Whole turns with real fighters: a finger that holds, drags and lets go, and an opponent who answers.</summary>
internal static class TurnScene
{
    private static readonly Vector2 Finger = new(540, 1300); // pixels of a screen of 1080 x 1920

    public static IEnumerable<Entry> Films =>
    [
        new FilmEntry("turn-player-bow", static game => Play(game, "autumn_forest", "TraditionalEnglishBowUncommon", isPlayer: true),
            [0, 0.9, 1.2, 1.6, 2.2, 2.75, 2.9, 3.4, 4.1, 4.6, 5.6, 7.2]),
        new FilmEntry("turn-player-axe", static game => Play(game, "beach_town", "OrdinaryAxeUncommon", isPlayer: true),
            [0, 0.9, 1.2, 1.6, 2.2, 2.75, 2.9, 3.4, 4.1, 4.6, 5.6, 7.2]),
        new FilmEntry("turn-player-spear", static game => Play(game, "snowy_north", "TournamentSpearUncommon", isPlayer: true),
            [0, 0.9, 1.2, 1.6, 2.2, 2.75, 2.9, 3.4, 4.1, 4.6, 5.6, 7.2]),
        new FilmEntry("turn-enemy-bow", static game => Play(game, "autumn_forest", "TraditionalEnglishBowUncommon", isPlayer: false),
            [0, 0.6, 1.2, 1.8, 2.4, 3, 3.6, 4.2, 4.8, 5.4, 6, 7, 8, 9, 10, 11]),
        new FilmEntry("turn-screen", static game => Play(game, "autumn_forest", "TraditionalEnglishBowUncommon", isPlayer: true, hasScreen: true),
            [0.9, 1.6, 2.2, 2.75, 3.4, 4.1, 4.3, 4.5, 4.7, 4.9, 5.2, 5.6, 6, 6.5, 7, 8]),
        new FilmEntry("turn-screen-enemy", static game => Play(game, "autumn_forest", "TraditionalEnglishBowUncommon", isPlayer: false, hasScreen: true),
            [0.6, 1.8, 3, 4.2, 4.8, 5.4, 5.6, 5.8, 6, 6.2, 6.6, 7]),
        new FilmEntry("turn-thoughts", static game => Play(game, "beach_town", "TraditionalEnglishBowUncommon", isPlayer: false),
            [.. Enumerable.Range(0, 24).Select(static i => 0.6 + i * 0.2)], Columns: 8),
        new FilmEntry("turn-rise", static game => Play(game, "beach_town", "TraditionalEnglishBowUncommon", isPlayer: true),
            [.. Enumerable.Range(0, 20).Select(static i => 4.7 + i * 0.13)], Columns: 5),
        Walk("walk", "city_roofs", spot: 2),
        Walk("jump", "autumn_forest", spot: 4),
    ];

    private static FilmEntry Walk(string name, string arena, int spot) =>
        new($"turn-{name}", game => Play(game, arena, "RamhornBowRare", isPlayer: false, spot),
            [5.2, 6.2, 7.2, 8, 8.4, 8.8, 9.2, 9.6, 10, 10.4, 10.8, 11.2, 11.6, 12, 12.4, 13]);

    /// <param name="spot">Where the struck player walks.</param>
    private static async Task Play(HeadlessGame game, string arena, string weapon, bool isPlayer, int? spot = null, bool hasScreen = false)
    {
        var services = game.Host.Services;
        var scene = await services.Get<ArenaLoader>().Build(arena);
        var place = scene.Require<Arena>();
        var fighters = services.Get<FighterTemplates>();
        var player = await fighters.BuildPlayer();
        var enemy = await fighters.BuildEnemy();
        Put(player, place.PlayerStart, weapon, "RegularUniformUncommon");
        Put(enemy, place.EnemyStart, weapon, "SportsUniformRare");
        enemy.Object.Get<CharacterRenderingComponents>()!.Body = "mara";
        scene.Children.Add(player.Object);
        scene.Children.Add(enemy.Object);
        scene.Children.Add(new("Camera")
        {
            Components = { new Camera { FieldOfView = 46 }, new Eye { Player = player, Enemy = enemy, IsOnPlayer = isPlayer } },
        });
        scene.Children.Add(ImpactTemplates.BuildSpawner());
        game.World.Open(scene);
        player.PlayerController!.SetTarget(enemy);
        enemy.EnemyController!.SetTarget(player);
        enemy.EnemyController.SetPlayerData(player.PlayerController, player.RagdollController);
        enemy.EnemyController.SetDifficulty(100, 0);
        game.Host.Services.Get<RemoteConfigsManager>().Get<MatchGameplayConfig>().GuaranteedWins = 0;
        await Wait.Until(() => player.PlayerController.Weapon is { IsReady: true } && enemy.EnemyController.Weapon is { IsReady: true });
        foreach (Character fighter in new Character[] { player, enemy }) fighter.GetAttribute<CharacteristicsTag, HealthAttribute>()!.SetValue(100);
        if (hasScreen)
        {
            foreach (Character fighter in new Character[] { player, enemy }) fighter.GetAttribute<CharacteristicsTag, HealthAttribute>()!.SetMaxValue(100);
            await services.Get<IGameplayViewController>().Show(new(player, enemy));
            services.Get<ActionFeatsController>().StartLevel();
        }
        await Wait.Seconds(0.5);
        Take(isPlayer ? player : enemy).Forget();
        if (isPlayer)
        {
            enemy.Components.Get<EnemyIndicatorView>()!.SwitchState(true);
            Aim(game, player.PlayerController).Forget();
        }
        if (spot is { } next) Move(game, player, enemy, place, next).Forget();
    }

    private static async Task Move(HeadlessGame game, Player player, Enemy enemy, Arena arena, int spot)
    {
        var services = game.Host.Services;
        NavMeshPositionChangeStrategy walk = new(new(), game.Host.Time, game.Host.Tweens);
        MatchPositionChangeHandler handler = new(player, enemy, new(arena, game.Host.Random), walk, walk, services.Get<DataManager>())
        {
            DebugPlayerSpotOverride = new(arena.PlayerSpots[spot]),
        };
        await Wait.Until(() => player.PlayerController!.NeedsRepositioning);
        await handler.TryRepositionAfterShot(player);
    }

    private static void Put(Character fighter, ArenaData.Stand stand, string weapon, string uniform)
    {
        fighter.GetAttribute<EquipmentsTag, WeaponAttribute>()!.SetValue(weapon);
        fighter.GetAttribute<EquipmentsTag, ArmorAttribute>()!.SetValue(uniform);
        fighter.Object.Transform.Position = stand.At;
        fighter.Object.Transform.Rotation = Turn.ByAngles(0, stand.Yaw);
    }

    private static async Task Take(Character fighter)
    {
        var hasShot = false;
        fighter.GetAttribute<DynamicsTag, WeaponObjectAttribute>()!.Value!.OnShotStarted += _ => hasShot = true;
        fighter.AddAttribute<EffectsTag, TurnEffectAttribute>();
        await Wait.Until(() => hasShot);
        fighter.RemoveAttribute<EffectsTag, TurnEffectAttribute>();
    }

    /// <summary>Holds, drags as a person does who corrects himself, and lets go.</summary>
    public static async Task Aim(HeadlessGame game, PlayerController player)
    {
        await Wait.Until(() => player.IsCanControl);
        await Wait.Seconds(0.3);
        var (from, pointers) = (Finger, game.Host.Pointers);
        pointers.Press(0, from);
        await Wait.Seconds(0.4);
        var wanted = player.CalculateAimAngleToCentre();
        var way = (player.MaxAngle + player.MinAngle) / 2 - wanted; // degrees up from the middle
        var pixels = way / (player.MaxAngle - player.MinAngle) * game.Host.Canvas.Size.Y * game.Host.Canvas.Scale;
        foreach (var part in new[] { 0.4f, 0.9f, 1.25f, 1.1f, 0.95f, 1 })
        {
            pointers.Press(0, from - new Vector2(0, pixels * part));
            await Wait.Seconds(0.18);
        }
        pointers.Release(0, from - new Vector2(0, pixels));
    }

    /// <summary>Behind who shoots, then beside who is struck.</summary>
    private sealed class Eye : Component
    {
        private Projectile? shot;

        public required Player Player { get; set; }
        public required Enemy Enemy { get; set; }
        public bool IsOnPlayer { get; set; }

        protected override void OnLateUpdate()
        {
            Character shooter = IsOnPlayer ? Player : Enemy;
            Character other = IsOnPlayer ? Enemy : Player;
            shot ??= shooter.GetAttribute<DynamicsTag, ProjectileAttribute>()?.Value;
            var (from, to) = (shooter.Transform.WorldPosition, other.Transform.WorldPosition);
            var ahead = Vector3.Normalize((to - from) with { Y = 0 });
            var side = Vector3.Cross(Vector3.UnitY, ahead);
            var isNear = shot is not null && (!shot.IsFly || Vector3.Distance(shot.Transform.WorldPosition, to) < 9);
            var (at, look) = isNear ? (to - ahead * 4.5f + side * 2.2f + Vector3.UnitY * 1.7f, to + Vector3.UnitY * 0.7f)
                : IsOnPlayer ? (from - ahead * 3.4f + side * 0.9f + Vector3.UnitY * 1.9f, Vector3.Lerp(from, to, 0.3f) + Vector3.UnitY * 1.4f)
                : (from + ahead * 3.6f - side * 1.5f + Vector3.UnitY * 1.4f, from + Vector3.UnitY);
            Transform.WorldPosition = at;
            Transform.WorldRotation = Turn.Towards(look - at);
        }
    }
}
