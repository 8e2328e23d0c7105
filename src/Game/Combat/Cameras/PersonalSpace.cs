using System.Numerics;
using Farshot.Engine.Cameras;
using Farshot.Game.Combat.Characters;

namespace Farshot.Game.Combat.Cameras;

/// <summary>Leads the camera round fighters, never through one: nobody's back fills the picture.</summary>
public sealed class PersonalSpace : CameraLimit
{
    private const float Radius = 2.4f;
    private const float Above = 2.6f; // metres over his feet: from there one looks down on him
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
            var share = MathF.Min(1, MathF.Min(height - Below, Above - height)); // softly over him and past his feet
            place += away / distance * (Radius - distance) * share;
        }
        return place;
    }
}
