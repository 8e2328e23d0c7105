using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Physics;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Combat.Hits;
using Farshot.Game.Combat.Projectiles;
using Farshot.Game.Combat.Weapons;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core;
using Farshot.Game.Core.Attributes;
using Farshot.Game.Core.Events;
using Farshot.Game.Items;

namespace Farshot.Game.Tests.Combat;

/// <summary>
/// Test fixture: a weapon at the origin that faces north over a lawn, and a target 30 m away. Behind the lawn there is a lake on the
/// left and nothing on the right.
/// </summary>
internal sealed class ShootingRange : IDisposable
{
    public static readonly Vector3 TargetFeet = new(0, 0, 30);

    /// <summary>The elevation of a shot that hits the target.</summary>
    public const float IntoTheBody = 13.8f;

    private readonly SceneObject hand = new("Shoot point");

    public ShootingRange(string item = "TraditionalEnglishBowUncommon", string settings = "{}", string aiming = "{}")
    {
        Folder = Directory.CreateTempSubdirectory("range").FullName;
        File.WriteAllText(Path.Combine(Folder, "GameplayRemoteConfig.json"), settings);
        File.WriteAllText(Path.Combine(Folder, "AimingRemoteConfig.json"), aiming);
        Game.Host.Install(GameScope.Install, services => services.Add(new SettingsFolders(Folder)));
        Target = new(Game.Get<EventsManager>());
        Scene = Game.Open(new("Range")
        {
            Children =
            {
                Block("Lawn", LayerNames.Ground, new(0, -0.5f, 15), new(60, 1, 50), "grass"),
                Block("Lake", LayerNames.Water, new(-50, -3.5f, 90), new(100, 1, 100), ""),
                Block("Sky", LayerNames.Sky, new(0, 25.5f, 50), new(200, 1, 400), ""),
                Target.Object,
                hand,
            },
        });
        hand.Transform.Position = new(0, 1.4f, 0);
        Weapon = Load(item);
    }

    public HeadlessGame Game { get; } = new();
    public SceneObject Scene { get; }
    public Weapon Weapon { get; }
    public Somebody Target { get; }

    private string Folder { get; }

    public void Aim(float elevation, float yaw = 0)
    {
        hand.Transform.Rotation = Turn.ByAngles(-elevation, yaw);
        Weapon.SetShootPoint(hand.Transform);
    }

    /// <summary>Shoots at these angles in degrees: above the horizon and to the right.</summary>
    public Projectile Shoot(float elevation, float yaw = 0)
    {
        Aim(elevation, yaw);
        Projectile? shot = null;
        Game.Loop.Enter(() => shot = Weapon.Shoot(25, TargetFeet, hand.Transform));
        return shot!;
    }

    public void Dispose()
    {
        Game.Dispose();
        Directory.Delete(Folder, recursive: true);
    }

    private Weapon Load(string item)
    {
        Weapon? weapon = null;
        Game.Play(async () =>
        {
            var found = await Game.Get<ItemsManager>().GetItemWithAssetsAsync(item);
            var held = found!.GetAttribute<StaticsTag, WeaponObjectAttribute>()!.Value!.Object.Clone();
            weapon = held.Require<Weapon>();
            Scene.Children.Add(held);
            await Wait.Until(() => weapon.IsReady);
        });
        return weapon!;
    }

    private SceneObject Block(string name, string layer, Vector3 at, Vector3 size, string surface)
    {
        SceneObject block = new(name) { Layer = Game.Host.Layers[layer], Components = { new BoxShape { Size = size, Surface = surface } } };
        block.Transform.Position = at;
        return block;
    }

    /// <summary>A minimal fighter with a chest only.</summary>
    internal sealed class Somebody : ICharacter
    {
        public Somebody(EventsManager events)
        {
            this.AddAttribute<CharacteristicsTag>(new HealthAttribute());
            Health.SetValue(100);
            Chest.Init(this, events, 2, null);
            Object.Transform.Position = TargetFeet + Vector3.UnitY;
        }

        public AttributeBag Attributes { get; } = new();
        public SceneObject Object { get; } = new("Chest")
        {
            Components = { new CapsuleShape { Radius = 0.3f, Height = 2 }, new DamageReceiver() },
        };

        public SceneObject RootObject => Object;
        public DamageReceiver Chest => Object.Require<DamageReceiver>();
        public HealthAttribute Health => this.GetAttribute<CharacteristicsTag, HealthAttribute>()!;
    }
}
