using Farshot.Engine;
using Farshot.Engine.Graphics;

namespace Farshot.Game.Combat.Skills;

/// <summary>Stars that circle over a stunned fighter's head.</summary>
public sealed class SimpleStunVfxEffect : Component
{
    private const float RoundSeconds = 1.4f;

    [Inject] private readonly FrameTime time = null!;

    /// <summary>What turns and shines; off while nobody is stunned.</summary>
    public required SceneObject Ring { get; set; }

    public static SceneObject Build()
    {
        SceneObject ring = new("Stars") { Active = false };
        for (var i = 0; i < 5; i++)
        {
            var (sine, cosine) = MathF.SinCos(i * MathF.Tau / 5);
            ring.Children.Add(new("Star")
            {
                Transform = { Position = new(sine * 0.34f, 0, cosine * 0.34f) },
                Components =
                {
                    new ParticleSystem
                    {
                        Sprite = Sprite.Star, Loops = true, Rate = 14, Lifetime = (0.25f, 0.4f), Speed = (0, 0.1f), Size = (0.1f, 0.17f), Spin = (-200, 200),
                        Colors = new(Color.Parse("#ffe36b"), Color.Parse("#fff4c2")), ColorOverLife = new(Color.White, Color.White.WithAlpha(0)), Glow = 2,
                    },
                },
            });
        }
        return new("Stun") { Components = { new SimpleStunVfxEffect { Ring = ring } }, Children = { ring } };
    }

    public void PlayEffect() => Ring.Active = true;
    public void StopEffect() => Ring.Active = false;

    protected override void OnUpdate()
    {
        if (Ring.Active) Ring.Transform.Rotation *= Turn.ByAngles(0, 360 * time.Delta / RoundSeconds);
    }
}
