using System.Numerics;

namespace Farshot.Engine.Tweens;

/// <summary>Damped oscillation after a push.</summary>
internal sealed class PunchOscillation(Vector3 push, float seconds, int vibrato, float elasticity)
{
    private readonly int swings = Math.Max(2, (int)(vibrato * seconds));

    public Vector3 At(float share)
    {
        share -= MathF.Floor(share); // with rounds that add up, each is a push of its own
        var height = MathF.Sin(share * swings * MathF.PI) * (1 - share);
        return push * (height < 0 ? height * elasticity : height);
    }
}
