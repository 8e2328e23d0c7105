using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Cameras;
using Farshot.Engine.Graphics;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Combat.Previews;
using Farshot.Game.Combat.Weapons;
using Farshot.Game.Core;
using Farshot.Game.Menu.Lobby.Scenery;
using Farshot.Game.UI.Tweening;

namespace Farshot.Game.Features.Store;

/// <summary>Builds the 3D scene of a costume preview: the player's fighter in the costume, with bow and spear floating beside.</summary>
public sealed class CostumeStage(FighterPreviews fighters, WeaponTemplates weapons)
{
    private const string Body = "robin";

    private static readonly Color Gold = Color.Parse("#ffd973");

    /// <summary>Includes a camera like the lobby's. The fighter looks along the +z of the result.</summary>
    public async Task<SceneObject> Build(Costume costume)
    {
        Camera camera = new();
        var fighter = await fighters.Build(Body, "axe_idle", costume.Weapon);
        fighter.Transform.Rotation = Turn.ByAngles(0, 12);
        return new("Costume")
        {
            Components = { new Dresser { Costume = costume } },
            Children =
            {
                fighter,
                await Hang(costume.Pieces[3].Item, new(0.84f, 1, -0.15f), Turn.ByAngles(0, 78, 0), -6),
                await Hang(costume.Pieces[4].Item, new(-0.86f, 1, -0.15f), Quaternion.Identity, 8),
                Glitter(),
                new("Camera") { Components = { camera, new UIResponsiveCamera { Camera = camera, IsBehindPages = false, BottomOffset = 650, Metre = 496, MostEnlarged = 1 } } },
            },
        };
    }

    private async Task<SceneObject> Hang(string item, Vector3 at, Quaternion rotation, float tilt)
    {
        var weapon = (await weapons.BuildWeapon(item)).Object;
        weapon.Transform.Rotation = rotation;
        return new("Holder")
        {
            Components = { UIAnimation.Swing(AnimationType.Position, at, at + 0.06f * Vector3.UnitY, 1.5f + at.X * 0.2f) },
            Transform = { Position = at, Rotation = Turn.ByAngles(0, 0, tilt) },
            Children = { weapon },
        };
    }

    /// <summary>Particles that rise round the fighter.</summary>
    private static SceneObject Glitter() => new("Glitter")
    {
        Components =
        {
            new ParticleSystem
            {
                Sprite = Sprite.Glint, Loops = true, Rate = 9, Shape = EmitterShape.Box(new(2.2f, 1.6f, 0.8f)), Speed = (0, 0.05f), Gravity = -0.12f,
                Lifetime = (1.2f, 2.4f), Size = (0.05f, 0.13f),
                SizeOverLife = Curve.Straight((0, 0), (0.5f, 1), (1, 0)), Colors = new(Gold, Color.White), Glow = 2.5f,
            },
        },
        Transform = { Position = new(0, 1, 0.2f) },
    };

    /// <summary>Applies what depends on the final place in the scene: the clothes, and sunlight from the front.</summary>
    private sealed class Dresser : Component
    {
        private static readonly Vector3 FromTheFront = new(0.55f, 0.75f, 0.75f);

        public required Costume Costume { get; set; }

        protected override void OnStart()
        {
            if (Object.GetInParents<Surroundings>() is { } place) place.Light = place.Light with { Direction = Transform.ToWorldDirection(FromTheFront) };
            var clothes = Object.GetInTree<CharacterRenderingComponents>()!;
            clothes.Wear(EquipmentSlotType.Uniform, Costume.Uniform);
            clothes.Wear(EquipmentSlotType.Glasses, Costume.Headwear);
        }
    }
}
