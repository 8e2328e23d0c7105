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
/// Overlay with comic sound words beside a hit fighter: one bubble on a random side, or two on opposite sides, one above the other. They
/// keep above or below the flying damage number.
/// </summary>
public sealed class ComicBubbleOverlayController : Overlay2DControllerBase
{
    private const float TwoBubbleChance = 0.3f;

    // Canvas units.
    private const float Margin = 190; // from the middle of a bubble to the window's edge
    private const float BesideFeats = Canvas.Width / 2 - Margin; // between the middles of a bubble and the window
    private const float Beside = 330; // between the middles of face and bubble, when they are at the same height
    private const float Above = 290; // when one is above the other
    private const float Spread = 70;
    private const float Height = 200; // above or below the middle of the window
    private const float Reach = 175; // from the middle of a tilted bubble to its upper edge
    private const float HeadHeight = 0.2f; // metres from the neck to the middle of the face

    [Inject] private readonly RandomSource random = null!;
    [Inject] private readonly Localization texts = null!;
    [Inject] private readonly CameraList cameras = null!;
    [Inject] private readonly Canvas canvas = null!;

    private Transform? head;

    public required IReadOnlyList<BubbleSlot> Slots { get; set; }

    public sealed record BubbleSlot(SceneObject Root, Image Background, Label WordText)
    {
        /// <summary>Its usual place: X from the face, Y from the middle of the window.</summary>
        public Vector2 Place { get; set; }
    }

    public static SceneObject Build()
    {
        BubbleSlot[] slots = [Slot(), Slot()];
        return new("Comic bubbles")
        {
            Components =
            {
                Placement.Fill(),
                new ComicBubbleOverlayController { Slots = slots, Lifetime = 1.3f },
            },
            Children = { slots[0].Root, slots[1].Root },
        };

        static BubbleSlot Slot()
        {
            Image background = new() { IsHitTarget = false };
            var text = Parts.Label("Word", "", ComicArt.WordStyle with { Size = 92, MinSize = 36, Outline = 9 }, Placement.Sized(270, 130));
            SceneObject root = new("Bubble")
            {
                Components = { Placement.Sized(340, 264), new Group { BlocksHits = false } },
                Children = { new("Background") { Components = { Placement.Fill(), background } }, text },
            };
            return new(root, background, text.Label);
        }
    }

    /// <param name="struckHead">The head's joint.</param>
    /// <param name="number">The lowest and the highest point of the damage number's flight, from the middle of the window.</param>
    /// <param name="isPlayerLaughing">Keeps the lower left corner free for the player's laughing face.</param>
    public void Play(Transform struckHead, (float Bottom, float Top)? number, bool isPlayerLaughing = false)
    {
        head = struckHead;
        var count = random.Unit() < TwoBubbleChance ? 2 : 1;
        var bubbles = ComicBubblePicker.Pick(count, ComicArt.Backgrounds.Count, ComicArt.Words.Count, max => random.Range(0, max));
        var (isLeft, isAbove) = (random.Unit() < 0.5f, random.Unit() < 0.5f);
        if (isPlayerLaughing) isAbove = isLeft;
        for (var i = 0; i < Slots.Count; i++)
        {
            Slots[i].Root.Active = i < bubbles.Count;
            if (i >= bubbles.Count) continue;
            Write(Slots[i], bubbles[i], isLeft);
            var (across, up) = (Beside + random.Range(0, Spread), Height + random.Range(0, Spread));
            Slots[i].Place = new(isLeft ? -across : across, isAbove ? MathF.Max(up, number?.Top + Reach ?? up) : MathF.Min(-up, number?.Bottom - Reach ?? -up));
            (isLeft, isAbove) = (!isLeft, !isAbove); // the second one takes the opposite corner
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

    protected override void OnLateUpdate()
    {
        if (head is null || cameras.Main?.Find(head.WorldPosition + Vector3.UnitY * HeadHeight, canvas) is not { } seen) return;
        var face = seen - canvas.Size / 2;
        foreach (var slot in Slots) slot.Root.Require<Placement>().Position = KeepOff(face, slot.Place);
    }

    /// <summary>
    /// Moves along with the face, but not under the feats in the middle of the upper half. Where the window has no room beside the face, the
    /// bubble slides up or down along an arc around it.
    /// </summary>
    private Vector2 KeepOff(Vector2 face, Vector2 place)
    {
        var most = canvas.Size.X / 2 - Margin;
        var x = Math.Clamp(face.X + place.X, -most, most);
        if (place.Y > 0 && x * MathF.Sign(place.X) < BesideFeats) x = MathF.CopySign(BesideFeats, place.X);
        var near = (x - face.X) / Beside;
        if (MathF.Abs(near) >= 1) return new(x, place.Y);
        var away = Above * MathF.Sqrt(1 - near * near);
        return new(x, place.Y > 0 ? MathF.Max(place.Y, face.Y + away) : MathF.Min(place.Y, face.Y - away));
    }

    private void Write(BubbleSlot slot, ComicBubblePicker.Bubble bubble, bool isLeft)
    {
        var (background, word) = (ComicArt.Backgrounds[bubble.BackgroundIndex], ComicArt.Words[bubble.TextIndex]);
        background.ShowOn(slot.Background, isLeft);
        slot.WordText.Transform.Placement!.Position = background.TextOffset;
        slot.WordText.Text = texts.GetTranslation(word.Text);
        slot.WordText.Color = word.Color;
    }
}
