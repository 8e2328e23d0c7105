using Farshot.Engine;

namespace Farshot.Game.Combat.Cameras;

/// <summary>Trigger volume in front of a fighter: when a projectile enters it, the cameras turn to the fighter.</summary>
public sealed class CameraTrigger : Component
{
    public const string BeforeEnemy = "Enemy Trigger";
    public const string BeforePlayer = "Player Trigger";

    public required string Name { get; set; }
}
