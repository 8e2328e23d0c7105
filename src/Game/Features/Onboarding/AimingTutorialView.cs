using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Text;
using Farshot.Engine.Tweens;
using Farshot.Game.Core.Texts;
using Farshot.Game.Match.Hud;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Tweening;
using SkiaSharp;

namespace Farshot.Game.Features.Onboarding;

/// <summary>
/// Prompts over the first duel, each with a hand animation. They stay in the free area at the lower right, so that both fighters
/// and the projectile's path remain visible. Does not block input.
/// </summary>
public sealed class AimingTutorialView : Component
{
    private const string DragToAimText = "Drag to Aim"; // text keys, which are also the English texts
    private const string ReleaseToShootText = "Release to Shoot";
    private const float TrackLength = 250;
    private const float HandScale = 0.75f; // between the fighter and the marks of the angle meter

    private static readonly TextStyle Style = TextStyles.Golden(92);

    public required Group Group { get; set; }
    public required SceneObject Drag { get; set; }
    public required SceneObject Release { get; set; }
    public required Translator Text { get; set; }

    public static SceneObject Build()
    {
        var track = Parts.Surface("Track", new TrackSkin(), new() { Pivot = new(0.5f, 0), Position = new(0, -60), SizeDelta = new(120, TrackLength + 120) });
        var drag = Gesture("Drag", 390, track, LessonHand.Build(new(0, TrackLength)));
        var release = Gesture("Release", 430, LessonHand.Build());
        var text = Parts.Label("Text", "", Style, Placement.At(1, 0, -34, 46, 560, 130)).Translate(DragToAimText);
        Group group = new() { BlocksHits = false, IsInteractable = false };
        return new("AimingTutorialView")
        {
            Components = { Placement.Fill(), group,
                new AimingTutorialView { Group = group, Drag = drag, Release = release, Text = text.Translator } },
            Children =
            {
                Panels.FrameAside(GameplayTemplate.BesidePlayer,
                    Parts.Surface("Dusk", new DuskSkin(), Placement.Around(1, 0, -310, 120, 1000)), drag, release, text),
            },
        };
    }

    public void ShowDragToAim() => Show(Drag, DragToAimText);

    public void ShowReleaseToShoot() => Show(Release, ReleaseToShootText);

    public void Hide()
    {
        Group.Alpha = 0;
        Drag.Active = Release.Active = false;
    }

    private void Show(SceneObject gesture, string text)
    {
        (Drag.Active, Release.Active) = (gesture == Drag, gesture == Release);
        Text.Key = text;
        Group.Alpha = 1;
        Text.Object.PlayMotion("swell_in", clock: TweenClock.Unscaled);
    }

    private static SceneObject Gesture(string name, float height, params ReadOnlySpan<SceneObject> parts)
    {
        SceneObject gesture = new(name)
        {
            Transform = { Scale = new(HandScale) },
            Components = { new Placement { AnchorMin = new(1, 0), AnchorMax = new(1, 0), Position = new(-500, height), SizeDelta = default } },
        };
        foreach (var part in parts) gesture.Children.Add(part);
        return gesture;
    }

    /// <summary>The vertical track of the hand animation.</summary>
    private sealed record TrackSkin : Skin
    {
        public override float Ends => float.PositiveInfinity;

        public override void Draw(Painter painter, float width, float height)
        {
            painter.Box(0, 0, width, height, width / 2, KitColors.Shade.WithAlpha(0.45f));
            painter.Frame(3, 3, width - 6, height - 6, width / 2 - 3, 6, Color.White.WithAlpha(0.75f));
            for (var side = -1; side <= 1; side += 2)
                for (var step = 0; step < 3; step++)
                {
                    var y = height / 2 + side * (height / 2 - 44 - step * 40);
                    using var head = SKPath.ParseSvgPathData($"M{width / 2 - 26} {y - side * 14}L{width / 2} {y + side * 12}L{width / 2 + 26} {y - side * 14}");
                    painter.Outline(head, 12, Color.White.WithAlpha(0.95f - step * 0.3f));
                }
        }
    }

    /// <summary>Darkens the background behind the text, but not the fighter.</summary>
    private sealed record DuskSkin : Skin
    {
        public override bool IsUncached => true;

        public override void Draw(Painter painter, float width, float height) =>
            painter.Glow(width / 2, height / 2, width / 2, KitColors.Shade.WithAlpha(0.8f));
    }
}
