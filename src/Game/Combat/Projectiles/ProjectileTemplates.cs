using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Graphics;
using Farshot.Game.Combat.Skills;
using Farshot.Game.Core;

namespace Farshot.Game.Combat.Projectiles;

/// <summary>The three things that fly. Their own place is the point that strikes, so the mesh hangs behind it.</summary>
public static class ProjectileTemplates
{
    public static Projectile Build(EquipmentSlotType weapon, MeshRenderer mesh)
    {
        SceneObject body = new("Mesh") { Components = { mesh } };
        Trail trail = new() { IsEmitting = false, Seconds = 0.35f, Width = Curve.Straight((0, 0.07f), (1, 0)), Colors = new(Color.White.WithAlpha(0.7f), Color.White.WithAlpha(0)), Glow = 1 };
        SceneObject follow = new("Follow");
        ProjectileEffects effects = new() { Sounds = weapon.ToString().ToLowerInvariant(), Trail = trail };
        SkillsVFXController skills = new();
        Projectile projectile = weapon is EquipmentSlotType.Axe ? new RotatedProjectile() : new StraightProjectile();
        (projectile.MainRenderer, projectile.Effects, projectile.SkillsVFX, projectile.StabilizedChild) = (mesh, effects, skills, follow);
        body.Transform.Position = weapon switch
        {
            EquipmentSlotType.Bow => new(0, 0, -0.7f), // from the nock; the head sinks in
            EquipmentSlotType.Spear => new(0, 0, -0.68f),
            _ => Vector3.Zero,
        };
        _ = new SceneObject(weapon switch { EquipmentSlotType.Bow => "Arrow", EquipmentSlotType.Axe => "Flying axe", _ => "Flying spear" })
        {
            Components = { projectile, effects, skills },
            Children = { body, new("Trail") { Components = { trail } }, follow },
        };
        return projectile;
    }
}
