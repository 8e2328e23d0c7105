using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.UI.Kit.Icons;

namespace Farshot.Game.UI.Kit;

/// <summary>Framed portraits.</summary>
public static class PortraitFrames
{
    private const float Round = 0.25f; // corner radius, relative to the frame's size

    /// <param name="face">Null for an unknown person.</param>
    public static ImagePart Build(Picture? face, Placement place)
    {
        var size = place.SizeDelta.Y;
        return new("Portrait")
        {
            Components = { place, new Surface { Skin = new FrameSkin(), IsHitTarget = false } },
            Children =
            {
                new("Window")
                {
                    Components = { Placement.Fill(), new Mask { Radius = size * Round } },
                    Children = { Parts.Icon("Face", face ?? SignIcons.Person, Placement.Fill(new(-size * 0.06f))) },
                },
            },
        };
    }

    /// <summary>Outline and background, which is visible when there is no portrait.</summary>
    private sealed record FrameSkin : Skin
    {
        public override float Ends => float.PositiveInfinity;

        public override void Draw(Painter painter, float width, float height)
        {
            var (radius, contour) = (width * Round, MathF.Max(3, width * 0.045f));
            painter.Box(-contour, -contour, width + 2 * contour, height + 2 * contour, radius + contour, KitColors.Ink);
            painter.Box(0, 0, width, height, radius, Tone.Blue.Top, Tone.Blue.Bottom);
        }
    }
}
