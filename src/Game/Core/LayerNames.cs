namespace Farshot.Game.Core;

/// <summary>The layers of a duel, by which a shot knows what it struck.</summary>
public static class LayerNames
{
    public const string Water = "Water";
    public const string Ground = "Ground";
    public const string Sky = "Sky";
    public const string Ragdoll = "Ragdoll";
    public const string Projectile = "Projectile";
    public const string PhysicObstacle = "PhysicObstacle";
    public const string AliveStaticObstacle = "AliveStaticObstacle";

    /// <summary>Where the marker of the player's aim may lie.</summary>
    public static readonly string[] AimMarkerCollisionLayers = [Water, Ground, Sky, PhysicObstacle, AliveStaticObstacle];

    /// <summary>What ends the line of the last shot.</summary>
    public static readonly string[] LastShotCollisionLayers = [Water, Ragdoll, Ground, PhysicObstacle, Sky, AliveStaticObstacle];
}
