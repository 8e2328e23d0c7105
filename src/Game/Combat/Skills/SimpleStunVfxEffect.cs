using Farshot.Engine;
using Farshot.Engine.Audio;
using Farshot.Engine.Graphics;

namespace Farshot.Game.Combat.Skills;

/// <summary>Stun effect: stars that circle above the fighter's head.</summary>
public sealed class SimpleStunVfxEffect : Component
{
    private const float RoundSeconds = 1.4f;

    [Inject] private readonly FrameTime time = null!;
    [Inject] private readonly Mixer mixer = null!;

    private Voice? twinkling;

    /// <summary>The rotating stars; inactive without a stun.</summary>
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
                        Sprite = Sprite.Star, IsLocal = true, Loops = true, Bursts = [new(1)], Lifetime = (1, 1), Speed = (0, 0), Size = (0.17f, 0.2f),
                        Colors = new(Color.Parse("#ffc928"), Color.Parse("#ffe36b")), Glow = 1.3f,
                    },
                },
            });
        }
        return new("Stun") { Components = { new SimpleStunVfxEffect { Ring = ring } }, Children = { ring } };
    }

    public void PlayEffect()
    {
        StopEffect();
        Ring.Active = true;
        twinkling = mixer.Play("stun_stars", Transform);
    }

    public void StopEffect()
    {
        Ring.Active = false;
        twinkling?.Stop();
    }

    protected override void OnDisable() => StopEffect();

    protected override void OnUpdate()
    {
        if (Ring.Active) Ring.Transform.Rotation *= Turn.ByAngles(0, 360 * time.Delta / RoundSeconds);
    }
}
