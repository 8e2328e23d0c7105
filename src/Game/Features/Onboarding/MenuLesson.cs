using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Tweens;
using Farshot.Game.Combat.Portraits;
using Farshot.Game.Menu;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Skins;
using Farshot.Game.UI.Tweening;

namespace Farshot.Game.Features.Onboarding;

/// <summary>
/// Overlay of a menu lesson: the trainer's text, and a hand that points at the highlighted element. It lies above both and does
/// not block input.
/// </summary>
public sealed class MenuLesson : Component
{
    private const float NoteWidth = 700;
    private const float NoteHeight = 190;
    private const float Margin = 36;
    private const float Clearance = 250; // for the hand
    private const float RoomForHand = 200;
    private const float HaloGap = 8;

    public required FighterPortrait Trainer { get; set; }

    /// <summary>The trainer with the text.</summary>
    public required Placement Note { get; set; }
    public required Label Name { get; set; }
    public required Label Text { get; set; }
    public required SceneObject Hand { get; set; }

    /// <summary>The light frame round the highlighted element.</summary>
    public required Placement Halo { get; set; }

    public static SceneObject Build()
    {
        var halo = Parts.Surface("Halo", new HaloSkin(54), Placement.Sized(10, 10));
        halo.Components.Add(new CanvasLayer { Order = ForegroundView.SortingOrder - 1 }); // parts that stick out of the element lie above its frame
        FighterPortrait trainer = new() { Size = (760, 760), Eye = new(0.75f, 1.35f, 3.1f), Target = new(0, 1.16f, 0) };
        var paper = Parts.Surface("Paper", new PanelSkin(50), Placement.AlongBottom(NoteHeight));
        var text = Parts.Label("Text", "", new(58) { MinSize = 32, Wraps = true, Leading = 1.05f }, Placement.Fill(new(40, 34, 40, 18)));
        paper.Children.Add(text);
        var name = Plates.Fitting("Name", Tone.Violet, 70).Hang(0, 1, 34, 41); // half of it above the paper
        paper.Children.Add(name);
        SceneObject note = new("Note")
        {
            Components = { new Placement { AnchorMin = default, AnchorMax = default, Pivot = new(0.5f, 0), SizeDelta = new(NoteWidth, 700) } },
            Children =
            {
                new("Stage")
                {
                    Components = { Placement.Fill(new(0, 0, 0, NoteHeight / 2)), new Mask() }, // the trainer stands behind the paper
                    Children = { Parts.Film("Trainer", trainer, Placement.At(0, 1, -70, 0, 720, 720)) },
                },
                paper,
            },
        };
        var hand = LessonHand.Build(angle: -160); // from above, slightly tilted
        return new("Lesson")
        {
            Components =
            {
                Placement.Fill(), new Group { BlocksHits = false },
                new MenuLesson
                {
                    Trainer = trainer,
                    Note = note.Require<Placement>(),
                    Name = name.Label,
                    Text = text.Label,
                    Hand = hand,
                    Halo = halo.Require<Placement>(),
                },
            },
            Children = { halo, note, hand },
        };
    }

    /// <summary>Points at an element; the trainer is placed above it if there is room, otherwise below.</summary>
    public void Show(string trainer, string text, Placement target)
    {
        (Name.Text, Text.Text) = (trainer, text);
        Span<Vector3> corners = stackalloc Vector3[4];
        target.WorldCorners(corners);
        var (low, high) = (corners[0], corners[2]);
        var middle = (low + high) / 2;
        Halo.SizeDelta = new Vector2(high.X - low.X, high.Y - low.Y) + new Vector2(2 * HaloGap);
        Halo.Transform.WorldPosition = middle;
        var screen = Transform.Placement!.Size;
        var isHigh = high.Y + Clearance > screen.Y; // a hand above it would be cut off
        Hand.Transform.WorldPosition = new(middle.X, isHigh ? low.Y - 16 : high.Y + 16, 0);
        if (isHigh) Hand.Transform.Rotation = Turn.ByAngles(0, 0, 180);
        var isRight = middle.X > screen.X / 2; // the trainer stands on the other side, so that the hand does not cover the text
        var isAtEdge = MathF.Min(middle.X, screen.X - middle.X) < RoomForHand;
        if (isAtEdge && isRight == isHigh) Hand.Transform.Scale = new(-1, 1, 1); // the arm comes from the middle of the screen, not from outside
        var x = NoteWidth / 2 + Margin;
        var y = high.Y + Clearance + Note.SizeDelta.Y < screen.Y ? high.Y + Clearance : low.Y - Margin - Note.SizeDelta.Y;
        Note.Transform.WorldPosition = new(isRight ? x : screen.X - x, y, 0);
        Note.Object.PlayMotion("swell_in", clock: TweenClock.Unscaled);
    }
}
