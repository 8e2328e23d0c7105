using Farshot.Engine;
using Farshot.Engine.Graphics;

namespace Farshot.Game.Combat.Projectiles;

/// <summary>Particle templates for impacts on the ground. Their up axis is the surface normal.</summary>
public static class ImpactTemplates
{
    /// <summary>Spawner for all impacts of a duel; one is enough for a scene.</summary>
    public static SceneObject BuildSpawner() => new("Impacts")
    {
        Components =
        {
            new ProjectileImpactVfxSpawner
            {
                WaterVfx = Splash(),
                SurfaceVfx = new Dictionary<string, SceneObject>
                {
                    ["grass"] = Burst("#7c9a4a", "#b4a06a", Sprite.Leaf, "#8a7a58"),
                    ["stone"] = Burst("#c9c2b6", "#8f8a84", Sprite.Shard, "#b9b2a8"),
                    ["wood"] = Burst("#b98a55", "#8a6238", Sprite.Shard, "#c8b090"),
                    ["sand"] = Burst("#e6cf9c", "#cfae74", Sprite.Puff, "#e2c999"),
                    ["snow"] = Burst("#ffffff", "#dbe8f5", Sprite.Puff, "#f2f7fc"),
                },
            },
        },
    };

    /// <summary>Dust and splinters of a breaking wooden object, in addition to its pieces.</summary>
    public static SceneObject Shatter()
    {
        var burst = Burst("#b98a55", "#8a6238", Sprite.Shard, "#c8b090");
        burst.Transform.Scale = new(2.2f);
        return burst;
    }

    /// <summary>Pieces that are thrown up and fall back, and a small cloud of dust.</summary>
    private static SceneObject Burst(string light, string dark, Sprite piece, string dust) => new("Burst")
    {
        Components =
        {
            new ParticleSystem
            {
                Sprite = piece, Bursts = [new(14)], Shape = EmitterShape.Dome(0.05f), Speed = (1.2f, 4), Lifetime = (0.35f, 0.8f), Gravity = 9,
                Size = (0.04f, 0.09f), Angle = (0, 360), Spin = (-400, 400), Colors = new(Color.Parse(light), Color.Parse(dark)),
                ColorOverLife = FadesLate,
            },
        },
        Children =
        {
            new("Dust")
            {
                Components =
                {
                    new ParticleSystem
                    {
                        Sprite = Sprite.Puff, Bursts = [new(9)], Shape = EmitterShape.Dome(0.12f), Speed = (0.4f, 1.1f), Lifetime = (0.6f, 1.1f), Drag = 2,
                        Size = (0.25f, 0.5f), Angle = (0, 360), Spin = (-40, 40), SizeOverLife = Curve.Straight((0, 0.5f), (1, 1.5f)),
                        Colors = Color.Parse(dust).WithAlpha(0.55f), ColorOverLife = Fades,
                    },
                },
            },
        },
    };

    private static SceneObject Splash() => new("Splash")
    {
        Components =
        {
            new ParticleSystem
            {
                Sprite = Sprite.Drop, Bursts = [new(40)], Shape = EmitterShape.Cone(24, 0.1f), Speed = (2.5f, 7.5f), Lifetime = (0.6f, 1.2f), Gravity = 9.8f,
                Size = (0.08f, 0.18f), Stretch = 0.03f, Colors = new(Color.White, Color.Parse("#bfe3f2")), ColorOverLife = FadesLate,
            },
        },
        Children =
        {
            new("Ring")
            {
                Transform = { Position = new(0, 0.3f, 0) }, // the surface would cut the puffs in half
                Components =
                {
                    new ParticleSystem
                    {
                        Sprite = Sprite.Puff, Bursts = [new(14), new(8, 0.08f)], Shape = EmitterShape.Disc(0.2f), Speed = (0.8f, 2.2f), Lifetime = (0.8f, 1.9f),
                        Size = (0.3f, 0.6f), Drag = 2.5f, SizeOverLife = Curve.Straight((0, 0.5f), (1, 1.3f)), Colors = Color.White.WithAlpha(0.5f),
                        ColorOverLife = Fades,
                    },
                },
            },
        },
    };

    private static Gradient Fades => new(Color.White, Color.White.WithAlpha(0));

    private static Gradient FadesLate => new((0, Color.White), (0.7f, Color.White), (1, Color.White.WithAlpha(0)));
}
