using Farshot.Engine;
using Farshot.Engine.Canvas;
using SkiaSharp;

namespace Farshot.Game.UI.Kit;

/// <summary>Slanted promotional labels.</summary>
public static class Stickers
{
    public static SceneObject Multiplier(float factor, float size = 130)
    {
        var text = Parts.Label("Text", "", TextStyles.Number with { Size = size * 0.36f }, Placement.Fill(new(size * 0.14f, 0)));
        StickerPresenter presenter = new() { Text = text.Label };
        presenter.Init(factor);
        return new("Sticker")
        {
            Components = { Placement.Sized(size, size), new BitmapCache(), new Surface { Skin = new BurstSkin(Tone.Red), IsHitTarget = false }, presenter },
            Children = { text },
            Transform = { Rotation = Turn.ByAngles(0, 0, 10) },
        };
    }

    private sealed record BurstSkin(Tone Tone) : Skin
    {
        private const int Points = 14;

        public override float Ends => float.PositiveInfinity;

        public override void Draw(Painter painter, float width, float height)
        {
            using var star = Star(width / 2, height / 2, width / 2);
            painter.Outline(star, 12, KitColors.Ink);
            painter.Shape(star, Tone.Top, Tone.Bottom);
            using var light = Star(width / 2, height / 2, width / 2 - 9);
            painter.Outline(light, 4, Color.White.WithAlpha(0.45f));
        }

        private static SKPath Star(float x, float y, float radius)
        {
            using SKPathBuilder star = new();
            for (var i = 0; i < 2 * Points; i++)
            {
                var (sin, cos) = MathF.SinCos(i * MathF.PI / Points);
                var reach = i % 2 == 0 ? radius : radius * 0.84f;
                if (i == 0) star.MoveTo(x + sin * reach, y - cos * reach);
                else star.LineTo(x + sin * reach, y - cos * reach);
            }
            star.Close();
            return star.Detach();
        }
    }
}
