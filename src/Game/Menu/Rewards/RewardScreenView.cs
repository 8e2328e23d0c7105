using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Graphics;
using Farshot.Engine.Models;
using Farshot.Engine.Tweens;
using Farshot.Game.Feedback.Audio;
using Farshot.Game.Items;
using Farshot.Game.Items.Views;
using Farshot.Game.Match.Results;
using Farshot.Game.UI.Effects;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Skins;

namespace Farshot.Game.Menu.Rewards;

/// <summary>Reward screen: the fighter stands in the treasure hall, and the cards of the rewards are dealt one after another.</summary>
public sealed class RewardScreenView : Component
{
    /// <summary>Seconds between two cards, and after the last one.</summary>
    private const float DelayAfterCard = 0.7f;

    private const float CountSeconds = 0.6f;

    private const float CardWidth = 306;
    private const float Gap = 26;
    private const float ManyScale = 0.8f; // for four or more cards
    private const float Room = 1040;

    [Inject] private readonly SoundManager sounds = null!;

    public required SceneObject Cards { get; set; }
    public required Button ExitButton { get; set; }
    public required Curtain Curtain { get; set; }

    /// <param name="ribbon">The reason for the rewards, if there is a title for it.</param>
    public static SceneObject Build(SceneObject? ribbon = null)
    {
        ribbon ??= Ribbons.Title("Rewards.Title", Tone.Red);
        var curtain = Curtain.Build();
        var exit = Buttons.Next(560, 170);
        var shade = Parts.Surface("Shade", FadeSkin.To(KitColors.Shade.WithAlpha(0.9f)), Placement.AlongBottom(980));
        shade.Active = ribbon.Active = exit.Active = false; // until the hall is there
        SceneObject cards = new("Cards") { Components = { Placement.At(0.5f, 0, 0, 318, Room, CardWidth * RewardCard.Shape) } };
        return new("Rewards")
        {
            Components = { Placement.Fill(), new HitArea(),
                new RewardScreenView { Cards = cards, ExitButton = exit.Button, Curtain = curtain.Require<Curtain>() } },
            Children = { shade, ribbon, cards, exit, curtain },
        };
    }

    /// <summary>The hall with the fighter on the target.</summary>
    /// <param name="isCalm">Without confetti.</param>
    public static SceneObject BuildStage(SceneObject winner, Func<string, Model> load, Wardrobe wardrobe, bool isCalm = false)
    {
        var stage = TreasureHall.Build(load, wardrobe);
        winner.Transform.Rotation = Turn.ByAngles(0, 186);
        stage.Children.Add(winner);
        var hall = stage.Require<TreasureHall>();
        (hall.RayBrightness, hall.Confetti.PlaysAtOnce) = (0.6f, !isCalm);
        hall.Look(new(0, 1.55f, -6.5f), new(0, 0.62f, 0), 34, 1.25f, 0);
        return stage;
    }

    /// <summary>Shows the title and deals the cards. Their places are fixed from the start, so that nothing moves.</summary>
    public void ShowRewards(IReadOnlyList<RewardLook> rewards, bool canDouble = true)
    {
        foreach (var part in Object.Children)
            if (part != Curtain.Object) part.Active = true;
        Cards.Transform.Scale = new(MathF.Min(rewards.Count > 3 ? ManyScale : 1, Room / (rewards.Count * (CardWidth + Gap) - Gap)));
        for (var i = 0; i < rewards.Count; i++)
        {
            var reward = rewards[i];
            var card = RewardCard.Build(reward, CardWidth);
            card.Require<Placement>().Position = new((i - (rewards.Count - 1) / 2f) * (CardWidth + Gap), 0);
            Cards.Children.Add(card);
            card.Transform.Rotation = Turn.ByAngles(0, 0, 14 - 9 * i);
            Deal(card, reward)
                .Wait((rewards.Count - 1 - i) * DelayAfterCard) // until all cards were dealt
                .Call(() =>
                {
                    if (canDouble) DoubleRewardButton.AddTo(card, reward);
                })
                .After(i * DelayAfterCard);
        }
    }

    /// <summary>Removes everything except the curtain.</summary>
    public void Clear()
    {
        foreach (var part in Object.Children.ToArray())
            if (part != Curtain.Object) part.Destroy();
    }

    /// <summary>Drops a card on its place, where its amount counts up.</summary>
    private Sequence Deal(RewardCard card, RewardLook reward)
    {
        const float SettleSeconds = 0.3f;
        var group = card.Require<Group>();
        SimpleTextAnim count = new() { Text = card.Amount, Duration = CountSeconds };
        card.Add(count);
        Count(0, animate: false);
        group.Alpha = 0;
        card.Transform.Scale = new(1.7f);
        return new Sequence().For(card.Transform)
            .Append(card.Transform.ScaleTo(0.94f, 0.28f).With(Ease.InQuad))
            .Join(card.Transform.TurnLocalTo(Vector3.Zero, 0.28f))
            .Join(group.FadeTo(1, 0.12f))
            .Call(() =>
            {
                Land(card);
                RewardCard.CountTowardsStar(card, reward, CardWidth);
                Count(reward.Amount, animate: true);
            })
            .Append(card.Transform.ScaleTo(1, SettleSeconds).With(Ease.OutBack))
            .Wait(Math.Max(0, CountSeconds - SettleSeconds));

        void Count(int amount, bool animate)
        {
            if (reward.Amount > 1) count.SetValue(amount, animate, number => $"{(reward.IsCurrency ? "" : "x")}{number}");
        }
    }

    /// <summary>Effects of a card that lands: stars fly, and the cards beside it jump.</summary>
    private void Land(SceneObject card)
    {
        sounds.Play("reward_appear");
        StarSparks.Burst(Cards, 760).WorldPosition = card.Transform.WorldPosition;
        foreach (var other in Cards.Children)
        {
            if (other == card) break; // the following cards are not visible yet
            if (other.Get<Group>() is not null) other.Transform.PunchPosition(new(0, 22, 0), 0.3f, vibrato: 7).While(this);
        }
    }
}
