using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Animation;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Combat.Projectiles.Fake;
using Farshot.Game.Core;

namespace Farshot.Game.Features.Tourneys.Rounds;

/// <summary>Attachment points on a body for projectiles of earlier rounds.</summary>
public static class WoundAnchors
{
    public static void AddTo(Character fighter)
    {
        var body = fighter.Object;
        body.Components.Add(new FakeProjectilesManager
        {
            ContainerBlueprints =
            [
                (HumanBone.Chest, Places((new(0.07f, 0.06f, 0.15f), 160), (new(-0.06f, -0.02f, 0.15f), 200), (new(0.02f, 0.08f, -0.15f), 10))),
                (HumanBone.Hips, Places((new(-0.08f, 0.02f, 0.14f), 190), (new(0.1f, 0, -0.14f), -20))),
                (HumanBone.LeftUpperLeg, Places((new(0, -0.12f, 0.08f), 170))),
                (HumanBone.RightUpperArm, Places((new(0.05f, -0.08f, 0), 250))),
            ],
        });
        body.Components.Add(new FakeProjectilesGroup { Weapon = EquipmentSlotType.Bow });
        body.Components.Add(new FakeProjectilesGroup { Weapon = EquipmentSlotType.Spear });
        body.Components.Add(new FakeProjectilesGroup { Weapon = EquipmentSlotType.Axe, RandomXRotation = true });
    }

    /// <summary>Each points into the body.</summary>
    private static SceneObject Places(params ReadOnlySpan<(Vector3 At, float Yaw)> places)
    {
        SceneObject container = new("Old wounds");
        foreach (var (at, yaw) in places)
            container.Children.Add(new("Place")
            {
                Transform = { Position = at, Rotation = Turn.ByAngles(12, yaw) },
                Components = { new FakeProjectileSpawnPoint() },
            });
        return container;
    }
}
