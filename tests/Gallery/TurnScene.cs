using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Cameras;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Combat.Movement;
using Farshot.Game.Combat.Opponent;
using Farshot.Game.Combat.Projectiles;
using Farshot.Game.Combat.Weapons;
using Farshot.Game.Core.Arenas;
using Farshot.Game.Core.Attributes;
using Farshot.Game.Core.Registry;
using Farshot.Game.Match.Feats;
using Farshot.Game.Match.Hud;

namespace Farshot.Gallery;

/// <summary>Whole turns with real fighters: simulated touches that hold, drag and release, and an opponent who shoots back.</summary>
internal static class TurnScene
{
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

    /// <param name="spot">Where the player walks after a hit.</param>
    private static async Task Play(HeadlessGame game, string arena, string weapon, bool isPlayer, int? spot = null, bool hasScreen = false)
    {
        var services = game.Host.Services;
        var (player, enemy) = await StagedDuel.Open(game, arena, weapon, weapon, health: 100, (player, enemy) => new("Camera")
        {
            Components = { new Camera { FieldOfView = 46 }, new Eye { Player = player, Enemy = enemy, IsOnPlayer = isPlayer } },
        });
        if (hasScreen)
        {
            foreach (Character fighter in new Character[] { player, enemy }) fighter.GetAttribute<CharacteristicsTag, HealthAttribute>()!.SetMaxValue(100);
            services.Get<GameplayViewController>().Show(new(player, enemy));
            services.Get<ActionFeatsController>().StartLevel();
        }
        await Wait.Seconds(0.5);
        StagedDuel.TakeTurn(isPlayer ? player : enemy).Forget();
        if (isPlayer)
        {
            enemy.Components.Get<EnemyIndicatorView>()!.SwitchState(true);
            StagedDuel.Aim(game, player.PlayerController!).Forget();
        }
        if (spot is { } next) Move(game, player, enemy, player.Object.Root.Require<Arena>(), next).Forget();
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

    /// <summary>Camera behind the shooter, then beside the target.</summary>
    private sealed class Eye : Component
    {
        private Projectile? shot;

        public required Player Player { get; set; }
        public required Enemy Enemy { get; set; }
        public bool IsOnPlayer { get; set; }

        protected override void OnLateUpdate()
        {
            if (shot is not null) Enemy.Components.Get<EnemyIndicatorView>()!.HideView();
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
