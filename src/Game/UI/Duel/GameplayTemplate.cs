using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Text;
using Farshot.Game.UI.Kit;

namespace Farshot.Game.UI.Duel;

/// <summary>
/// Where everything lies over a duel: who fights at the top, what the player's thumb does at the right. The middle and the
/// left, where the opponent, the shot and the player are, stay free.
/// </summary>
public static class GameplayTemplate
{
    private const float ScaleHeight = 520;

    public static SceneObject Build()
    {
        var (player, enemy) = (FighterPlate.Build(isPlayer: true), FighterPlate.Build(isPlayer: false));
        return new("Duel")
        {
            Components = { Placement.Fill(), new Group { BlocksHits = false } },
            Children =
            {
                player, enemy,
                BuildAngleMeter(),
                CancelZone.Build(Placement.At(1, 0, -60, 120, 150, 150)),
            },
        };
    }

    private static SceneObject BuildAngleMeter()
    {
        var current = Mark("Aim", Tone.Gold, "{angle}°", new(214, 92), 58);
        var previous = Mark("Last aim", Tone.Grey, "", new(124, 54), 32);
        return new("Angle")
        {
            Components =
            {
                new Placement { AnchorMin = new(1, 0.34f), AnchorMax = new(1, 0.34f), Pivot = new(1, 0.5f), Position = new(-44, 0), SizeDelta = new(56, ScaleHeight) },
                new Surface { Skin = new ScaleSkin(), IsHitTarget = false },
                new AngleMeter
                {
                    AngleText = current.Find("Text")!.Require<Label>(), AngleMark = current.Require<Placement>(),
                    PreviousAngleText = previous.Find("Text")!.Require<Label>(), PreviousAngleMark = previous.Require<Placement>(),
                },
            },
            Children = { previous, current },
        };

        static SceneObject Mark(string name, Tone tone, string text, Vector2 size, float letters) => new(name)
        {
            Components =
            {
                new Placement { AnchorMin = new(0, 0.5f), AnchorMax = new(0, 0.5f), Pivot = new(1, 0.5f), Position = new(18, 0), SizeDelta = size },
                new Surface { Skin = new TagSkin(tone), IsHitTarget = false },
            },
            Children = { Parts.Label("Text", text, TextStyles.Number with { Size = letters, Outline = letters / 10 }, Placement.Fill(new(12, 0, size.Y * 0.4f, 0))) },
        };
    }

    /// <summary>The scale of the meter: a line every fifteen degrees, a longer one at the horizon.</summary>
    private sealed record ScaleSkin : Skin
    {
        private const int Lines = 6;

        public override float Ends => float.PositiveInfinity;

        public override void Draw(Painter painter, float width, float height)
        {
            new WellSkin(HasShadow: true).Draw(painter, width, height);
            for (var line = 0; line <= Lines; line++)
            {
                var y = height * (1 - line / (float)Lines);
                if (line is 0 or Lines) continue;
                var length = line == 1 ? width - 16 : width * 0.42f;
                painter.Box((width - length) / 2, y - 3, length, 6, 3, Color.White.WithAlpha(line == 1 ? 0.95f : 0.5f));
            }
        }
    }

    /// <summary>A tag whose tip touches the scale.</summary>
    private sealed record TagSkin(Tone Tone) : Skin
    {
        public override float Ends => float.PositiveInfinity;

        public override void Draw(Painter painter, float width, float height)
        {
            var tip = height * 0.4f;
            using var shape = SkiaSharp.SKPath.ParseSvgPathData(FormattableString.Invariant(
                $"M16 0H{width - tip}L{width} {height / 2}L{width - tip} {height}H16Q0 {height} 0 {height - 16}V16Q0 0 16 0Z"));
            painter.Outline(shape, 10, KitColors.Ink);
            painter.Shape(shape, Tone.Top, Tone.Bottom);
        }
    }
}
