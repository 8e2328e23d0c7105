using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Text;
using Farshot.Game.UI.Kit;
using SkiaSharp;
using static Farshot.Game.UI.Kit.Icons.IconShapes;

namespace Farshot.Game.Match.Hud.Overlays;

/// <summary>Pictures and words of the comic bubbles.</summary>
public static class ComicArt
{
    /// <summary>Its tail is at the lower left.</summary>
    public static readonly Picture SpeechBubble =
        new BubblePicture("M40 14H230Q260 14 260 44V124Q260 154 230 154H128L70 200L82 154H40Q10 154 10 124V44Q10 14 40 14Z", "#ffffff", "#ffe9c4");

    public static readonly IReadOnlyList<Background> Backgrounds =
    [
        new(new BubblePicture(Star(135, 105, 100, 0.72f, 14), "#fffdf0", "#ffe27a") { Stretch = 1.3f }),
        new(new BubblePicture(
            "M60 150Q10 150 14 112Q-2 78 36 64Q46 18 96 28Q130 -2 166 24Q220 10 230 56Q270 70 256 108Q262 150 212 152Q186 190 140 172Q90 196 60 150Z",
            "#ffffff", "#d8f0ff")),
        new(SpeechBubble, true, new(0, 27)),
        new(new BubblePicture(
            "M4 122L50 96L18 50L78 62L88 8L126 52L182 2L186 54L262 34L222 86L268 124L206 130L218 188L158 156L120 204L106 152L44 182L62 134Z",
            "#fff6c8", "#ffb84a"), true),
    ];

    /// <summary>Coloured letters with a white contour, which reads at once on a bubble.</summary>
    public static readonly TextStyle WordStyle = new(58) { Outline = 7, OutlineColor = Color.White };

    public static readonly IReadOnlyList<Word> Words =
    [
        new("Comic.Wham", "#ff5a4c"), new("Comic.Pow", "#2a8fef"), new("Comic.Bam", "#ff9a1c"), new("Comic.Zap", "#8347e0"), new("Comic.Thud", "#d0303c"),
        new("Comic.Bonk", "#2f9a1c"), new("Comic.Ouch", "#f0628c"), new("Comic.Smack", "#1560ae"), new("Comic.Boom", "#e8404c"), new("Comic.Twang", "#16a595"),
    ];

    public static Background PickBackground(RandomSource random) => random.Pick(Backgrounds);

    /// <param name="FlipOnLeft">The picture has a direction, and is mirrored on the left side of the screen.</param>
    /// <param name="TextOffset">From the picture's centre to the optical centre of a word.</param>
    public sealed record Background(Picture Picture, bool FlipOnLeft = false, Vector2 TextOffset = default)
    {
        public void ShowOn(Image image, bool isLeft)
        {
            image.Picture = Picture;
            image.Transform.Scale = new(isLeft && FlipOnLeft ? -1 : 1, 1, 1);
        }
    }

    /// <param name="Text">The localization key of the word.</param>
    public sealed record Word(string Text, Color Color)
    {
        public Word(string text, string color) : this(text, Color.Parse(color)) { }
    }

    private sealed class BubblePicture(string shape, string top, string bottom) : Drawing(270, 210)
    {
        /// <summary>Aspect ratio, width to height, for a symmetrical shape.</summary>
        public float Stretch { get; init; } = 1;

        protected override void Draw(Painter painter)
        {
            using var path = SKPath.ParseSvgPathData(shape);
            painter.Canvas.Translate(Width / 2, Height / 2);
            painter.Canvas.Scale(Stretch * 0.94f, 0.94f);
            painter.Canvas.Translate(-Width / 2, -Height / 2);
            painter.Canvas.Translate(0, 5);
            painter.Outline(path, 12, KitColors.Ink);
            painter.Canvas.Translate(0, -5);
            painter.Outline(path, 12, KitColors.Ink);
            painter.Shape(path, Color.Parse(top), Color.Parse(bottom));
        }
    }
}
