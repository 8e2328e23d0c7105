using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Cameras;
using Farshot.Engine.Canvas;
using Farshot.Engine.Tweens;
using Farshot.Game.Core.Texts;
using Farshot.Game.Match.Hud.Damage;
using Farshot.Game.UI.Kit;

namespace Farshot.Game.Match.Hud.Overlays;

/// <summary>
/// Overlay with comic sound words beside a hit fighter: one bubble on the left, since the damage number flies off to the right, and
/// a second one below it.
/// </summary>
public sealed class ComicBubbleOverlayController : Overlay2DControllerBase
{
    private const float CenterDeadZone = 0.78f; // the share of the width that stays free in the middle
    private const float VerticalGap = 0.6f; // and of the height between two bubbles
    private const float TwoBubbleChance = 0.3f;
    private const float Margin = 340; // canvas units: a bubble's width
    private const float MostWidth = 1000; // between the centres of two bubbles

    [Inject] private readonly RandomSource random = null!;
    [Inject] private readonly Localization texts = null!;
    [Inject] private readonly CameraList cameras = null!;
    [Inject] private readonly Canvas canvas = null!;

    private Transform? fighter;

    public required IReadOnlyList<BubbleSlot> Slots { get; set; }

    public sealed record BubbleSlot(SceneObject Root, Image Background, Label WordText);

    public static SceneObject Build()
    {
        BubbleSlot[] slots = [Slot(), Slot()];
        return new("Comic bubbles")
        {
            Components =
            {
                new Placement { AnchorMin = new(0.5f, 0), AnchorMax = new(0.5f, 1), Position = new(0, 40), SizeDelta = new(0, -1520) },
                new ComicBubbleOverlayController { Slots = slots, Lifetime = 1.3f },
            },
            Children = { slots[0].Root, slots[1].Root },
        };

        static BubbleSlot Slot()
        {
            Image background = new() { IsHitTarget = false };
            var text = Parts.Label("Word", "", TextStyles.Title with { Size = 92, MinSize = 36, Outline = 8, Drop = 7 }, Placement.Sized(270, 130));
            SceneObject root = new("Bubble")
            {
                Components = { Placement.Sized(340, 264), new Group { BlocksHits = false } },
                Children = { new("Background") { Components = { Placement.Fill(), background } }, text },
            };
            return new(root, background, text.Require<Label>());
        }
    }

    public void Play(Transform struck)
    {
        fighter = struck;
        var place = Object.Require<Placement>();
        place.SizeDelta = place.SizeDelta with { X = MathF.Min(canvas.Size.X - Margin, MostWidth) };
        var count = random.Unit() < TwoBubbleChance ? 2 : 1;
        var bubbles = ComicBubblePicker.Pick(count, ComicArt.Backgrounds.Count, ComicArt.Words.Count, max => random.Range(0, max));
        for (var i = 0; i < Slots.Count; i++)
        {
            Slots[i].Root.Active = i < bubbles.Count;
            if (i >= bubbles.Count) continue;
            var isLeft = i == 0;
            Write(Slots[i], bubbles[i], isLeft);
            Slots[i].Root.Require<Placement>().Position = FindPlace(isLeft, bubbles.Count > 1 ? isLeft : null);
        }
        PlayAndDestroy();
    }

    protected override void Animate()
    {
        foreach (var slot in Slots)
        {
            var (root, group) = (slot.Root.Transform, slot.Root.Require<Group>());
            root.Rotation = Turn.ByAngles(0, 0, random.Range(-12f, 12f));
            root.Scale = new(0.3f);
            new Sequence().For(this)
                .Append(root.ScaleTo(1, 0.22f).With(Ease.OutBack))
                .Append(root.ScaleTo(1.06f, Lifetime - 0.42f).With(Ease.Linear))
                .Append(root.ScaleTo(1.25f, 0.18f)).Join(group.FadeTo(0, 0.18f));
        }
    }

    /// <summary>In a wide window the fighter can be far from the middle.</summary>
    protected override void OnLateUpdate()
    {
        if (fighter is null || cameras.Main?.Find(fighter.WorldPosition, canvas) is not { } seen) return;
        var place = Object.Require<Placement>();
        var most = MathF.Max(0, (canvas.Size.X - Margin - place.Size.X) / 2); // the window may have become narrower
        place.Position = place.Position with { X = Math.Clamp(seen.X - canvas.Size.X / 2, -most, most) };
    }

    private void Write(BubbleSlot slot, ComicBubblePicker.Bubble bubble, bool isLeft)
    {
        var (background, word) = (ComicArt.Backgrounds[bubble.BackgroundIndex], ComicArt.Words[bubble.TextIndex]);
        background.ShowOn(slot.Background, isLeft);
        slot.WordText.Transform.Placement!.Position = background.TextOffset;
        slot.WordText.Text = texts.GetTranslation(word.Text);
        slot.WordText.Color = word.Color;
    }

    /// <param name="isUp">Null for a single bubble, which may be at any height.</param>
    private Vector2 FindPlace(bool isLeft, bool? isUp)
    {
        var room = Object.Require<Placement>().Rect;
        var (free, gap) = (room.Width / 2 * CenterDeadZone, room.Height / 2 * VerticalGap);
        return new(
            isLeft ? random.Range(room.Left, -free) : random.Range(free, room.Right),
            isUp switch { true => random.Range(gap, room.Top), false => random.Range(room.Bottom, -gap), _ => random.Range(room.Bottom, room.Top) });
    }
}
