using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Animation;
using Farshot.Engine.Cameras;
using Farshot.Engine.Physics;
using Farshot.Game.Combat.Aiming;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Combat.Hits;
using Farshot.Game.Combat.Projectiles;
using Farshot.Game.Combat.Weapons;
using Farshot.Game.Core;
using Farshot.Game.Core.Arenas;
using Farshot.Game.Core.Attributes;
using Farshot.Game.Core.Events;
using Farshot.Game.Items;

namespace Farshot.Gallery;

/// <summary>A whole shot in a real arena: draw, aim, release, flight and impact.</summary>
internal static class ShotScene
{
    private const double Aiming = 1.6; // seconds before the release: the draw and a short hold

    private static readonly double[] Moments = [0.25, 0.8, 1.4, 1.66, 1.9, 2.6, 2.83, 3.3];

    public static IEnumerable<Entry> Films =>
    [
        Film("bow", "autumn_forest", "TraditionalEnglishBowUncommon", new(0, 1.05f, 0)),
        Film("axe", "beach_town", "OrdinaryAxeUncommon", new(0, 1.05f, 0)),
        Film("spear", "snowy_north", "TournamentSpearUncommon", new(0, 1.05f, 0)),
        Film("missed", "training_ground", "RamhornBowRare", new(1, 0, -0.5f)),
        Film("lost", "beach_town", "TournamentSpearUncommon", new(-2, -0.5f, -12)),
    ];

    /// <param name="aim">The target of the shot, relative to the opponent's feet.</param>
    private static async Task Build(HeadlessGame game, string arena, string item, Vector3 aim)
    {
        var services = game.Host.Services;
        var scene = await services.Get<ArenaLoader>().Build(arena);
        var place = scene.Require<Arena>();
        var enemy = Dress("mara", place.EnemyStart, "SportsUniformRare");
        enemy.Add(new Ragdoll());
        var victim = enemy.Add(new Victim());
        var player = Dress("robin", place.PlayerStart, "RegularUniformUncommon", item);
        var loaded = (await services.Get<ItemsManager>().GetItemWithAssetsAsync(item))!;
        var weapon = loaded.GetAttribute<StaticsTag, WeaponObjectAttribute>()!.Value!.Object.Clone();
        var kind = loaded.SlotType;
        var archer = player.Add(new Archer { Kind = kind, Aim = aim, Target = victim });
        player.Add(new BowHandler());
        player.Children.Add(AimTemplates.Build());
        SceneObject camera = new("Camera") { Components = { new Camera { FieldOfView = 46 } } };
        camera.Add(new Eye { Archer = archer });
        scene.Children.Add(player);
        scene.Children.Add(enemy);
        scene.Children.Add(camera);
        scene.Children.Add(ImpactTemplates.BuildSpawner());
        game.World.Open(scene);
        player.Require<Figure>().Socket(kind is EquipmentSlotType.Bow ? "prop.L" : "prop.R").Children.Add(weapon);
        archer.Take(weapon.Require<Weapon>());
    }

    private static FilmEntry Film(string name, string arena, string item, Vector3 aim) =>
        new($"shot-{name}", game => Build(game, arena, item, aim), Moments);

    private static SceneObject Dress(string body, ArenaData.Stand stand, params string[] items)
    {
        var outfit = Cast.Wardrobe.Dress(body, items, isDetailed: true) with { Weapon = null };
        var fighter = Cast.Fighter(outfit, "idle", 0);
        fighter.Transform.Position = stand.At;
        fighter.Transform.Rotation = Turn.ByAngles(0, stand.Yaw);
        return fighter;
    }

    /// <summary>Shoots once, with perfect aim.</summary>
    private sealed class Archer : AttributableScenelet, ICharacter, IAimer
    {
        [Inject] private readonly FrameTime time = null!;

        private readonly SceneObject shootPoint = new("Shoot point");
        private Figure figure = null!;
        private double start;

        public EquipmentSlotType Kind { get; set; }

        /// <summary>Relative to the target's feet.</summary>
        public Vector3 Aim { get; set; }

        public Victim? Target { get; set; }
        public SceneObject RootObject => Object;
        public Projectile? Shot { get; private set; }
        public bool IsDrawing { get; private set; } = true;
        ICharacter? IAimer.Target => Target;

        public void Take(Weapon weapon)
        {
            WeaponObjectAttribute held = new();
            held.SetValue(weapon);
            this.AddAttribute<DynamicsTag>(held);
            this.AddAttribute<DynamicsTag, PlayerBelongAttribute>();
            weapon.AddAttribute<DynamicsTag, PlayerBelongAttribute>();
            weapon.SetShootPoint(shootPoint.Transform);
            weapon.SetDamage(30);
            start = time.Scaled;
            Play(weapon).Forget();
        }

        protected override void OnCreate()
        {
            figure = Object.Require<Figure>();
            Object.Children.Add(shootPoint);
            shootPoint.Transform.Position = Kind switch
            {
                EquipmentSlotType.Bow => new(0.21f, 1.12f, 0.79f),
                EquipmentSlotType.Axe => new(0, 1.2f, 0.7f),
                _ => new(0, 1.22f, 1.2f),
            };
        }

        private async Task Play(Weapon weapon)
        {
            var name = Kind.ToString().ToLowerInvariant();
            var bow = Object.Require<BowHandler>();
            var sight = Object.GetInTree<TrajectoryRenderer>()!;
            await Wait.Until(() => weapon.IsReady);
            var aim = Target!.Transform.WorldPosition + Aim;
            var force = weapon.GetAttribute<StaticsTag, BaseForceAttribute>()!.Value + FighterController.BonusForce;
            var flight = Flight.Towards(shootPoint.Transform.WorldPosition, aim, force / ShootingConstants.ProjectileMass)!.Value;
            shootPoint.Transform.WorldRotation = Turn.Towards(flight.Velocity) * Turn.ByAngles(4, -2); // the shot before went too low
            sight.CalculateTrajectory(weapon, force);
            sight.SaveTrajectory(weapon, force, shootPoint.Transform.Forward);
            sight.ShowSavedTrajectory();
            shootPoint.Transform.WorldRotation = Turn.Towards(flight.Velocity);
            bow.EnableStringDraw = true;
            await Clip($"{name}_draw", 10);
            IsDrawing = false;
            var holding = Clip($"{name}_hold", Aiming - (time.Scaled - start));
            while (!holding.IsCompleted)
            {
                sight.CalculateTrajectory(weapon, force);
                sight.ShowTrajectory();
                await Wait.NextFrame(WhileAlive);
            }
            sight.HideTrajectory();
            sight.HideSavedTrajectory();
            var throwing = Clip(Kind is EquipmentSlotType.Bow ? "bow_release" : $"{name}_throw", 10);
            await Wait.Seconds(Kind switch { EquipmentSlotType.Bow => 0, EquipmentSlotType.Axe => 0.18, _ => 0.22 });
            bow.EnableStringDraw = false;
            Shot = weapon.Shoot(force, Target.Transform.WorldPosition, shootPoint.Transform);
            await throwing;
        }

        private async Task Clip(string name, double atMost)
        {
            var clip = Cast.Clips.Clips[name];
            var begin = time.Scaled;
            figure.Settle(0.1f);
            while (time.Scaled - begin < Math.Min(atMost, name.EndsWith("hold") ? atMost : clip.Seconds))
            {
                clip.Sample((float)(time.Scaled - begin) % clip.Seconds, figure.Places);
                await Wait.NextFrame(WhileAlive);
            }
        }
    }

    /// <summary>A target that stands still until it is hit.</summary>
    internal sealed class Victim : AttributableScenelet, ICharacter, IHittable
    {
        [Inject] private readonly EventsManager events = null!;

        public SceneObject RootObject => Object;
        public string Name => Object.Name;
        public event Action? OnHit;

        public void Hit(SceneObject? struck, SceneObject projectile, Vector3 position, Vector3 direction, float force)
        {
            var ragdoll = Object.Require<Ragdoll>();
            ragdoll.Fall();
            struck?.Get<Body>()?.Push((direction + Vector3.UnitY * 0.4f) * force, position);
            OnHit.Raise(this);
        }

        protected override void OnStart()
        {
            foreach (var limb in Object.Require<Ragdoll>().Limbs)
            {
                var part = limb.Body.Object.Add(new DamageReceiver());
                part.Init(this, events, 2, null);
                part.OnDamageReceived += hit =>
                {
                    var blow = HitTemplates.Blow();
                    blow.Transform.Position = hit.GetAttribute<DynamicsTag, CollisionPointAttribute>()!.Value!.WorldPosition;
                    Object.Root.Children.Add(blow);
                };
            }
        }
    }

    /// <summary>Camera behind the archer first, then behind the projectile, then beside the target.</summary>
    private sealed class Eye : Component
    {
        public required Archer Archer { get; set; }

        protected override void OnLateUpdate()
        {
            var from = Archer.Transform.WorldPosition;
            var to = Archer.Target!.Transform.WorldPosition;
            var (at, look) = Archer.IsDrawing ? (from + new Vector3(1.9f, 1.5f, 1.6f), from + new Vector3(0.1f, 1.1f, 0.3f))
                : Archer.Shot is not { } shot ? (from + new Vector3(0.7f, 2.1f, -3.6f), Vector3.Lerp(from, to, 0.3f) + new Vector3(0.5f, 1.3f, 0))
                : shot.IsFly && Vector3.Distance(shot.Transform.WorldPosition, to + Archer.Aim) > 7
                    ? (shot.Transform.WorldPosition + new Vector3(0.5f, 0.55f, -2.4f), shot.Transform.WorldPosition + new Vector3(0, -0.2f, 4))
                    : (Archer.Aim + to + new Vector3(1.6f, 1.2f, -4.6f), Archer.Aim + to + new Vector3(0, 0.1f, 0));
            Transform.WorldPosition = at;
            Transform.WorldRotation = Turn.Towards(look - at);
        }
    }
}
