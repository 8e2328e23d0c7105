using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Graphics;
using Farshot.Game.UI.Kit;

namespace Farshot.Game.Features.Tourneys.Stadium;

/// <summary>Effect of blue rays that rotate slowly behind the winner.</summary>
public sealed class WinnersLight : Effect
{
    private const int Rays = 12;
    private const float Reach = 6.5f; // metres
    private const float RayWidth = 1.5f; // at the outer end
    private const float Turns = 0.12f; // radians per second

    private static readonly Color Light = Tone.Blue.Top; // winners often wear yellow

    [Inject] private readonly FrameTime time = null!;

    public WinnersLight() => Glow = 1;

    public override void Draw(QuadBatch quads, in View view)
    {
        var (middle, turned) = (Transform.WorldPosition, (float)(time.Unscaled * Turns % MathF.Tau));
        for (var ray = 0; ray < Rays; ray++)
        {
            var (sin, cos) = MathF.SinCos(ray * MathF.Tau / Rays + turned);
            var (way, side) = (view.Right * cos + view.Up * sin, view.Up * cos - view.Right * sin);
            quads.AddRibbon(
                new(middle, side, 0.1f, Light.WithAlpha(0.55f), 0),
                new(middle + way * Reach, side, RayWidth, Light.WithAlpha(0), 1), Glow);
        }
        quads.Add(middle, view.Right * 4.2f, view.Up * 4.2f, Light.WithAlpha(0.35f), Sprite.Glow, Glow);
    }
}
