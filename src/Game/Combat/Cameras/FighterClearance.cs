using System.Numerics;
using Farshot.Engine.Cameras;
using Farshot.Game.Combat.Characters;

namespace Farshot.Game.Combat.Cameras;

/// <summary>Camera limit that steers the camera around fighters, so that it never passes through one.</summary>
public sealed class FighterClearance : CameraLimit
{
    private const float Radius = 2.4f; // metres
    private const float Above = 2.6f; // metres above the feet: from there the camera looks down on the fighter
    private const float Below = -1;

    public required Character[] Fighters { get; set; }

    public override Vector3 Allow(Vector3 place)
    {
        foreach (var fighter in Fighters)
        {
            if (fighter.IsDestroyed) continue;
            var away = place - fighter.Transform.WorldPosition;
            var height = away.Y;
            away.Y = 0;
            var distance = away.Length();
            if (distance is >= Radius or < 0.01f || height is <= Below or >= Above) continue;
            var share = MathF.Min(1, MathF.Min(height - Below, Above - height)); // smooth transition above the head and below the feet
            place += away / distance * (Radius - distance) * share;
        }
        return place;
    }
}
