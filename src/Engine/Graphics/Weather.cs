using System.Numerics;

namespace Farshot.Engine.Graphics;

/// <summary>Weather particles, such as snow or leaves, that surround the camera.</summary>
public sealed class Weather : Effect
{
    private static readonly Drift[] Drifts = // in the order of the enum
    [
        new(Sprite.Leaf, 60, 12, (0.05f, 0.10f), new(-0.7f, -0.55f, -0.3f), 0.9f, 70),
        new(Sprite.Petal, 90, 12, (0.04f, 0.08f), new(-0.6f, -0.4f, -0.2f), 0.8f, 50),
        new(Sprite.Snowflake, 420, 14, (0.025f, 0.06f), new(-0.4f, -0.9f, -0.2f), 0.35f, 20),
        new(Sprite.Glow, 160, 10, (0.015f, 0.04f), new(-0.25f, 0.02f, -0.1f), 0.3f, 0),
        new(Sprite.Glow, 110, 12, (0.015f, 0.035f), new(-0.5f, 0.10f, -0.2f), 0.4f, 0),
        new(Sprite.Glow, 120, 12, (0.02f, 0.045f), new(-0.2f, 0.6f, -0.1f), 0.6f, 0),
    ];

    public WeatherKind Kind { get; set; }
    public IReadOnlyList<Color> Colors { get; set; } = [Color.White];

    /// <summary>Density of the particles; 1 is normal.</summary>
    public float Amount { get; set; } = 1;

    /// <summary>Distance from the camera up to which there are no particles, in metres.</summary>
    public float ClearDistance { get; set; } = 2.5f;

    /// <summary>Always 0, so that it is drawn on top of all other effects.</summary>
    public override float DistanceFrom(Vector3 eye) => 0;

    /// <summary>Computes each particle's position from the time, in a box that repeats in space, so there is no state to update.</summary>
    public override void Draw(QuadBatch quads, in View view)
    {
        if (Stage.IsInStudio(view.Eye)) return;
        var drift = Drifts[(int)Kind];
        var time = Stage.Seconds;
        var middle = view.Eye + view.Forward * (drift.Reach * 0.45f);
        for (var i = 0; i < drift.Count * Amount; i++)
        {
            Vector3 own = new(Part(i * 0.7548777f), Part(i * 0.5698403f), Part(i * 0.4301597f + i * i * 0.000317f));
            var (swingX, swingZ) = MathF.SinCos(time * (0.6f + own.X) + i);
            var at = own * drift.Reach + drift.Wind * (time * (0.7f + 0.6f * own.Y)) + new Vector3(swingX, 0.3f * swingZ, swingZ) * (drift.Swing * 0.5f);
            var offset = Wrap((at - middle) / drift.Reach);
            var edge = MathF.Max(MathF.Abs(offset.X), MathF.Max(MathF.Abs(offset.Y), MathF.Abs(offset.Z))) * 2;
            at = middle + offset * drift.Reach;
            var near = Vector3.Dot(at - view.Eye, view.Forward);
            var alpha = Math.Clamp((1 - edge) * 5, 0, 1) * Math.Clamp(near - ClearDistance, 0, 1);
            if (alpha <= 0) continue;

            var color = Colors[i % Colors.Count];
            var size = drift.Size.Least + (drift.Size.Most - drift.Size.Least) * own.Z;
            var (sin, cos) = MathF.SinCos((time * drift.Spin * (own.X - 0.3f) + i * 57) * MathF.PI / 180);
            var turned = drift.Spin > 0 ? 0.55f + 0.45f * MathF.Sin(time * (1 + own.Y) + i) : 1;
            quads.Add(at, (view.Right * cos + view.Up * sin) * size, (view.Up * cos - view.Right * sin) * (size * turned), color.WithAlpha(color.A * alpha),
                drift.Sprite, Glow);
        }
    }

    private static float Part(float value) => value - MathF.Floor(value);

    /// <summary>Wraps each component into the range from -0.5 to 0.5.</summary>
    private static Vector3 Wrap(Vector3 v) => new(Part(v.X + 0.5f) - 0.5f, Part(v.Y + 0.5f) - 0.5f, Part(v.Z + 0.5f) - 0.5f);

    /// <summary>Sizes in metres, wind in metres per second, spin in degrees per second.</summary>
    private sealed record Drift(Sprite Sprite, int Count, float Reach, (float Least, float Most) Size, Vector3 Wind, float Swing, float Spin);
}

public enum WeatherKind { Leaves, Petals, Snow, Dust, Spray, Embers }
