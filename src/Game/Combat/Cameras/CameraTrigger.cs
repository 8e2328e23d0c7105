using Farshot.Engine;

namespace Farshot.Game.Combat.Cameras;

/// <summary>Names a space in front of a fighter: when a projectile flies into it, the cameras turn to whom it may strike.</summary>
public sealed class CameraTrigger : Component
{
    public const string BeforeEnemy = "Enemy Trigger";
    public const string BeforePlayer = "Player Trigger";

    public required string Name { get; set; }
}
