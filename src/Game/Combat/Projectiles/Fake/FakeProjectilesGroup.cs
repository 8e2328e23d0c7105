using Farshot.Engine;
using Farshot.Game.Core;

namespace Farshot.Game.Combat.Projectiles.Fake;

/// <summary>How projectiles of one weapon stick in a body.</summary>
public sealed class FakeProjectilesGroup : Component
{
    public EquipmentSlotType Weapon { get; set; }

    /// <summary>Tilted by chance, as an axe sticks.</summary>
    public bool RandomXRotation { get; set; }
}
