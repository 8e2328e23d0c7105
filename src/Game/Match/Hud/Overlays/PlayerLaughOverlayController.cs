using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Tweens;
using Farshot.Game.Core.Texts;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Skins;
using Farshot.Game.UI.Tweening;

namespace Farshot.Game.Match.Hud.Overlays;

/// <summary>Overlay with a fighter's face at the edge of the screen: laughing after a good shot, or dizzy after a headshot.</summary>
public sealed class PlayerLaughOverlayController : Overlay2DControllerBase
{
    private const float Size = 300;

    private const float Height = 424; // canvas units: above two announcements, below a fallen fighter

    [Inject] private readonly Localization texts = null!;

    public required Image CharacterImage { get; set; }
    public required Placement Window { get; set; }
    public required TextPart Bubble { get; set; }

    /// <summary>Laughs, with a speech bubble; otherwise the face is dizzy.</summary>
    public bool IsLaughing { get; set; }

    /// <summary>Appears on the right instead of the left.</summary>
    public bool IsRight { get; set; }

    public static SceneObject Build(bool isRight, bool isLaughing)
    {
        var side = isRight ? 1f : 0;
        Image face = new() { IsHitTarget = false };
        Placement window = new() { AnchorMin = new(side, 0), AnchorMax = new(side, 0), SizeDelta = new(Size) };
        var bubble = BuildBubble(isRight);
        bubble.Active = isLaughing;
        return new(isLaughing ? "Laugh" : "Head struck")
        {
            Components =
            {
                Placement.Fill(),
                new PlayerLaughOverlayController
                {
                    CharacterImage = face, Window = window, Bubble = bubble, IsRight = isRight, IsLaughing = isLaughing, Lifetime = 1.9f,
                },
            },
            Children =
            {
                new("Window")
                {
                    Components = { window },
                    Children =
                    {
                        Parts.Surface("Frame", new DiscSkin(isRight ? Tone.Red : Tone.Blue), Placement.Fill()),
                        new("Glass")
                        {
                            Components = { Placement.Fill(new(14)), new Mask { Radius = Size / 2 - 14 } },
                            Children = { new("Face") { Components = { Placement.Fill(), face } } },
                        },
                        bubble,
                    },
                },
            },
        };
    }

    public void Play(FighterFace face)
    {
        ShowFace(CharacterImage, face, isDizzy: !IsLaughing);
        PlayAndDestroy();
    }

    protected override void Animate()
    {
        var inwards = IsRight ? -1 : 1;
        Window.Position = new(-inwards * Size, Height);
        new Sequence().For(this)
            .Append(Window.MoveTo(new(inwards * Size * 0.56f, Height), 0.3f).With(Ease.OutBack))
            .Wait(Lifetime - 0.55f)
            .Append(Window.MoveTo(new(-inwards * Size, Height), 0.2f).With(Ease.InQuad));
        Bubble.Label.Text = texts.GetTranslation("Comic.Laugh");
        Bubble.PlayMotion("leap_in", delay: 0.3f);
    }

    private static TextPart BuildBubble(bool isRight)
    {
        Image background = new() { IsHitTarget = false, Picture = ComicArt.SpeechBubble };
        SceneObject back = new("Background") { Components = { Placement.Fill(), background } };
        if (isRight) back.Transform.Scale = new(-1, 1, 1);
        return new("Bubble")
        {
            Components = { new Placement { SizeDelta = new(270, 210), Position = new(isRight ? -190 : 190, 190) } },
            Children = { back, Parts.Label("Word", "", ComicArt.WordStyle, Placement.Fill(new(24, 10, 24, 70)), Color.Parse("#ff5a4c")) },
        };
    }
}
