using Farshot.Engine;
using Farshot.Game.Core;

namespace Farshot.Game.Combat.Projectiles.Fake;

/// <summary>Settings for the stuck projectiles of one weapon type.</summary>
public sealed class FakeProjectilesGroup : Component
{
    public EquipmentSlotType Weapon { get; set; }

    /// <summary>Random tilt, for instance for axes.</summary>
    public bool RandomXRotation { get; set; }
}
