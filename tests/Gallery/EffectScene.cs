using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Cameras;
using Farshot.Engine.Graphics;

namespace Farshot.Gallery;

/// <summary>Close-ups of effects: decals on uneven ground, a trail, sparks, smoke, a marked fighter.</summary>
internal static class EffectScene
{
    public static SceneObject Build()
    {
        var scene = DuelScene.BuildPlace("training_ground");

        Add(Cast.Fighter("mara", "bow_idle", true, "SportsUniformRare"), new(-0.9f, 0, 1)).GetInTree<FigureRenderer>()!.EdgeGlow = Color.Parse("#7fd8ff") * 2;
        Add(Cast.Fighter("baako", "stunned", true, "RockUniform02"), new(0.9f, 0, 1.4f)).GetInTree<FigureRenderer>()!.Tint = Color.White.WithAlpha(0.45f);
        Add(new("Ring") { Components = { new Decal { Size = 1.5f, Color = Color.Parse("#ffd973"), Glow = 1.6f } } }, new(-0.9f, 0, 1));
        Add(new("Blot") { Components = { new Decal { Sprite = Sprite.Blot, Size = 1, Color = Color.Parse("#2a1c22").WithAlpha(0.8f) } } }, new(0.1f, 0, -0.4f));
        Add(new("Shade") { Components = { new Decal { Sprite = Sprite.Shade, Size = 1.2f, Color = Color.Black.WithAlpha(0.5f) } } }, new(0.9f, 0, 1.4f));
        Add(new("Arrow")
        {
            Components = { new Trail { Seconds = 0.5f, Colors = new(Color.Parse("#ffd08a"), Color.Parse("#ff7a2e").WithAlpha(0)), Glow = 2.5f },
                new Circling() },
        }, new(0, 2.3f, 1));
        Add(Flames, new(0.1f, 0.05f, -0.4f));
        Add(Smoke, new(0.1f, 0.5f, -0.4f));
        Add(Stars, new(0.9f, 2, 1.4f));
        Add(Confetti, new(-2, 0, 3));
        Add(Glints, new(-0.9f, 1.2f, 0.8f));

        var camera = scene.GetInTree<Camera>()!;
        camera.FieldOfView = 40;
        camera.Transform.Position = new(0, 1.9f, -4.4f);
        camera.Transform.Rotation = Turn.ByAngles(9, 0);
        return scene;

        SceneObject Add(SceneObject made, Vector3 at)
        {
            made.Transform.Position = at;
            if (made.GetInTree<FigureRenderer>() is not null) made.Transform.Rotation = Turn.ByAngles(0, 180);
            scene.Children.Add(made);
            return made;
        }
    }

    private static SceneObject Flames => Steady(new()
    {
        Sprite = Sprite.Flame,
        Rate = 30,
        Lifetime = (0.4f, 0.8f),
        Speed = (0.5f, 1),
        Size = (0.12f, 0.3f),
        Shape = EmitterShape.Cone(12, 0.1f),
        SizeOverLife = Curve.Straight((0, 0.6f), (0.3f, 1), (1, 0)),
        Colors = new(Color.Parse("#ff8a2a"), Color.Parse("#ffc84a")),
        Glow = 2.2f,
    });

    private static SceneObject Smoke => Steady(new()
    {
        Sprite = Sprite.Puff,
        Rate = 12,
        Lifetime = (1.2f, 1.8f),
        Speed = (0.5f, 0.8f),
        Size = (0.3f, 0.5f),
        Shape = EmitterShape.Cone(10, 0.05f),
        SizeOverLife = Curve.Straight((0, 0.5f), (1, 2)),
        ColorOverLife = Fading,
        Colors = Color.Parse("#8d8792").WithAlpha(0.6f),
        Angle = (0, 360),
    });

    private static SceneObject Stars => Steady(new()
    {
        Sprite = Sprite.Star,
        Rate = 5,
        Lifetime = (1, 1),
        Speed = (0, 0),
        Size = (0.12f, 0.16f),
        Shape = EmitterShape.Disc(0.35f),
        Spin = (90, 180),
        ColorOverLife = Fading,
        Colors = Color.Parse("#ffd84a"),
        Glow = 1.2f,
    });

    private static SceneObject Confetti => Steady(new()
    {
        Sprite = Sprite.Confetti,
        Rate = 40,
        Lifetime = (2, 3),
        Speed = (2.5f, 4),
        Size = (0.05f, 0.08f),
        Shape = EmitterShape.Cone(25),
        Gravity = 3,
        Drag = 0.6f,
        Spin = (-300, 300),
        Flutters = true,
        Colors = new((0, Color.Parse("#e8483f")), (0.4f, Color.Parse("#ffd04a")), (0.7f, Color.Parse("#4fb7d9")), (1, Color.Parse("#8dbd4c"))),
    });

    private static SceneObject Glints => Steady(new()
    {
        Sprite = Sprite.Glint,
        Rate = 6,
        Lifetime = (0.3f, 0.6f),
        Speed = (0, 0),
        Size = (0.2f, 0.5f),
        Shape = EmitterShape.Ball(0.6f),
        SizeOverLife = Curve.Straight((0, 0), (0.5f, 1), (1, 0)),
        Colors = Color.Parse("#fff2c0"),
        Glow = 2,
    });

    private static Gradient Fading => new(Color.White, Color.White.WithAlpha(0));

    private static SceneObject Steady(ParticleSystem particles)
    {
        particles.Loops = true;
        return new($"{particles.Sprite}") { Components = { particles } };
    }

    private sealed class Circling : Component
    {
        private float angle;

        protected override void OnUpdate()
        {
            var (sin, cos) = MathF.SinCos(angle += 0.1f);
            Transform.Position = new(cos * 1.5f, 2.3f + 0.2f * sin, 1 + sin);
        }
    }
}
