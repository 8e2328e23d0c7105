using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Graphics;
using Farshot.Engine.Models;

namespace Farshot.Game.Features.Tourneys.Stadium;

/// <summary>
/// Visual variant of the stadium for a time of day or a season: light, sky, weather and ground cover. For the night see <see
/// cref="FloodlitStadium"/>.
/// </summary>
public sealed record StadiumLook
{
    private static readonly Vector4 FreshSnow = new(0.82f, 0.9f, 1, 1);

    public static readonly StadiumLook Day = new()
    {
        Light = new()
        {
            Direction = new(-0.44f, 0.76f, -0.48f),
            Sun = new(2.5f, 2.2f, 1.8f),
            Above = new(0.34f, 0.48f, 0.78f),
            Below = new(0.42f, 0.38f, 0.3f),
            Rim = new(1.4f, 1.3f, 1.1f),
            RimPower = 1.5f,
            Fill = new(0.17f, 0.17f, 0.19f),
            Toon = 0.5f,
        },
        Sky = new()
        {
            Zenith = new(0.03f, 0.18f, 0.6f),
            Middle = new(0.14f, 0.43f, 0.94f),
            Horizon = new(0.66f, 0.88f, 1.02f),
            Glow = new(0.3f, 0.26f, 0.16f),
            Below = new(0.5f, 0.62f, 0.7f),
            Clouds = 1,
            CloudSeed = 3,
        },
        Fog = new() { Density = 0.0024f, Start = 35, Height = -50, Falloff = 0.05f },
        Picture = new() { Exposure = 0.6f, Bloom = 0.08f, Saturation = 1.1f, Vignette = 0.3f, Shafts = 0 },
    };

    public static readonly StadiumLook Snow = new()
    {
        Light = new()
        {
            Direction = new(-0.62f, 0.42f, -0.5f),
            Sun = new(2.1f, 1.6f, 1.3f),
            Above = new(0.56f, 0.7f, 1.08f),
            Below = new(0.36f, 0.4f, 0.62f),
            Rim = new(2, 1.6f, 1.4f),
            RimPower = 1.8f,
            Fill = new(0.2f, 0.2f, 0.26f),
            Toon = 0.45f,
        },
        Sky = new()
        {
            Zenith = new(0.06f, 0.17f, 0.48f),
            Middle = new(0.28f, 0.46f, 0.84f),
            Horizon = new(1.4f, 1.02f, 0.95f),
            Glow = new(0.7f, 0.4f, 0.25f),
            Below = new(0.6f, 0.68f, 0.86f),
            Clouds = 1,
            CloudSeed = 23,
        },
        Fog = new() { Density = 0.0052f, Start = 26, Height = -50, Falloff = 0.05f },
        Picture = new() { Exposure = 0.58f, Bloom = 0.14f, Saturation = 1.06f, Vignette = 0.42f, Shafts = 0 },
        Air = WeatherKind.Snow,
    };

    public required Light Light { get; init; }
    public required Sky Sky { get; init; }
    public required Fog Fog { get; init; }
    public required Finish Picture { get; init; }

    /// <summary>Weather particles; null keeps the arena's confetti.</summary>
    public WeatherKind? Air { get; init; }

    /// <summary>Changes an arena that is built but not opened yet.</summary>
    public void Apply(SceneObject arena)
    {
        var surroundings = arena.Require<Surroundings>();
        surroundings.Light = Light;
        surroundings.Sky = Sky;
        surroundings.Fog = Fog;
        surroundings.Picture = Picture;
        if (Air is { } air && arena.GetInTree<Weather>() is { } weather) (weather.Kind, weather.Colors, weather.Amount) = (air, [Color.White], 1.5f);
        if (Air is not WeatherKind.Snow) return;
        foreach (var land in arena.GetAllInTree<MeshRenderer>().Where(static mesh => mesh.Object.Name == "Land")) land.Meshes = [.. land.Meshes.Select(Cover)];
    }

    /// <summary>Covers upward faces with snow, except brightly coloured ones: carpets and markings stay clear.</summary>
    public static MeshData Cover(MeshData mesh) => new(mesh.Name, [.. mesh.Vertices.Select(Cover)], mesh.Indices);

    private static Vertex Cover(Vertex point)
    {
        var colour = point.Colour;
        var brightness = MathF.Max(colour.X, MathF.Max(colour.Y, colour.Z));
        if (brightness - MathF.Min(colour.X, MathF.Min(colour.Y, colour.Z)) > 0.62f * brightness) return point;
        var snow = FreshSnow * MathF.Min(1, 0.6f + 0.6f * brightness); // the stones below stay slightly visible
        point.Colour = Vector4.Lerp(colour, snow with { W = colour.W }, Math.Clamp((point.Normal.Y - 0.6f) * 4, 0, 0.92f));
        return point;
    }
}
