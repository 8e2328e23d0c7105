using Farshot.Engine;
using Farshot.Game.Combat.Projectiles;

namespace Farshot.Game.Combat.Cameras;

/// <summary>
/// Flies with a projectile and stays where the flight ended, whatever becomes of the projectile then: a camera that follows it
/// comes softly to rest.
/// </summary>
public sealed class FlightAnchor : Component
{
    /// <summary>The shot that it flies with; the last one, when nobody has let it go.</summary>
    [NotAuthored] public Projectile? Projectile { get; private set; }

    public void Follow(Projectile projectile)
    {
        Projectile = projectile;
        Copy();
    }

    /// <summary>Stays here.</summary>
    public void LetGo() => Projectile = null;

    protected override void OnLateUpdate()
    {
        if (Projectile.Live is { IsFly: true }) Copy();
    }

    private void Copy()
    {
        var point = Projectile!.CameraFollowPoint;
        (Transform.WorldPosition, Transform.WorldRotation) = (point.WorldPosition, point.WorldRotation);
    }
}
