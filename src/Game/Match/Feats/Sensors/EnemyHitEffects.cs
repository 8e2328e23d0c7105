using Farshot.Engine;
using Farshot.Engine.Graphics;
using Farshot.Game.Core;
using Farshot.Game.Feedback.Haptics;

namespace Farshot.Game.Match.Feats.Sensors;

/// <summary>Effects and haptics for the player's hits on the opponent, stronger for rarer feats.</summary>
public sealed class EnemyHitEffects : Component
{
    private const float CoolEmissionRate = 12; // stars a second
    private const float GreatEmissionRate = 30;
    private const float EpicEmissionRate = 70;

    [Inject] private readonly VibrationManager vibrations = null!;

    public required ParticleSystem FeatFx { get; set; }

    public static SceneObject Build()
    {
        ParticleSystem stars = new()
        {
            Sprite = Sprite.Star,
            PlaysAtOnce = false,
            Duration = 0.35f,
            Shape = EmitterShape.Dome(0.25f),
            Speed = (2.5f, 5),
            Lifetime = (0.5f, 0.9f),
            Size = (0.09f, 0.2f),
            Angle = (0, 360),
            Spin = (-220, 220),
            Drag = 2.5f,
            Gravity = 4,
            Glow = 2.5f,
            Colors = new(Color.Parse("#ffd640"), Color.Parse("#fff6c8")),
            ColorOverLife = new(Color.White, Color.White.WithAlpha(0)),
        };
        return new("Feats") { Transform = { Position = new(0, 1, 0) }, Components = { stars, new EnemyHitEffects { FeatFx = stars } } };
    }

    public void PlayEffect(ActionEpicLevel epicLevel)
    {
        FeatFx.Rate = epicLevel switch
        {
            ActionEpicLevel.Epic => EpicEmissionRate,
            ActionEpicLevel.Great => GreatEmissionRate,
            _ => CoolEmissionRate,
        };
        FeatFx.Play();
        if (epicLevel is ActionEpicLevel.Great) vibrations.PlayOneShot(VibrationFeedbackStyle.Light);
        if (epicLevel is ActionEpicLevel.Epic) vibrations.PlayOneShot(VibrationFeedbackStyle.Medium);
    }
}
