using System.Numerics;

namespace Farshot.Engine.Graphics;

/// <summary>Light beam of a floodlight with its halo: a soft band towards a point, which sways a little.</summary>
public sealed class LightBeam : Effect
{
    private const int Pieces = 6;
    private const float HaloSize = 4.5f;

    private static readonly Color Color = Color.Parse("#fff0cf");
    private static readonly (float First, float Last) Width = (3.4f, 9); // at the lamps and at the far end, in metres

    public float Strength { get; set; } = 0.2f;

    /// <summary>The end of the beam, in world space.</summary>
    public required Vector3 Target { get; set; }

    public LightBeam() => Glow = 1;

    public override void Draw(QuadBatch quads, in View view)
    {
        if (Stage.IsInStudio(view.Eye)) return;
        var lamps = Transform.WorldPosition;
        var end = Target + new Vector3(MathF.Sin(Stage.Seconds * 0.35f + lamps.X), 0, 0) * 1.2f;
        var side = QuadBatch.Section.SideOf(end - lamps, lamps, view.Eye);
        var before = Cut(0);
        for (var i = 1; i <= Pieces; i++)
        {
            var next = Cut((float)i / Pieces);
            quads.AddRibbon(before, next, Glow);
            before = next;
        }
        quads.Add(lamps, view.Right * HaloSize, view.Up * (HaloSize * 0.8f), Color.WithAlpha(0.3f), Sprite.Glow, Glow);
        quads.Add(lamps, view.Right * (HaloSize * 2), view.Up * (HaloSize * 0.09f), Color.WithAlpha(0.25f), Sprite.Glow, Glow);

        QuadBatch.Section Cut(float way) => new(
            Vector3.Lerp(lamps, end, way), side, float.Lerp(Width.First, Width.Last, way), Color.WithAlpha(Strength * (1 - way) * (1 - way)), way);
    }
}
