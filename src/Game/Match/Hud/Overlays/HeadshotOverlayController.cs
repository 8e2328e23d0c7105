using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Tweens;
using Farshot.Game.Core.Texts;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Icons;
using Farshot.Game.UI.Tweening;
using SkiaSharp;

namespace Farshot.Game.Match.Hud.Overlays;

/// <summary>Overlay for the first headshot of a session: a slanted band across the screen with the face of the hit fighter.</summary>
public sealed class HeadshotOverlayController : Overlay2DControllerBase
{
    private const float Height = 400;
    private const float Tilt = 5; // degrees
    private const float FaceHeight = 376;
    private const float FaceBreadth = 1.6f; // leaves room for the swaying head
    private const float Overhang = 80; // the tilted ends are outside the screen
    private const float FaceMiddle = 300; // from the left end of the content
    private const float ContentWidth = Canvas.Width + 2 * Overhang;

    [Inject] private readonly Localization texts = null!;

    public required Image CharacterImage { get; set; }
    public required Placement Band { get; set; }
    public required Placement Word { get; set; }
    public required Label Text { get; set; }

    public static SceneObject Build()
    {
        Image face = new() { IsHitTarget = false };
        Placement band = new() { AnchorMin = new(0, 0.11f), AnchorMax = new(1, 0.11f), SizeDelta = new(2 * Overhang, Height) };
        Placement word = new() { AnchorMin = new(0.36f, 0.5f), AnchorMax = new(0.9f, 0.5f), SizeDelta = new(0, 220) };
        var text = Parts.Label("Text", "", TextStyles.Title with { Size = 120, MinSize = 50, Outline = 11, Drop = 10, Gradient = Panels.Gilt }, Placement.Fill());
        return new("Headshot")
        {
            Components = { Placement.Fill(), new HeadshotOverlayController { CharacterImage = face, Band = band, Word = word, Text = text.Label, Lifetime = 1.5f } },
            Children =
            {
                new("Band")
                {
                    Transform = { Rotation = Turn.ByAngles(0, 0, Tilt) },
                    Components = { band, new Surface { Skin = new BandSkin(), IsHitTarget = false } },
                    Children = { BuildContent(face, word, text) },
                },
            },
        };
    }

    /// <summary>The face and the word. As wide as a phone: at the ends of a wider band, the tilt would push the face off the screen.</summary>
    private static SceneObject BuildContent(Image face, Placement word, SceneObject text) => new("Content")
    {
        Components = { Placement.Sized(ContentWidth, Height) },
        Children =
        {
            new("Face") { Components = { Placement.At(0, 0, FaceMiddle - FaceHeight * FaceBreadth / 2, 12, FaceHeight * FaceBreadth, FaceHeight), face } },
            new("Word")
            {
                Components = { word },
                Children = { Parts.Icon("Icon", FeatIcons.Headshot, Placement.At(1, 1, 6, 70, 130, 130)), text },
            },
        },
    };

    public void Play(FighterFace face)
    {
        ShowFace(CharacterImage, face, isDizzy: true, FaceBreadth);
        PlayAndDestroy();
    }

    protected override void Animate()
    {
        Text.Text = texts.GetTranslation("InGame.Headshot");
        Band.Transform.Scale = new(1, 0, 1);
        Word.Transform.Scale = new(2.4f);
        Word.Object.Active = false;
        new Sequence().For(this)
            .Append(Band.Transform.ScaleTo(1, 0.2f).With(Ease.OutBack))
            .Call(() => Word.Object.Active = true)
            .Append(Word.Transform.ScaleTo(1, 0.18f).With(Ease.InQuad))
            .Call(() => Band.Object.PlayMotion("band_shake"))
            .Wait(Lifetime - 0.6f)
            .Append(Band.Transform.ScaleTo(new Vector3(1, 0, 1), 0.18f).With(Ease.InQuad));
    }

    private sealed record BandSkin : Skin
    {
        public override bool IsUncached => true; // drawn for two seconds in a session

        public override void Draw(Painter painter, float width, float height)
        {
            painter.Box(-20, -12, width + 40, height + 24, 0, KitColors.Ink);
            painter.Box(-20, 0, width + 40, height, 0, Tone.Red.Top, Tone.Red.Lip);
            painter.Canvas.Save();
            painter.Canvas.ClipRect(SKRect.Create(-20, 0, width + 40, height));
            var face = (width - ContentWidth) / 2 + FaceMiddle;
            painter.Rays(face, height / 2, width, Color.White.WithAlpha(0.16f), 18);
            painter.Glow(face, height / 2, height * 0.62f, Tone.Gold.Top.WithAlpha(0.8f));
            painter.Canvas.Restore();
        }
    }
}
