using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Tweens;
using Farshot.Game.Core;
using Farshot.Game.Core.Texts;
using Farshot.Game.Feedback.Audio;
using Farshot.Game.Items.Views;
using Farshot.Game.Match.Results;
using Farshot.Game.Menu.Rewards;
using Farshot.Game.UI.Effects;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Skins;
using Farshot.Game.UI.Screens;

namespace Farshot.Game.Features.Chests;

/// <summary>The interface over a chest being opened: its name, the cards one by one, and finally the overview.</summary>
public sealed class ChestShow : UiScreenBase
{
    private const float CardWidth = 600;
    private const float FlySeconds = 0.36f;

    // Bounds of the overview, between the ribbon and the button. Gaps are fractions of a card's width.
    private const float CardsTop = 316;
    private const float Footer = 280;
    private const float RoomWidth = 1040;
    private const float Gap = 0.082f;
    private const float RowGap = 0.176f;

    [Inject] private readonly Canvas canvas = null!;
    [Inject] private readonly SoundManager sounds = null!;

    private SceneObject? card;
    private Tween? hinting;

    /// <summary>The scene of the chest. Must be set by the caller that opens the screen.</summary>
    public ChestStage? Stage { get; set; }

    public required Translator NameText { get; set; }

    /// <summary>The number of cards left in the chest.</summary>
    public required Label Count { get; set; }
    public required SceneObject Deck { get; set; }

    /// <summary>Shown until the last card is drawn; then the other text.</summary>
    public required SceneObject TapToOpenText { get; set; }
    public required SceneObject ContinueText { get; set; }
    public required SceneObject CardPlace { get; set; }
    public required SceneObject Cards { get; set; }

    /// <summary>Covers the whole screen.</summary>
    public required Button NextCardButton { get; set; }
    public required Button CloseButton { get; set; }

    /// <summary>Everything except the curtain; hidden until the chest appears.</summary>
    public required SceneObject Content { get; set; }

    public required Curtain Curtain { get; set; }

    public static SceneObject Build()
    {
        var ribbon = Ribbons.Title("Chest.Gold", Tone.Red);
        var (tap, goOn) = (Hint("Chest.TapToOpen"), Hint("Match.TapToSkip"));
        goOn.Active = false;
        var count = Parts.Label("Count", "", TextStyles.Number with { Size = 50 }, Placement.Fill(new(4)));
        SceneObject deck = new("Deck")
        {
            Components = { Placement.At(1, 0, -56, 60, 150, 150), new Surface { Skin = new DeckSkin(), IsHitTarget = false } },
            Children =
            {
                new("Number")
                {
                    Components = { Placement.At(1, 0, 22, -12, 74, 74), new Surface { Skin = new WellSkin(), IsHitTarget = false } },
                    Children = { count },
                },
            },
        };
        SceneObject cardPlace = new("Card") { Components = { Placement.Around(0.5f, 0.6f, 0, 0, CardWidth, CardWidth * 1.3f) } };
        SceneObject cards = new("Cards") { Components = { Placement.At(0.5f, 1, 0, -CardsTop, RoomWidth, 900) } };
        var close = Buttons.Next(560, 170);
        close.Require<Button>().IsBackButton = true;
        close.Active = false;
        Button anywhere = new() { MergesDoubleClicks = true };
        var curtain = Curtain.Build();
        SceneObject content = new("Content")
        {
            Active = false,
            Components = { Placement.Fill() },
            Children = { ribbon, deck, cardPlace, cards, tap, goOn, new("Anywhere") { Components = { Placement.Fill(), new HitArea(), anywhere } }, close },
        };
        return new("Chest Show")
        {
            Components =
            {
                Placement.Fill(),
                new ChestShow
                {
                    NameText = ribbon.GetInTree<Translator>()!, Count = count.Require<Label>(), Deck = deck, TapToOpenText = tap, ContinueText = goOn,
                    CardPlace = cardPlace, Cards = cards,
                    NextCardButton = anywhere, CloseButton = close.Require<Button>(), Content = content, Curtain = curtain.Require<Curtain>(),
                },
            },
            Children = { content, curtain },
        };
    }

    /// <summary>Shows the state before the first tap.</summary>
    public void Present(string nameKey, int cards)
    {
        Content.Active = true;
        NameText.Key = nameKey;
        ShowCount(cards);
        ShowHint(TapToOpenText, after: 0.8f); // the chest has landed by then
    }

    /// <summary>Handles a tap: the chest reacts at once and gives its next card as soon as possible.</summary>
    /// <param name="left">The number of cards left after it.</param>
    public void Take(RewardLook reward, int left)
    {
        hinting?.Kill();
        TapToOpenText.Active = false;
        if (Stage is { } stage) stage.Give(() => Reveal(reward, left));
        else Reveal(reward, left);
    }

    /// <summary>
    /// Reveals the next card: it leaps out of the chest face down and flips in the air. The light shows the rarity before the flip,
    /// and a rarer card takes longer.
    /// </summary>
    public void Reveal(RewardLook reward, int left)
    {
        var tone = new CardSkin(reward.Rarity).Tone;
        var (splendour, suspense) = reward.Rarity switch { RarityType.Epic => (1, 0.42f), RarityType.Rare => (0.6f, 0.16f), _ => (0f, 0f) };
        Stage?.LookAtCard(FlySeconds);
        Stage?.Blow(tone.Top, splendour / 3);
        (TapToOpenText.Active, ContinueText.Active) = (left > 0, left == 0);
        ShowHint(left > 0 ? TapToOpenText : ContinueText, after: 1.5f); // a hint only for players who hesitate
        ShowCount(left);
        if (card is not null) Whisk(card);

        var face = RewardCard.Build(reward, CardWidth, tellsRarity: true);
        var back = Parts.Surface("Back", new CardBackSkin(), Placement.Fill());
        SceneObject turning = new("Turning") { Components = { Placement.Fill() }, Children = { face, back } };
        card = new("Flying") { Components = { Placement.Sized(CardWidth, CardWidth * 1.3f) }, Children = { turning } };
        face.Active = false;
        CardPlace.Children.Add(card);
        var flying = card.Transform;
        var end = flying.Position;
        flying.WorldPosition = Mouth;
        flying.Scale = new(0.12f);
        flying.Rotation = Turn.ByAngles(0, 0, 50);
        new Sequence().For(flying)
            .Append(flying.MoveLocalTo(end, FlySeconds).With(Ease.OutBack))
            .Join(flying.ScaleTo(1, FlySeconds).With(Ease.OutBack))
            .Join(flying.TurnLocalTo(default, FlySeconds).With(Ease.OutCubic))
            .Append(Tween.Run(flying, static (card, part) => card.Rotation = Turn.ByAngles(0, 0, 5 * part * MathF.Sin(part * 10 * MathF.PI)), suspense));
        new Sequence().For(turning.Transform)
            .Append(turning.Transform.ScaleTo(new Vector3(0, 1.1f, 1), 0.08f).With(Ease.InQuad))
            .Call(() =>
            {
                (back.Active, face.Active) = (false, true);
                sounds.Play("card_reveal");
                if (reward.Rarity is RarityType.Epic) sounds.Play("card_epic");
                else if (reward.Rarity is RarityType.Rare) sounds.Play("card_rare");
                if (face.Find("New") is { } sticker) Slap(sticker);
                RewardCard.CountTowardsStar(turning, reward, CardWidth);
                if (splendour == 0) return;
                Stage?.Blow(tone.Top, splendour);
                Stage?.Hall.ShakeCamera(0.08f * splendour);
                StarSparks.Burst(CardPlace, 1500 * splendour, tone.Top);
            })
            .Append(turning.Transform.ScaleTo(new Vector3(1.1f + 0.1f * splendour), 0.09f).With(Ease.OutQuad))
            .Append(turning.Transform.ScaleTo(1, 0.3f).With(Ease.OutBack))
            .Join(turning.Transform.TurnLocalTo(new(0, 0, -3), 0.3f).With(Ease.OutBack))
            .After(FlySeconds * 0.7f + suspense); // a common card flips while it still rises
    }

    /// <summary>Moves all cards to their places in the overview, one after the other. The last one is the card still in the air.</summary>
    public void ShowAll(IReadOnlyList<RewardLook> rewards)
    {
        Stage?.LookAtAll(0.6f);
        Stage?.Blow(TreasureHall.Promise, 0.5f);
        (TapToOpenText.Active, ContinueText.Active, Deck.Active) = (false, false, false);
        Stage?.Hall.Confetti.Play();
        card?.Destroy();
        card = null;
        var (columns, width) = Arrange(rewards.Count);
        var gap = width * Gap;
        for (var i = 0; i < rewards.Count; i++)
        {
            var (row, column) = Math.DivRem(i, columns);
            var inRow = Math.Min(columns, rewards.Count - row * columns);
            var made = RewardCard.Build(rewards[i], width);
            var place = made.Require<Placement>();
            place.AnchorMin = place.AnchorMax = new(0.5f, 1);
            var height = place.SizeDelta.Y;
            place.Position = new((column - (inRow - 1) / 2f) * (width + gap), -height / 2 - row * (height + width * RowGap));
            Cards.Children.Add(made);
            var end = made.Transform.Position;
            var isInAir = i == rewards.Count - 1;
            made.Transform.WorldPosition = CardPlace.Transform.WorldPosition;
            made.Transform.Scale = new(isInAir ? CardWidth / width : 0);
            made.Transform.Rotation = Turn.ByAngles(0, 0, isInAir ? -3 : 20 - 14 * column);
            new Sequence().For(made.Transform)
                .Append(made.Transform.MoveLocalTo(end, 0.32f).With(Ease.OutCubic))
                .Join(made.Transform.ScaleTo(1.08f, 0.26f).With(Ease.OutQuad))
                .Join(made.Transform.TurnLocalTo(default, 0.32f).With(Ease.OutBack))
                .Call(() => sounds.Play("reward_appear"))
                .Append(made.Transform.ScaleTo(1, 0.16f).With(Ease.OutBack))
                .After(0.07f * (rewards.Count - 1 - i)); // the card in the air makes room for the others
        }
    }

    /// <summary>The fewest columns with which all cards fit between the ribbon and the button.</summary>
    private (int Columns, float Width) Arrange(int count)
    {
        var room = Object.Require<Placement>().Size.Y - CardsTop - Footer;
        for (var columns = count is 1 or 2 or 4 ? Math.Min(count, 2) : 3; ; columns++)
        {
            var width = Math.Min(columns < 3 ? 360 : 318, RoomWidth / (columns + (columns - 1) * Gap));
            var rows = (count + columns - 1) / columns;
            if (columns >= count || rows * width * (RewardCard.Shape + RowGap) <= room) return (columns, width);
        }
    }

    /// <summary>Lets the player continue, or double money and gems for a video first.</summary>
    /// <param name="doubled">All cards as in the overview; empty if nothing in the chest can be doubled.</param>
    public void ShowClose(IReadOnlyList<RewardLook> doubled)
    {
        foreach (var (shown, reward) in Cards.Children.Zip(doubled)) DoubleRewardButton.AddTo(shown, reward);
        NextCardButton.Object.Active = false;
        CloseButton.Object.Active = true;
        CloseButton.Object.PopIn();
    }

    /// <summary>The opening of the chest, in canvas coordinates.</summary>
    private Vector3 Mouth => Stage is { } stage ? new(canvas.FromPixels(stage.Mouth), 0) : CardPlace.Transform.WorldPosition;

    /// <summary>Drops a sticker on the card, after a delay in which the card can be recognised.</summary>
    private void Slap(SceneObject sticker)
    {
        sticker.Transform.Scale = new(0);
        new Sequence().For(sticker.Transform)
            .Append(sticker.Transform.ScaleTo(2.2f, 0.01f))
            .Append(sticker.Transform.ScaleTo(1, 0.16f).With(Ease.InQuad))
            .Call(() => sounds.Play("stamp"))
            .Append(sticker.Transform.PunchScale(new(0.18f, -0.18f, 0), 0.25f, 8))
            .After(0.3f);
    }

    /// <summary>Removes the previous card.</summary>
    private static void Whisk(SceneObject old)
    {
        var gone = old.Transform;
        new Sequence().For(gone)
            .Append(gone.MoveLocalTo(gone.Position + new Vector3(-1000, 60, 0), 0.2f).With(Ease.InQuad))
            .Join(gone.TurnLocalTo(new(0, 0, 24), 0.2f)).Join(gone.ScaleTo(0.7f, 0.2f))
            .Then(old.Destroy);
    }

    private void ShowHint(SceneObject text, float after)
    {
        var label = text.Require<Label>();
        hinting?.Kill();
        label.Alpha = 0;
        hinting = label.FadeTo(1, 0.2f).After(after).While(this);
    }

    private void ShowCount(int cards)
    {
        Count.Text = $"{cards}";
        Deck.Active = cards > 0;
    }

    private static SceneObject Hint(string key)
    {
        var style = TextStyles.Golden(84);
        var hint = Parts.Label("Hint", "", style, Placement.At(0.5f, 0, 0, 84, 580, 130)).Translate(key);
        hint.Add(new Breathing());
        return hint;
    }

    private sealed class Breathing : Component
    {
        protected override void OnEnable() =>
            Transform.ScaleTo(1.07f, 0.55f).With(Ease.InOutSine).On(TweenClock.Unscaled).Repeat(mode: LoopMode.BackAndForth).While(this);
    }

    /// <summary>A stack of cards that lie face down.</summary>
    private sealed record DeckSkin : Skin
    {
        private static readonly CardBackSkin Back = new();

        public override float Ends => float.PositiveInfinity;

        public override void Draw(Painter painter, float width, float height)
        {
            var canvas = painter.Canvas;
            foreach (var angle in (ReadOnlySpan<float>)[-16, -4, 9])
            {
                canvas.Save();
                canvas.Translate(width / 2, height);
                canvas.RotateDegrees(angle);
                canvas.Translate(-CardBackSkin.Width / 2, -CardBackSkin.Height - 1);
                Back.Draw(painter, CardBackSkin.Width, CardBackSkin.Height);
                canvas.Restore();
            }
        }
    }
}
