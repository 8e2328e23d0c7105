using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Tweens;
using Farshot.Game.Modes;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Icons;

namespace Farshot.Game.Features.Tourneys.Screens;

/// <summary>A slot of the bracket: empty, or with the portrait of a member.</summary>
public sealed class MemberSlot : Component
{
    private const float Rim = 0.065f; // share of the size: wide enough to show the slot's colour round a portrait with its own background

    public required Surface Frame { get; set; }
    public required Image Face { get; set; }
    public required SceneObject Placeholder { get; set; }

    /// <summary>Flashes when a member takes the slot.</summary>
    public required Image Flash { get; set; }

    /// <summary>Null on small slots, which show only the portrait.</summary>
    public Label? Name { get; set; }

    /// <summary>Marks the player's opponent in this round.</summary>
    public required SceneObject Opponent { get; set; }

    /// <summary>Replaces a member who has won the round of this slot.</summary>
    public required SceneObject PassedIcon { get; set; }

    /// <summary>Marks an eliminated member.</summary>
    public required SceneObject DeadIcon { get; set; }

    /// <param name="empty">The colours of an empty slot.</param>
    public static SceneObject Build(float size, bool hasName, (Color Top, Color Bottom) empty)
    {
        Surface frame = new() { Skin = new EmptySkin(empty.Top, empty.Bottom), IsHitTarget = false };
        Image face = new() { KeepsShape = true, IsHitTarget = false };
        Image flash = new() { Picture = new GlowPicture(), IsHitTarget = false, Alpha = 0 };
        var placeholder = Parts.Label("Placeholder", "?", TextStyles.Title with { Size = size * 0.5f, Outline = 0, Drop = 0 }, Placement.Fill(),
            Color.White.WithAlpha(0.22f));
        SceneObject slot = new("Member")
        {
            Components = { Placement.Sized(size, size) },
            Children =
            {
                new("Flash") { Components = { Placement.Sized(size * 2, size * 2), flash } },
                new("Frame") { Components = { Placement.Fill(), frame } },
                new("Window")
                {
                    Components = { Placement.Fill(new(size * Rim)), new Mask { Radius = size * 0.17f } },
                    Children = { new("Face") { Components = { Placement.Fill(), face } } },
                },
                placeholder,
            },
        };
        var opponent = Parts.Icon("Opponent", PlaceIcons.Duel, Placement.Around(1, 1, -size * 0.08f, -size * 0.08f, size * 0.4f));
        var passed = Parts.Icon("Passed", SignIcons.Check, Placement.Sized(size * 0.62f, size * 0.62f));
        var dead = Parts.Icon("Dead", SignIcons.Close, Placement.Around(1, 1, -size * 0.1f, -size * 0.1f, size * 0.34f));
        foreach (var mark in new[] { opponent, passed, dead })
        {
            mark.Active = false;
            slot.Children.Add(mark);
        }
        Label? name = null;
        if (hasName)
        {
            var plate = Parts.Label("Name", "", TextStyles.Number with { Size = 44, MinSize = 24, Outline = 6 }, Placement.At(0.5f, 0, 0, -34, size + 20, 56));
            slot.Children.Add(plate);
            name = plate.Label;
        }
        slot.Add(new MemberSlot { Frame = frame, Face = face, Placeholder = placeholder, Flash = flash, Name = name, Opponent = opponent, PassedIcon = passed, DeadIcon = dead });
        return slot;
    }

    /// <param name="tint">Tint of the portrait; white for none.</param>
    public void Show(IRankedMember member, Tone tone, Color tint)
    {
        Placeholder.Active = false;
        (Face.Picture, Face.Color) = (member.Avatar ?? SignIcons.Person, tint);
        Frame.Skin = new PlaceSkin(tone);
        Name?.Text = member.Nickname;
        Name?.Color = member.IsPlayer ? Tone.Gold.Top : Color.White;
    }

    /// <summary>Shows the health with which a member enters the round.</summary>
    /// <param name="share">From 0 to 1.</param>
    public void ShowHealth(float share, Tone tone)
    {
        var size = Object.Require<Placement>().SizeDelta.X;
        var bar = Bars.Progress(size + 8, 34, tone, share).Hang(0.5f, 0, 0, Name is null ? -22 : 24); // above the name
        Object.Children.Add(bar);
    }

    /// <summary>Animates the arrival of a member: the portrait drops onto the slot.</summary>
    public void Arrive()
    {
        Object.SiblingIndex = int.MaxValue; // above its neighbours
        Transform.Scale = new(1.5f);
        new Sequence()
            .Append(Transform.ScaleTo(0.88f, 0.12f).With(Ease.InQuad))
            .Append(Transform.ScaleTo(1, 0.25f).With(Ease.OutBack)).While(this);
        Flash.Alpha = 0;
        new Sequence().Wait(0.1f).Append(Flash.FadeTo(1, 0.03f)).Append(Flash.FadeTo(0, 0.5f).With(Ease.OutQuad)).While(this);
    }

    private sealed class GlowPicture() : Drawing(200, 200)
    {
        protected override void Draw(Painter painter) => painter.Glow(100, 100, 100, Color.Parse("#fff0b8"));
    }

    private sealed record EmptySkin(Color Top, Color Bottom) : Skin
    {
        public override float Ends => float.PositiveInfinity;

        public override void Draw(Painter painter, float width, float height)
        {
            var radius = Ground(painter, width, height);
            painter.Box(0, 0, width, height, radius, Top, Bottom);
            painter.Rim(0, 0, width, height, radius, 6, KitColors.Shade.WithAlpha(0.5f));
        }
    }

    private sealed record PlaceSkin(Tone Tone) : Skin
    {
        public override float Ends => float.PositiveInfinity;

        public override void Draw(Painter painter, float width, float height)
        {
            var radius = Ground(painter, width, height);
            painter.Box(0, 0, width, height, radius, Color.Lerp(Tone.Top, Color.White, 0.5f), Tone.Lip);
            painter.Box(7, 7, width - 14, height - 14, radius - 7, Tone.Top, Tone.Bottom);
            painter.Glow(width / 2, height * 0.45f, width * 0.5f, Color.White.WithAlpha(0.5f));
        }
    }

    /// <summary>Draws the shadow and the outline.</summary>
    /// <returns>The corner radius of the slot.</returns>
    private static float Ground(Painter painter, float width, float height)
    {
        var radius = width * 0.24f;
        painter.Shadow(2, 10, width - 4, height, radius, 18, KitColors.Shade.WithAlpha(0.5f));
        painter.Box(-5, -5, width + 10, height + 10, radius + 5, KitColors.Ink);
        return radius;
    }
}
