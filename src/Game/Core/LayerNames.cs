namespace Farshot.Game.Core;

/// <summary>Names of the physics layers of a duel.</summary>
public static class LayerNames
{
    public const string Water = "Water";
    public const string Ground = "Ground";
    public const string Sky = "Sky";
    public const string Ragdoll = "Ragdoll";
    public const string Projectile = "Projectile";
    public const string PhysicObstacle = "PhysicObstacle";
    public const string AliveStaticObstacle = "AliveStaticObstacle";

    /// <summary>Layers on which the player's aim marker may lie.</summary>
    public static readonly string[] AimMarkerCollisionLayers = [Water, Ground, Sky, PhysicObstacle, AliveStaticObstacle];

    /// <summary>Layers that end the line of the last shot.</summary>
    public static readonly string[] LastShotCollisionLayers = [Water, Ragdoll, Ground, PhysicObstacle, Sky, AliveStaticObstacle];
}
