using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Assets;
using Farshot.Engine.Cameras;
using Farshot.Engine.Graphics;
using Farshot.Engine.Models;
using Farshot.Engine.Tweens;
using Farshot.Game.Items;

namespace Farshot.Game.Menu.Rewards;

/// <summary>
/// Scene for presenting rewards: an archers' hall in the evening with its own light and camera. The object on the target in the
/// centre has rays behind it, whose colour hints at its value.
/// </summary>
public sealed class TreasureHall : Component
{
    /// <summary>Warm light while the contents are unknown.</summary>
    public static readonly Color Promise = Color.Parse("#ffb84a");

    private const int RayCount = 11;
    private const float RayLength = 5.5f;

    [Inject] private readonly FrameTime time = null!;

    private static readonly Vector3 FarBelowTheWorld = new(0, -1000, 0); // outside the weather effects of the other scene

    private readonly Vector3[] points = new Vector3[25]; // a ray of varying width needs segments, otherwise its triangles would be visible
    private Tween? moving;
    private Tween? jolt;
    private Gradient? light; // along the rays
    private float rayHeight;

    public required Camera Camera { get; set; }
    public required ParticleSystem Halo { get; set; }
    public required IReadOnlyList<Line> Rays { get; set; }

    /// <summary>Confetti around the fighter.</summary>
    public required ParticleSystem Confetti { get; set; }

    public Color Glow { get; set => (field, light) = (value, null); } = Promise;

    /// <summary>Brightness of the rays.</summary>
    public float RayBrightness { get; set => (field, light) = (value, null); } = 0.42f;

    /// <summary>Loads the models of the hall, and additional ones.</summary>
    public static async Task<Func<string, Model>> LoadModels(AssetClaims models, params IEnumerable<string> others)
    {
        Dictionary<string, Model> loaded = [];
        foreach (var path in others.Append("podium").Append("hall").Select(static name => $"models/chests/{name}.glb"))
        {
            var model = await models.Load<Model>(path);
            loaded[path] = model.IsPlaceholder ? throw new IOException($"There is no {path}.") : model.Value;
        }
        return path => loaded[path];
    }

    public static SceneObject Build(Func<string, Model> load, Wardrobe wardrobe)
    {
        var colors = wardrobe.PaletteOf("chest_podium");
        Line[] rays = [.. Enumerable.Range(0, RayCount)
            .Select(static _ => new Line { IsLocal = true, Glow = 1, Width = Curve.Straight((0, 0.02f), (1, 1.1f)) })];
        Camera camera = new() { Order = 10, Near = 0.2f, Far = 60 };
        ParticleSystem halo = new() { Bursts = [new(1)], Speed = (0, 0), Lifetime = (1e6f, 1e6f), Size = (3.6f, 3.6f), IsLocal = true, Glow = 0.4f };
        var confetti = BuildConfetti();
        SceneObject paper = new("Confetti") { Components = { confetti } };
        paper.Transform.Position = new(0, 4.2f, 1.1f);
        SceneObject hall = new("Treasure Hall")
        {
            Transform = { Position = FarBelowTheWorld },
            Components =
            {
                BuildSurroundings(),
                new TreasureHall { Camera = camera, Halo = halo, Rays = rays, Confetti = confetti },
            },
            Children = { Model("podium"), Model("hall"), new("Head") { Children = { new("Camera") { Components = { camera } } } },
                new("Halo") { Components = { halo } }, new("Motes") { Components = { BuildMotes() } }, paper },
        };
        foreach (var ray in rays) hall.Children.Add(new("Ray") { Components = { ray } });
        return hall;

        SceneObject Model(string name) =>
            new(name) { Components = { new MeshRenderer { Meshes = load($"models/chests/{name}.glb").Meshes, Palette = colors } } };
    }

    /// <summary>Moves the camera, and the rays to the point of interest.</summary>
    public void Look(Vector3 from, Vector3 to, float angle, float raysAt, float seconds)
    {
        moving?.Kill();
        var turn = Turn.Towards(to - from);
        var camera = Camera.Object.Parent!.Transform; // the parent moves; the camera itself is used for shaking
        if (seconds <= 0)
        {
            camera.Position = from;
            camera.Rotation = turn;
            Camera.FieldOfView = angle;
            rayHeight = raysAt;
            return;
        }
        moving = new Sequence()
            .Append(camera.MoveLocalTo(from, seconds).With(Ease.InOutCubic))
            .Join(Tween.To(camera, static c => c.Rotation, static (c, r) => c.Rotation = r, turn, seconds, Quaternion.Slerp).With(Ease.InOutCubic))
            .Join(Tween.To(Camera, static c => c.FieldOfView, static (c, a) => c.FieldOfView = a, angle, seconds).With(Ease.InOutCubic))
            .Join(Tween.To(this, static h => h.rayHeight, static (h, y) => h.rayHeight = y, raysAt, seconds).With(Ease.InOutCubic))
            .While(this);
    }

    /// <summary>Shakes the camera for an impact or a burst.</summary>
    /// <param name="strength">Amplitude in metres.</param>
    public void ShakeCamera(float strength)
    {
        jolt?.Kill(complete: true);
        jolt = Camera.Transform.PunchPosition(new(strength * 0.3f, -strength, 0), 0.35f, vibrato: 16).While(this);
    }

    protected override void OnUpdate()
    {
        var now = (float)(time.Scaled % 3600);
        Vector3 center = new(0, rayHeight, 1.5f);
        light ??= new(Glow.WithAlpha(RayBrightness), Glow.WithAlpha(0));
        for (var i = 0; i < Rays.Count; i++)
        {
            var (sin, cos) = MathF.SinCos(now * 0.12f + i * MathF.Tau / Rays.Count);
            var length = cos < 0 ? MathF.Min(RayLength, center.Y / -cos) : RayLength; // it fades above the floor, which would cut it off
            for (var joint = 0; joint < points.Length; joint++) points[joint] = center + new Vector3(sin, cos, 0) * (length * joint / (points.Length - 1));
            Rays[i].WidthScale = length / RayLength;
            Rays[i].Points = points;
            Rays[i].Colors = light;
        }
        Halo.Transform.Position = center with { Y = MathF.Max(center.Y, 1.3f) };
        foreach (ref var glow in Halo.Particles) glow.Color = Glow.WithAlpha(0.6f + RayBrightness * 0.5f + 0.06f * MathF.Sin(now * 2.4f));
    }

    private static Surroundings BuildSurroundings() => new()
    {
        Light = new()
        {
            Direction = new(-0.38f, 0.86f, -0.52f),
            Sun = new(2.5f, 1.95f, 1.5f),
            Above = new(0.46f, 0.36f, 0.82f),
            Below = new(0.62f, 0.30f, 0.40f),
            Rim = new(2.2f, 1.5f, 1.3f),
            Fill = new(0.14f, 0.11f, 0.16f),
        },
        Sky = new()
        {
            Zenith = new(0.015f, 0.006f, 0.08f),
            Middle = new(0.055f, 0.02f, 0.24f),
            Horizon = new(0.17f, 0.055f, 0.46f),
            Glow = new(0.1f, 0.05f, 0.1f),
            Below = new(0.04f, 0.014f, 0.17f),
            Clouds = 0,
        },
        Fog = new() { Density = 0.05f, Start = 7, Height = -0.55f, Falloff = 0.6f },
        Picture = new() { Exposure = 0.64f, Bloom = 0.17f, Vignette = 0.6f, Shafts = 0 },
        WindStrength = 0,
    };

    private static ParticleSystem BuildMotes() => new()
    {
        Sprite = Sprite.Glow,
        Loops = true,
        Rate = 9,
        Lifetime = (3, 5),
        Speed = (0.12f, 0.34f),
        Size = (0.03f, 0.08f),
        Shape = EmitterShape.Box(new(2.6f, 0.1f, 1.8f)),
        Colors = new(Color.Parse("#ffcf6b"), Color.Parse("#fff4cc")),
        ColorOverLife = new((0, Color.White.WithAlpha(0)), (0.3f, Color.White), (1, Color.White.WithAlpha(0))),
        Glow = 2,
    };

    private static ParticleSystem BuildConfetti() => new()
    {
        Sprite = Sprite.Confetti,
        PlaysAtOnce = false,
        Loops = true,
        Rate = 44,
        Lifetime = (6, 7),
        Speed = (-0.75f, -0.5f),
        Size = (0.07f, 0.11f),
        Shape = EmitterShape.Box(new(5, 0.4f, 2.2f)),
        Angle = (0, 360),
        Spin = (-200, 200),
        Flutters = true,
        Colors = new((0, Color.Parse("#ff5a4e")), (0.25f, Color.Parse("#ffc93a")), (0.5f, Color.Parse("#58c8ff")), (0.75f, Color.Parse("#7fdc4a")),
            (1, Color.Parse("#c58cff"))),
        Glow = 0.9f,
    };
}
