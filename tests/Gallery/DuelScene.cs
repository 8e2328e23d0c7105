using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Cameras;
using Farshot.Engine.Canvas;
using Farshot.Engine.Graphics;
using Farshot.Game.Core.Arenas;

namespace Farshot.Gallery;

/// <summary>An arena with its two fighters, as it looks when a duel begins.</summary>
internal static class DuelScene
{
    public static SceneObject Build(string arena, ArenaSetup? setup = null)
    {
        var scene = BuildPlace(arena, setup);
        var place = scene.Require<Arena>();
        scene.Children.Add(Put(Cast.Fighter("robin", "bow_hold", false, "RegularUniformUncommon", "TraditionalEnglishBowUncommon"), place.PlayerStart));
        scene.Children.Add(Put(Cast.Fighter("mara", "bow_idle", false, "SportsUniformRare", "RamhornBowRare"), place.EnemyStart));
        AddShot(scene, place.PlayerStart.At, place.EnemyStart.At);
        return scene;
    }

    /// <summary>The arena without fighters, seen from the position of the player's camera.</summary>
    public static SceneObject BuildPlace(string arena, ArenaSetup? setup = null)
    {
        using HeadlessGame loading = new();
        SceneObject? scene = null;
        loading.Play(async () => scene = await new ArenaLoader(loading.Host.Assets, loading.Host.Physics, loading.Host.Layers).Build(arena, setup));
        var place = scene!.Require<Arena>();
        var (player, enemy) = (place.PlayerStart.At, place.EnemyStart.At);
        SceneObject camera = new("Camera") { Components = { new Camera { FieldOfView = 46 }, new Widening() } };
        camera.Transform.Position = player + new Vector3(0.65f, 2.25f, -5.4f);
        camera.Transform.Rotation = Turn.Towards(Vector3.Lerp(player, enemy, 0.36f) + new Vector3(1.1f, 1, 0) - camera.Transform.Position);
        scene.Children.Add(camera);
        return scene;
    }

    private static void AddShot(SceneObject scene, Vector3 player, Vector3 enemy)
    {
        var from = player + new Vector3(0.35f, 1.4f, 0.7f);
        Vector3[] arc = [.. Enumerable.Range(0, 40)
            .Select(i => from + new Vector3(0, 6.2f, 21) * (i * 0.034f) - new Vector3(0, 4.95f, 0) * (i * i * 0.034f * 0.034f))];
        Line line = new()
        {
            Width = Curve.Straight((0, 0.07f), (1, 0.05f)),
            Colors = new(Color.Parse("#fff6da"), Color.Parse("#ffe9a0").WithAlpha(0.6f)),
            DashLength = 0.45f,
            DashShare = 0.55f,
            Glow = 1.1f,
            Points = arc,
        };
        scene.Children.Add(new("Line") { Components = { line } });
        scene.Children.Add(Ring(player, Color.Parse("#ffd973"), 1.3f));
        scene.Children.Add(Ring(enemy, Color.Parse("#ff5a3c"), 1.7f));
        SceneObject burst = new("Burst")
        {
            Components =
            {
                new ParticleSystem
                {
                    Sprite = Sprite.Spark, Bursts = [new(90)], Shape = EmitterShape.Dome(0.1f), Speed = (2, 9), Lifetime = (0.5f, 0.95f), Size = (0.03f, 0.05f),
                    Drag = 2, Gravity = 9,
                    Stretch = 0.07f, Colors = new(Color.Parse("#ffb347"), Color.Parse("#ffe08a")), ColorOverLife = new(Color.White, Color.White.WithAlpha(0)),
                    Glow = 6,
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
                            Sprite = Sprite.Puff, Bursts = [new(22)], Shape = EmitterShape.Ball(0.3f), Speed = (0.8f, 1.6f), Lifetime = (0.9f, 1.6f),
                            Size = (0.5f, 0.8f), Drag = 2.2f, Spin = (-40, 40), Angle = (0, 360),
                            SizeOverLife = Curve.Straight((0, 0.5f), (1, 1.6f)), Colors = Color.Parse("#d8b79a").WithAlpha(0.7f),
                            ColorOverLife = new(Color.White, Color.White.WithAlpha(0)),
                        },
                    },
                },
                new("Flash")
                {
                    Components = { new ParticleSystem
                    {
                        Sprite = Sprite.Glow,
                        Bursts = [new(1)],
                        Speed = (0, 0),
                        Lifetime = (0.4f, 0.4f),
                        Size = (3, 3),
                        Colors = Color.Parse("#ffc36b"),
                        ColorOverLife = new(Color.White, Color.White.WithAlpha(0)),
                        Glow = 4,
                    } },
                },
            },
        };
        burst.Transform.Position = enemy + new Vector3(0.4f, 1.1f, -0.5f);
        scene.Children.Add(burst);
    }

    private static SceneObject Ring(Vector3 at, Color color, float size)
    {
        SceneObject ring = new("Ring") { Components = { new Decal { Color = color, Size = size, Glow = 1.3f } } };
        ring.Transform.Position = at;
        return ring;
    }

    private static SceneObject Put(SceneObject fighter, ArenaData.Stand start)
    {
        fighter.Transform.Position = start.At;
        fighter.Transform.Rotation = Turn.ByAngles(0, start.Yaw);
        return fighter;
    }

    /// <summary>Keeps both fighters in the picture of a narrow window, like the cameras of a duel.</summary>
    private sealed class Widening : Component
    {
        protected override void OnStart()
        {
            var camera = Object.Require<Camera>();
            var (size, half) = (camera.PictureSize, camera.HalfSize.Y);
            camera.FieldOfView = MathF.Atan(half * MathF.Max(1, Canvas.Width / Canvas.Height * size.Y / size.X)) * 360 / MathF.PI;
        }
    }
}
