using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Tweens;
using Farshot.Game.UI.Kit.Icons;
using static Farshot.Game.UI.Kit.Icons.IconPaint;
using static Farshot.Game.UI.Kit.Icons.IconPart;
using static Farshot.Game.UI.Kit.Icons.IconShapes;

namespace Farshot.Game.UI.Kit;

/// <summary>Tutorial hand: a glove that repeats the gesture to perform. The object's position is the point of the touch.</summary>
public sealed class LessonHand : Component
{
    private const float Size = 300;

    /// <summary>An archer's glove.</summary>
    public static readonly Icon Glove = new(
        Body(Wood, Box(36, 92, 88, 116, 7)),
        Mark(Of("#e8a05c", "#c47838"), Box(36, 92, 88, 99, 3)),
        Body(White, "M27 13Q27 3 36 3Q45 3 45 13V44Q48 36 56 38Q63 40 63 48Q67 41 74 43Q81 45 81 53Q85 48 90 51Q96 54 96 63V74Q96 90 86 98H44Q34 92 24 78L7 58Q1 49 8 44Q15 40 22 48L27 54Z"),
        Mark(Of("#e4ebf6", "#c6d2e4"), "M86 98H60Q84 92 86 72V50Q96 50 96 63V74Q96 90 86 98Z"),
        Mark(Of("#8d9dba", "#7b8caa"), "M44 46H47V62Q45.5 65 44 62ZM62 50H65V65Q63.5 68 62 65ZM80 56H83V69Q81.5 72 80 69Z"),
        Mark(Of("#ffd0a0", "#f2ac78"), "M27 15Q27 3 36 3Q45 3 45 15Q36 20 27 15Z")); // the glove leaves the finger free

    /// <summary>The fingertip, as a fraction of the picture's size.</summary>
    private static readonly Vector2 Tip = new(0.41f, 0.86f);

    private Tween? moving;

    public required SceneObject Hand { get; set; }
    public required SceneObject Ring { get; set; }

    /// <summary>Distance of the drag on the screen; zero for a tap.</summary>
    public Vector2 Way { get; set; }

    /// <param name="angle">Rotation of the hand, in degrees; at 0 the finger points up.</param>
    public static SceneObject Build(Vector2 way = default, float angle = 0)
    {
        var ring = Parts.Surface("Ring", new RingSkin(), Placement.Sized(150, 150));
        SceneObject hand = new("Hand")
        {
            Transform = { Rotation = Turn.ByAngles(0, 0, angle) },
            Components = { new Placement { Pivot = Tip, SizeDelta = new(Size) }, new Image { Picture = Glove, KeepsShape = true, IsHitTarget = false } },
        };
        return new("Lesson's hand")
        {
            Components = { Placement.Sized(0, 0), new LessonHand { Hand = hand, Ring = ring, Way = way } },
            Children = { ring, hand },
        };
    }

    protected override void OnEnable()
    {
        moving = Way == default ? Tap() : Drag();
        moving.On(TweenClock.Unscaled).Repeat().While(this);
    }

    protected override void OnDisable() => moving?.Kill();

    private Sequence Tap() => new Sequence()
        .Append(Hand.Transform.ScaleTo(0.86f, 0.18f).With(Ease.InQuad))
        .Join(Ring.Transform.ScaleTo(1.25f, 0.5f))
        .Append(Hand.Transform.ScaleTo(1, 0.3f).With(Ease.OutBack))
        .Append(Ring.Transform.ScaleTo(0.6f, 0.4f))
        .Wait(0.2f);

    private Sequence Drag()
    {
        var (hand, ring) = (Hand.Require<Placement>(), Ring.Require<Placement>());
        return new Sequence()
            .Append(Hand.Transform.ScaleTo(0.9f, 0.15f).With(Ease.InQuad))
            .Append(hand.MoveTo(Way, 1).With(Ease.InOutSine)).Join(ring.MoveTo(Way, 1).With(Ease.InOutSine))
            .Append(hand.MoveTo(default, 1).With(Ease.InOutSine)).Join(ring.MoveTo(default, 1).With(Ease.InOutSine))
            .Append(Hand.Transform.ScaleTo(1, 0.25f).With(Ease.OutBack));
    }

    /// <summary>Ring that marks a touch for a moment.</summary>
    private sealed record RingSkin : Skin
    {
        public override float Ends => float.PositiveInfinity;

        public override void Draw(Painter painter, float width, float height)
        {
            painter.Glow(width / 2, height / 2, width / 2, Tone.Gold.Top.WithAlpha(0.8f));
            painter.Frame(16, 16, width - 32, height - 32, width / 2 - 16, 10, Color.White.WithAlpha(0.9f));
            painter.Frame(36, 36, width - 72, height - 72, width / 2 - 36, 5, Color.White.WithAlpha(0.5f));
        }
    }
}
