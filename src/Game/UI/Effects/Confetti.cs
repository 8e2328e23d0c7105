using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.UI.Kit;

namespace Farshot.Game.UI.Effects;

/// <summary>Particle effect: confetti that falls over the whole rectangle while the object is enabled.</summary>
public sealed class Confetti : Graphic
{
    private const int Bits = 56;
    private const float Fall = 260; // canvas units a second

    private static readonly Color[] Colors = [Tone.Gold.Top, Tone.Red.Top, Tone.Blue.Top, Tone.Green.Top, Tone.Violet.Top];

    [Inject] private readonly FrameTime time = null!;

    private double start;

    public Confetti() => IsHitTarget = false;

    protected override void OnEnable()
    {
        base.OnEnable();
        start = time.Unscaled;
    }

    protected override float Overhang => 120;

    protected override void OnUpdate() => Redraw();

    /// <summary>Every piece has a periodic path that is a function of time, so that no state is needed.</summary>
    protected override void Draw(Painter painter, float width, float height)
    {
        var seconds = (float)(time.Unscaled - start);
        var way = height + 200;
        for (var bit = 0; bit < Bits; bit++)
        {
            var (own, other) = (QuasiRandom.X(bit), QuasiRandom.Y(bit));
            var fallen = seconds * Fall * (0.7f + 0.6f * other) - own * way; // the first pieces enter from above, one after the other
            if (fallen < 0) continue;
            var y = fallen % way - 100;
            var x = other * width + 60 * MathF.Sin(seconds * (1 + own) + bit);
            var face = MathF.Cos(seconds * (3 + 3 * own) + bit); // the piece flips over
            var canvas = painter.Canvas;
            canvas.Save();
            canvas.Translate(x, y);
            canvas.RotateDegrees(bit * 57 + seconds * 90 * (own - 0.5f));
            canvas.Scale(1, MathF.Max(MathF.Abs(face), 0.1f));
            painter.Box(-13, -9, 26, 18, 4, face < 0 ? Colors[bit % Colors.Length] * 0.75f : Colors[bit % Colors.Length]);
            canvas.Restore();
        }
    }
}
