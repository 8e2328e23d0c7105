using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Tweens;
using Farshot.Game.Core;
using Farshot.Game.Feedback.Audio;
using Farshot.Game.Items.Views;
using Farshot.Game.Menu.Rewards;
using Farshot.Game.UI.Kit;

namespace Farshot.Game.Features.Chests;

/// <summary>Card that leaps out of a chest face down and flips in the air. A rarer one takes longer.</summary>
public sealed class DrawnCard : Component
{
    public const float Width = 600;
    public const float Height = Width * 1.3f;
    public const float FlySeconds = 0.36f;

    /// <summary>Angle of the card in the air, in degrees.</summary>
    public const float Tilt = -3;

    [Inject] private readonly SoundManager sounds = null!;

    public required RewardLook Reward { get; set; }

    /// <summary>Both sides of the card; only one is visible.</summary>
    public required SceneObject Sides { get; set; }
    public required RewardCard Face { get; set; }
    public required SceneObject Back { get; set; }

    /// <summary>Strength of the effects round the card, from 0 to 1.</summary>
    public float Splendour => Reward.Rarity switch { RarityType.Epic => 1, RarityType.Rare => 0.6f, _ => 0 };

    /// <summary>Seconds for which the card trembles before the flip.</summary>
    private float Suspense => Reward.Rarity switch { RarityType.Epic => 0.42f, RarityType.Rare => 0.16f, _ => 0 };

    public static SceneObject Build(RewardLook reward)
    {
        var face = RewardCard.Build(reward, Width, tellsRarity: true);
        var back = Parts.Surface("Back", new CardBackSkin(), Placement.Fill());
        SceneObject sides = new("Sides") { Components = { Placement.Fill() }, Children = { face, back } };
        face.Active = false;
        return new("Drawn card")
        {
            Components = { Placement.Sized(Width, Height), new DrawnCard { Reward = reward, Sides = sides, Face = face, Back = back } },
            Children = { sides },
        };
    }

    /// <param name="from">The opening of the chest, in canvas coordinates.</param>
    /// <param name="revealed">Called when the face becomes visible.</param>
    public void Leap(Vector3 from, Action revealed)
    {
        Fly(from);
        Flip(revealed);
    }

    /// <summary>Makes room for the next card.</summary>
    public void Leave() => new Sequence().For(Transform)
        .Append(Transform.MoveLocalTo(Transform.Position + new Vector3(-1000, 60, 0), 0.2f).With(Ease.InQuad))
        .Join(Transform.TurnLocalTo(new(0, 0, 24), 0.2f)).Join(Transform.ScaleTo(0.7f, 0.2f))
        .Then(Object.Destroy);

    private void Fly(Vector3 from)
    {
        var end = Transform.Position;
        Transform.WorldPosition = from;
        Transform.Scale = new(0.12f);
        Transform.Rotation = Turn.ByAngles(0, 0, 50);
        new Sequence().For(Transform)
            .Append(Transform.MoveLocalTo(end, FlySeconds).With(Ease.OutBack))
            .Join(Transform.ScaleTo(1, FlySeconds).With(Ease.OutBack))
            .Join(Transform.TurnLocalTo(default, FlySeconds).With(Ease.OutCubic))
            .Append(Tween.Run(Transform, static (card, part) => card.Rotation = Turn.ByAngles(0, 0, 5 * part * MathF.Sin(part * 10 * MathF.PI)), Suspense));
    }

    private void Flip(Action revealed)
    {
        var sides = Sides.Transform;
        new Sequence().For(sides)
            .Append(sides.ScaleTo(new Vector3(0, 1.1f, 1), 0.08f).With(Ease.InQuad))
            .Call(() =>
            {
                ShowFace();
                revealed();
            })
            .Append(sides.ScaleTo(new Vector3(1.1f + 0.1f * Splendour), 0.09f).With(Ease.OutQuad))
            .Append(sides.ScaleTo(1, 0.3f).With(Ease.OutBack))
            .Join(sides.TurnLocalTo(new(0, 0, Tilt), 0.3f).With(Ease.OutBack))
            .After(FlySeconds * 0.7f + Suspense); // a common card flips while it still rises
    }

    private void ShowFace()
    {
        (Back.Active, Face.Active) = (false, true);
        sounds.Play("card_reveal");
        if (Reward.Rarity is RarityType.Epic) sounds.Play("card_epic");
        else if (Reward.Rarity is RarityType.Rare) sounds.Play("card_rare");
        if (Face.News is { } sticker) Stick(sticker.Transform);
        RewardCard.CountTowardsStar(Sides, Reward, Width);
    }

    /// <summary>Drops a sticker on the card, after a delay in which the card can be recognised.</summary>
    private void Stick(Transform sticker)
    {
        sticker.Scale = new(0);
        new Sequence().For(sticker)
            .Append(sticker.ScaleTo(2.2f, 0.01f))
            .Append(sticker.ScaleTo(1, 0.16f).With(Ease.InQuad))
            .Call(() => sounds.Play("stamp"))
            .Append(sticker.PunchScale(new(0.18f, -0.18f, 0), 0.25f, 8))
            .After(0.3f);
    }
}
