using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Graphics;

namespace Farshot.Game.Features.Tourneys;

/// <summary>Night version of the stadium: white floodlights, dark stands and camera flashes.</summary>
public static class FloodlitStadium
{
    private const float LampHeight = 13;

    private static readonly Light Light = new()
    {
        Direction = new(0.42f, 0.72f, 0.5f),
        Sun = new(0.86f, 0.78f, 0.72f),
        Above = new(0.07f, 0.08f, 0.34f),
        Below = new(0.12f, 0.07f, 0.26f),
        Rim = new(3.2f, 2.6f, 1.9f),
        RimPower = 1.2f,
        Fill = new(1.15f, 1.03f, 0.94f),
        Toon = 0.5f,
    };

    private static readonly Sky Sky = new()
    {
        Zenith = new(0.006f, 0.008f, 0.05f),
        Middle = new(0.02f, 0.02f, 0.14f),
        Horizon = new(0.035f, 0.022f, 0.15f),
        Glow = Vector3.Zero,
        Below = new(0.05f, 0.04f, 0.18f),
        Clouds = 0,
        CloudSeed = 53,
    };

    /// <summary>Changes an arena that is built but not opened yet.</summary>
    /// <param name="clear">Metres before the camera in full light; the stands behind fade into the dark.</param>
    /// <param name="spread">Factor for the distance between the masts, for a close camera.</param>
    public static void Switch(SceneObject arena, float clear = 10.5f, float spread = 1)
    {
        IReadOnlyList<Scatter.Copy> lamps = [];
        var surroundings = arena.Require<Surroundings>();
        (surroundings.Light, surroundings.Sky) = (Light, Sky);
        surroundings.Fog = new() { Density = 0.12f, Start = clear, Height = -50, Falloff = 0.05f };
        surroundings.Picture = new() { Exposure = 0.74f, Bloom = 0.22f, Saturation = 1.16f, Vignette = 0.6f, Shafts = 0 };
        foreach (var masts in arena.GetAllInTree<Scatter>().Where(static copies => copies.Object.Name is "lamps" or "floodlight"))
        {
            masts.Copies = [.. masts.Copies.Select(mast => mast with { At = mast.At with { X = mast.At.X * spread } })];
            if (masts.Object.Name == "lamps") (lamps, masts.Glow) = (masts.Copies, 9);
        }
        foreach (var mast in lamps) arena.Children.Add(Shine(mast));
        // A dark veil between the podium and the stands shades the stands but not the lamps above them.
        arena.Children.Add(new("Dark")
        {
            Components = { new Line
            {
                Points = [new(-30, 2.6f, -9.5f), new(0, 2.6f, -9.5f), new(30, 2.6f, -9.5f)],
                Width = 11,
                Colors = Color.Parse("#5a24c8").WithAlpha(0.42f),
            } },
        });
        foreach (var (x, y, z, wide, deep) in new (float, float, float, float, float)[] { (0, 5.2f, -14.5f, 30, 5), (-18.5f, 5, 18, 5, 46),
            (18.5f, 5, 18, 5, 46), (0, 7, 59, 30, 5) })
            arena.Children.Add(Flashes(new(x, y, z), new(wide, 3.6f, deep)));
    }

    private static SceneObject Shine(Scatter.Copy mast) => new("Floodlight")
    {
        Transform = { Position = mast.At + new Vector3(0, LampHeight * mast.Scale, 0) },
        Components = { new LightBeam { Target = new(-mast.At.X * 0.35f, 0, mast.At.Z * 0.2f), Strength = 0.3f } },
    };

    /// <summary>Particle effect of camera flashes in the stands.</summary>
    private static SceneObject Flashes(Vector3 middle, Vector3 size) => new("Flashes")
    {
        Transform = { Position = middle },
        Components =
        {
            new ParticleSystem
            {
                Sprite = Sprite.Glint, Loops = true, Rate = 22, Lifetime = (0.12f, 0.3f), Speed = (0, 0), Size = (0.7f, 1.5f), Shape = EmitterShape.Box(size),
                Glow = 5,
                SizeOverLife = Curve.Straight((0, 0.4f), (0.25f, 1), (1, 0.2f)), ColorOverLife = new(Color.White, Color.White.WithAlpha(0)),
            },
        },
    };
}
