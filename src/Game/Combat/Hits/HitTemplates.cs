using Farshot.Engine;
using Farshot.Engine.Graphics;

namespace Farshot.Game.Combat.Hits;

/// <summary>Particle templates for hits on a fighter.</summary>
public static class HitTemplates
{
    private static Gradient Fades => new(Color.White, Color.White.WithAlpha(0));
    private static Gradient FadesLate => new((0, Color.White), (0.6f, Color.White), (1, Color.White.WithAlpha(0)));

    /// <summary>
    /// Effect of a normal hit: a flash, an expanding ring and sparks. The star and the splinters have solid colours, since light alone
    /// would be invisible against a bright beach.
    /// </summary>
    public static SceneObject Blow() => new("Blow")
    {
        Components =
        {
            new ParticleSystem
            {
                Sprite = Sprite.Spark, Duration = 0.1f, Bursts = [new(44)], Shape = EmitterShape.Ball(0.05f), Speed = (3, 11), Lifetime = (0.22f, 0.5f),
                Drag = 5,
                Size = (0.07f, 0.13f), Stretch = 0.07f, Glow = 1.4f, Colors = new(Color.Parse("#ff7a12"), Color.Parse("#ffd02e")), ColorOverLife = FadesLate,
            },
        },
        Children =
        {
            new("Splinters")
            {
                Components =
                {
                    new ParticleSystem
                    {
                        Sprite = Sprite.Spark, Duration = 0.1f, Bursts = [new(22)], Shape = EmitterShape.Ball(0.1f), Speed = (4, 9), Lifetime = (0.2f, 0.4f),
                        Drag = 5,
                        Size = (0.12f, 0.2f), Stretch = 0.08f, Colors = new(Color.Parse("#ff6a00"), Color.Parse("#ffc400")), ColorOverLife = FadesLate,
                    },
                },
            },
            Flash(Sprite.Star, 1.1f, 0.2f, "#ff8a00", Curve.Straight((0, 0.4f), (0.35f, 1), (1, 0)), glow: 0),
            Flash(Sprite.Glow, 1.5f, 0.18f, "#ff9a2e", Curve.Straight((0, 1), (1, 0.6f)), glow: 1.1f),
            Flash(Sprite.Ring, 1.7f, 0.24f, "#ffb638", Curve.Straight((0, 0.15f), (0.5f, 0.8f), (1, 1)), glow: 1.2f),
            Flash(Sprite.Glint, 1.7f, 0.14f, "#fff6dc", Curve.Straight((0, 0.5f), (0.3f, 1), (1, 0.3f)), glow: 2.5f),
        },
    };

    /// <summary>Additional effect of a critical hit: a second, wider ring and falling shards of light.</summary>
    public static SceneObject CriticalBurst() => new("Critical burst")
    {
        Components =
        {
            new ParticleSystem
            {
                Sprite = Sprite.Star, Duration = 0.1f, Bursts = [new(16)], Shape = EmitterShape.Ball(0.1f), Speed = (3, 6.5f), Lifetime = (0.45f, 0.8f),
                Drag = 3, Gravity = 5,
                Size = (0.1f, 0.22f), Angle = (0, 360), Spin = (-300, 300), Glow = 1.6f, Colors = new(Color.Parse("#ff5a3c"), Color.Parse("#ffc23c")),
                ColorOverLife = Fades,
            },
        },
        Children =
        {
            Flash(Sprite.Ring, 2.3f, 0.34f, "#ff6a3c", Curve.Straight((0, 0.1f), (0.5f, 0.8f), (1, 1)), glow: 1.6f),
            Flash(Sprite.Glint, 3, 0.22f, "#ffd88a", Curve.Straight((0, 0.4f), (0.3f, 1), (1, 0.2f)), glow: 2.5f),
        },
    };

    /// <summary>Electric sparks for one second.</summary>
    public static SceneObject Sparks() => new("Sparks")
    {
        Components =
        {
            new ParticleSystem
            {
                Sprite = Sprite.Bolt, Rate = 45, Shape = EmitterShape.Ball(0.55f), Speed = (0, 0.3f), Lifetime = (0.07f, 0.16f), Size = (0.25f, 0.55f),
                Angle = (0, 360),
                Glow = 5, Colors = new(Color.Parse("#7fd8ff"), Color.Parse("#e8fbff")), IsLocal = true,
            },
        },
        Children =
        {
            new("Flying")
            {
                Components =
                {
                    new ParticleSystem
                    {
                        Sprite = Sprite.Spark, Rate = 40, Shape = EmitterShape.Ball(0.25f), Speed = (1, 3.5f), Lifetime = (0.15f, 0.35f), Drag = 3, Gravity = 4,
                        Size = (0.02f, 0.045f), Stretch = 0.05f, Glow = 5, Colors = new(Color.Parse("#66c8ff"), Color.White), ColorOverLife = Fades,
                    },
                },
            },
        },
    };

    /// <summary>Soap bubbles that rise and burst.</summary>
    public static SceneObject Bubbles() => new("Bubbles")
    {
        Components =
        {
            new ParticleSystem
            {
                Sprite = Sprite.Bubble, Duration = 0.5f, Rate = 30, Bursts = [new(14)], Shape = EmitterShape.Ball(0.3f), Speed = (0.4f, 1.4f),
                Lifetime = (0.8f, 1.6f),
                Drag = 1.5f, Gravity = -0.6f, Size = (0.08f, 0.24f), SizeOverLife = Curve.Straight((0, 0.3f), (0.15f, 1), (0.93f, 1), (1, 1.3f)),
                Colors = new(Color.Parse("#bfe8ff"), Color.Parse("#ffd9f2")),
                ColorOverLife = new((0, Color.White), (0.93f, Color.White), (1, Color.White.WithAlpha(0))),
            },
        },
    };

    private static SceneObject Flash(Sprite sprite, float size, float seconds, string color, Curve growth, float glow) => new($"{sprite}")
    {
        Components =
        {
            new ParticleSystem
            {
                Sprite = sprite, Duration = 0.1f, Bursts = [new(1)], Speed = (0, 0), Lifetime = (seconds, seconds), Size = (size, size), Angle = (0, 360),
                SizeOverLife = growth,
                Colors = Color.Parse(color), ColorOverLife = glow > 0 ? Fades : FadesLate, Glow = glow,
            },
        },
    };
}
