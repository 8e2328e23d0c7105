using System.Numerics;

namespace Farshot.Engine.Tweens;

/// <summary>Random shake around a position; starts and ends there.</summary>
internal sealed class RandomShake
{
    private readonly Vector3[] turns;

    public RandomShake(Vector3 strength, float seconds, int vibrato, float randomness, bool fadeOut)
    {
        var random = Tweens.Here.Random;
        turns = new Vector3[Math.Max(2, (int)(vibrato * seconds)) + 1];
        var axes = strength == default ? Vector3.One : new(MathF.Sign(strength.X), MathF.Sign(strength.Y), MathF.Sign(strength.Z)); // no turn is wasted on another axis
        var direction = Direction();
        for (var i = 1; i < turns.Length - 1; i++)
        {
            direction = Vector3.Normalize(-direction + Direction() * MathF.Min(randomness / 90, 2) * 0.7f);
            turns[i] = strength * direction * (fadeOut ? 1 - (float)i / turns.Length : 1);
        }

        Vector3 Direction() => Vector3.Normalize(axes * new Vector3(random.Range(-1f, 1f), random.Range(-1f, 1f), random.Range(-1f, 1f) + 1e-4f));
    }

    public Vector3 At(float share)
    {
        var place = (share - MathF.Floor(share)) * (turns.Length - 1);
        var turn = (int)place;
        return Vector3.Lerp(turns[turn], turns[turn + 1], Ease.InOutSine.At(place - turn));
    }
}
