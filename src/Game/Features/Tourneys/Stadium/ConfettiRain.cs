using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Graphics;
using Farshot.Game.UI.Kit;

namespace Farshot.Game.Features.Tourneys.Stadium;

/// <summary>Particle effects of the winners' ceremony: light behind the winner, two confetti cannons beside the podium, and falling confetti.</summary>
public static class ConfettiRain
{
    private static readonly Gradient Papers =
        new((0, Tone.Gold.Top), (0.25f, Tone.Red.Top), (0.5f, Tone.Blue.Top), (0.75f, Tone.Green.Top), (1, Tone.Violet.Top));

    public static SceneObject Build(Vector3 podium) => new("Confetti")
    {
        Transform = { Position = podium },
        Children =
        {
            new("Light") { Transform = { Position = new(0, 2.6f, -1.6f) }, Components = { new WinnersLight() } },
            Cannon(-2.9f, -14),
            Cannon(2.9f, 14),
            new("Rain")
            {
                Transform = { Position = new(0, 7.5f, 1.5f) },
                Components =
                {
                    Paper(new()
                    {
                        Shape = EmitterShape.Box(new(8, 0.5f, 5)),
                        Speed = (-0.6f, 0),
                        Loops = true,
                        Rate = 46,
                        Lifetime = (6, 9),
                        Drag = 1.4f,
                        Gravity = 1.5f,
                    }),
                },
            },
        },
    };

    private static SceneObject Cannon(float x, float lean) => new("Cannon")
    {
        Transform = { Position = new(x, 0.2f, 1), Rotation = Turn.ByAngles(0, 0, lean) },
        Components = { Paper(new()
        {
            Shape = EmitterShape.Cone(16, 0.1f),
            Speed = (6, 14),
            Bursts = [new(110)],
            Lifetime = (4, 7),
            Drag = 1.9f,
            Gravity = 2.6f,
        }) },
    };

    private static ParticleSystem Paper(ParticleSystem paper)
    {
        paper.Sprite = Sprite.Confetti;
        paper.Flutters = true;
        paper.Colors = Papers;
        paper.Size = (0.09f, 0.17f);
        paper.Angle = (0, 360);
        paper.Spin = (-260, 260);
        paper.Glow = 0.8f; // lit by the floodlights
        paper.ColorOverLife = new((0, Color.White), (0.85f, Color.White), (1, Color.White.WithAlpha(0)));
        return paper;
    }
}
