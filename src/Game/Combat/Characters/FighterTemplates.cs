using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Animation;
using Farshot.Engine.Assets;
using Farshot.Engine.Graphics;
using Farshot.Engine.Models;
using Farshot.Engine.Navigation;
using Farshot.Engine.Physics;
using Farshot.Game.Combat.Aiming;
using Farshot.Game.Combat.Controls;
using Farshot.Game.Combat.Equipment;
using Farshot.Game.Combat.Hits;
using Farshot.Game.Combat.Opponent;
using Farshot.Game.Combat.Previews;
using Farshot.Game.Combat.Skills;
using Farshot.Game.Combat.Weapons;
using Farshot.Game.Core;
using Farshot.Game.Core.Attributes;
using Farshot.Game.Core.Registry;

namespace Farshot.Game.Combat.Characters;

/// <summary>Factory of fighters: one body for all, with the components of the player or of an opponent.</summary>
public sealed class FighterTemplates(AssetCache assets, Layers layers, Stage stage)
{
    private const float ShoulderHeight = 1.12f;

    private Model? rig; // stays loaded: shared by all fighters
    private StateMachine? moves;

    public async Task<Player> BuildPlayer()
    {
        Player player = new();
        var fighter = await Build("Player", player);
        var (rotator, axe, bow, spear) = AddAim(fighter);
        PlayerController controller = new() { Rotator = rotator, AxeShootPoint = axe, BowShootPoint = bow, SpearShootPoint = spear };
        var guide = AimGuides.CreateLine();
        fighter.Components.Add(controller);
        fighter.Components.Add(new DataProvider<Player> { Id = "Player", Value = player });
        fighter.Components.Add(new DataProvider<PlayerController> { Id = "PlayerController", Value = controller });
        fighter.Components.Add(new WeaponObjectAttributeHandler { IsPlayerWeapon = true });
        fighter.Components.Add(new PlayerEquipmentsController());
        fighter.Components.Add(new PlayerArmorAttributeHandler());
        fighter.Components.Add(new PlayerWeaponAttributeHandler());
        fighter.Components.Add(new HeadshotHandler());
        fighter.Components.Add(new AccuracyMissController());
        fighter.Components.Add(new ShotReactions { IsPlayer = true });
        fighter.Children.Add(AimTemplates.Build());
        fighter.Children.Add(new("Guide") { Components = { guide, new AimGuides { SkipTutorialGuide = guide } } });
        return player;
    }

    public async Task<Enemy> BuildEnemy()
    {
        Enemy enemy = new();
        var fighter = await BuildOpponent("Enemy", enemy);
        var stun = SimpleStunVfxEffect.Build();
        stun.Transform.Position = new(0, 1.8f, 0);
        fighter.Components.Add(new DataProvider<Enemy> { Id = "Enemy", Value = enemy });
        fighter.Components.Add(new WeaponObjectAttributeHandler());
        fighter.Components.Add(new HeadshotHandler());
        fighter.Components.Add(new AccuracyMissController());
        fighter.Components.Add(new ShotReactions { IsPlayer = false });
        var indicator = EnemyIndicatorView.Build();
        indicator.Transform.Position = new(0, 2.1f, 0);
        fighter.Children.Add(stun);
        fighter.Children.Add(indicator);
        return enemy;
    }

    /// <summary>Builds a fighter for a background duel. Its actions do not count for the player.</summary>
    public async Task<Enemy> BuildBot()
    {
        Enemy bot = new();
        bot.AddAttribute<DynamicsTag, BackgroundMatchAttribute>();
        var fighter = await BuildOpponent("Bot", bot);
        fighter.Components.Add(new WeaponObjectAttributeHandler { IsRankedBotWeapon = true });
        return bot;
    }

    /// <summary>Builds the flying character above a duel. It stays invisible until it is switched on.</summary>
    public async Task<Angel> BuildAngel(bool isParrot)
    {
        Angel angel = new() { IsParrot = isParrot };
        var flying = await BuildFigure("Angel", angel, isArmed: false);
        flying.Active = false;
        flying.Require<CharacterRenderingComponents>().Body = isParrot ? "kenji" : "freya";
        flying.Layer = layers[LayerNames.Ragdoll];
        flying.Transform.Scale = new(0.8f);
        flying.Components.Add(new Ragdoll());
        flying.Components.Add(new RagdollController { Lift = (1, 1) }); // every hit throws it upwards
        flying.Components.Add(new HitEffects());
        flying.Components.Add(new ArmorAttributeHandler());
        flying.Components.Add(new EquipmentsController
        {
            DefaultEquipmentAttribute =
            [
                Item<ArmorAttribute>(isParrot ? "CommonSportUniformUncommon" : "ValkyrieUniform"),
                Item<HelmetAttribute>(isParrot ? "VelisseCrown" : "ValkyrieCrown"),
            ],
        });
        flying.Children.Add(isParrot
            ? Wings.Build(Color.Parse("#2f7fe0"), Color.Parse("#ffc533"), Color.Parse("#e8402f"))
            : Wings.Build(Color.Parse("#ffffff"), Color.Parse("#fff1cf"), Color.Parse("#ffd98a")));
        return angel;

        static T Item<T>(string id) where T : EquipmentAttribute, new()
        {
            T slot = new();
            slot.SetValue(id);
            return slot;
        }
    }

    /// <summary>Builds the player's fighter for the menu, with the player's equipment and the detailed models.</summary>
    /// <param name="id">Id under which the figure is registered for its rotator.</param>
    public async Task<CharacterPreviewView> BuildPreview(string id = "PreviewPlayerTransform")
    {
        CharacterPreviewView view = new();
        var figure = await BuildFigure("Preview", view, isArmed: false);
        figure.Components.Add(new ArmorAttributeHandler());
        figure.Components.Add(new PreviewWeaponAttributeHandler());
        figure.Components.Add(new PlayerEquipmentsController());
        figure.Components.Add(new PreviewWeaponController());
        figure.Components.Add(new DataProvider<Transform> { Id = id, Value = figure.Transform });
        return view;
    }

    /// <summary>Builds a fighter that is controlled by the computer.</summary>
    private async Task<SceneObject> BuildOpponent(string name, Enemy enemy)
    {
        var fighter = await Build(name, enemy);
        fighter.Require<CharacterRenderingComponents>().IsRival = true;
        var (rotator, axe, bow, spear) = AddAim(fighter);
        fighter.Components.Add(new EnemyController
        {
            Rotator = rotator,
            AxeShootPoint = axe,
            BowShootPoint = bow,
            SpearShootPoint = spear,
            MinAimingDuration = 0.5f,
            MaxAimingDuration = 1.6f, // seconds: looks like thinking, but does not bore
        });
        fighter.Components.Add(new EnemyArmorAttributeHandler());
        fighter.Components.Add(new EnemyWeaponAttributeHandler());
        return fighter;
    }

    private async Task<SceneObject> Build(string name, Character character)
    {
        var fighter = await BuildFigure(name, character, isArmed: true);
        fighter.Layer = layers[LayerNames.Ragdoll];
        foreach (var part in new Component[]
        {
            new Ragdoll(),
            new RagdollController // brisk: the other fighter is waiting
            {
                MinFallDuration = 0.6f, FallGroundCheckFrequency = 0.1f, DelayBeforeStandUp = 0.05f, RagdollToAnimationTransitionDuration = 0.3f,
            },
            new RagdollEnableController(),
            new CharacterTransformResetor(),
            new TurnAttributeHandler(),
            new HealthAttributeHandler(),
            new DeathEffectAttributeHandler(),
            new CriticalDamageHandler(),
            new BowHandler(),
            new Walker { Enabled = false },
            new HitEffects(),
            new HitHaptics(),
            new FighterAudioPlayer(),
            new FootstepAudioPlayer { GroundMask = layers.Mask(LayerNames.Ground, LayerNames.PhysicObstacle, LayerNames.AliveStaticObstacle) },
        }) fighter.Components.Add(part);
        fighter.Children.Add(new("Spectate point") { Components = { new SpectatePoint() } });
        return fighter;
    }

    /// <summary>Builds an animated body with an outfit.</summary>
    /// <param name="isArmed">The fighter can draw and shoot; without it the figure is for close views.</param>
    private async Task<SceneObject> BuildFigure(string name, Character character, bool isArmed)
    {
        rig ??= (await assets.Load<Model>("models/clips.glb")).Value;
        moves ??= FighterMoves.Build(rig.Clips);
        character.AddAttribute<CharacteristicsTag>(new HealthAttribute());
        character.AddAttribute<DynamicsTag, WeaponObjectAttribute>();
        character.AddAttribute<DynamicsTag, ProjectileAttribute>();
        character.AddAttribute<EquipmentsTag, WeaponAttribute>();
        character.AddAttribute<EquipmentsTag, ArmorAttribute>();
        character.AddAttribute<EquipmentsTag, HelmetAttribute>();
        character.AddAttribute<EquipmentsTag, WeaponUpgradeLevelAttribute>();
        character.AddAttribute<EquipmentsTag, ArmorUpgradeLevelAttribute>();
        character.AddAttribute<EquipmentsTag, HelmetUpgradeLevelAttribute>();
        FigureRenderer renderer = new() { HasOutline = true };
        return new(name)
        {
            Components =
            {
                new CharacterComponents(),
                new Figure { Skeleton = rig.Skeleton },
                renderer,
                new Fresnel { Renderers = [renderer] },
                new Animator { Machine = isArmed ? moves : new(moves.Layers[0], moves.Layers[^1]) },
                new AnimationsController(),
                character,
                new CharacterRenderingComponents { Renderer = renderer, IsDetailed = !isArmed && stage.Quality.HasDetailedFigures },
                new HelmetAttributeHandler(),
            },
        };
    }

    /// <summary>Adds the aim's pivot at the shoulders, the shoot points below it, and the constraint of the upper body.</summary>
    private static (SceneObject Rotator, SceneObject Axe, SceneObject Bow, SceneObject Spear) AddAim(SceneObject fighter)
    {
        var (axe, bow, spear) = (Point("Axe", new(0, 0.08f, 0.7f)), Point("Bow", new(0.21f, 0, 0.79f)), Point("Spear", new(0, 0.1f, 1.2f)));
        SceneObject ahead = new("Ahead") { Transform = { Position = new(0, 0, 50) } };
        SceneObject rotator = new("Rotator") { Transform = { Position = new(0, ShoulderHeight, 0) }, Children = { axe, bow, spear, ahead } };
        fighter.Children.Add(rotator);
        fighter.Children.Add(new(FighterMoves.AimObject)
        {
            Components = { new AimConstraint { Chain = [HumanBone.Spine, HumanBone.Chest, HumanBone.UpperChest], Target = ahead, Weight = 0 } },
        });
        return (rotator, axe, bow, spear);

        static SceneObject Point(string weapon, Vector3 at) => new($"{weapon} shoot point") { Transform = { Position = at } };
    }
}
