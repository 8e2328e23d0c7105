using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Graphics;
using Farshot.Game.Combat.Skills;
using Farshot.Game.Core;

namespace Farshot.Game.Combat.Projectiles;

/// <summary>Templates of the arrow, the axe and the spear. The origin is the tip, so the mesh is offset backwards.</summary>
public static class ProjectileTemplates
{
    public static Projectile Build(EquipmentSlotType weapon, MeshRenderer mesh)
    {
        SceneObject body = new("Mesh") { Components = { mesh } };
        body.Transform.Position = weapon switch
        {
            EquipmentSlotType.Bow => new(0, 0, -0.7f), // the mesh starts at the nock; the head sinks into the target
            EquipmentSlotType.Spear => new(0, 0, -0.68f),
            _ => new(0, 0, -0.1f), // the edge of the blade sinks in
        };
        Trail trail = new()
        {
            IsEmitting = false,
            Seconds = 0.35f,
            Width = Curve.Straight((0, 0.05f), (1, 0)),
            Colors = new(Color.Parse("#fff4d8").WithAlpha(0.55f), Color.Parse("#ffd9a0").WithAlpha(0)),
            Glow = 1,
        };
        SceneObject tail = new("Trail") { Components = { trail } };
        tail.Transform.Position = body.Transform.Position;
        SceneObject follow = new("Follow");
        ProjectileEffects effects = new() { Sounds = weapon.ToString().ToLowerInvariant(), Trail = trail };
        SkillsVFXController skills = new();
        Projectile projectile = weapon is EquipmentSlotType.Axe
            ? new RotatedProjectile { MinHitAngle = 5, MaxHitAngle = 50 } // the blade comes first, in a chopping movement
            : new StraightProjectile { RotationVector = Vector3.UnitZ }; // spins about its shaft
        projectile.MainRenderer = mesh;
        projectile.Effects = effects;
        projectile.SkillsVFX = skills;
        projectile.StabilizedChild = follow;
        _ = new SceneObject(NameOf(weapon)) { Components = { projectile, effects, skills }, Children = { body, tail, follow, StunShot() } };
        return projectile;
    }

    private static string NameOf(EquipmentSlotType weapon) => weapon switch
    {
        EquipmentSlotType.Bow => "Arrow",
        EquipmentSlotType.Axe => "Flying axe",
        _ => "Flying spear",
    };

    /// <summary>Stars and sparks around a stunning shot.</summary>
    private static SceneObject StunShot() => new(SkillsVFXController.StunShot)
    {
        Active = false,
        Components =
        {
            new SkillVFX { SkillId = SkillsVFXController.StunShot },
            new ParticleSystem
            {
                Sprite = Sprite.Star, Loops = true, Rate = 110, Lifetime = (0.2f, 0.5f), Speed = (0.2f, 0.9f), Size = (0.05f, 0.13f),
                Shape = EmitterShape.Ball(0.08f), Spin = (-300, 300), Angle = (0, 360), Glow = 2,
                Colors = new(Color.Parse("#ffe36b"), Color.Parse("#8fe3ff")), ColorOverLife = new(Color.White, Color.White.WithAlpha(0)),
            },
        },
    };
}
