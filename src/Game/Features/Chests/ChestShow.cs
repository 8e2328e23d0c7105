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
using Farshot.Game.UI.Tweening;

namespace Farshot.Game.Features.Chests;

/// <summary>The interface over a chest being opened: its name, the cards one by one, and finally the overview.</summary>
public sealed class ChestShow : UiScreenBase
{
    [Inject] private readonly Canvas canvas = null!;

    private DrawnCard? card;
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

    /// <summary>All cards, after the last one was drawn.</summary>
    public required ChestOverview Overview { get; set; }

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
        SceneObject cardPlace = new("Card") { Components = { Placement.Around(0.5f, 0.6f, 0, 0, DrawnCard.Width, DrawnCard.Height) } };
        var cards = ChestOverview.Build();
        var close = Buttons.Next(560, 170);
        close.Require<Placement>().Position = new(0, 135); // below the chest
        close.Active = false;
        Button anywhere = new() { MergesDoubleClicks = true, IsBackButton = true };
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
                    NameText = ribbon.GetInTree<Translator>()!, Count = count.Label, Deck = deck, TapToOpenText = tap, ContinueText = goOn,
                    CardPlace = cardPlace, Overview = cards.Require<ChestOverview>(),
                    NextCardButton = anywhere, CloseButton = close.Button, Content = content, Curtain = curtain.Require<Curtain>(),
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

    /// <summary>Reveals the next card. The light from the chest shows its rarity before it flips.</summary>
    public void Reveal(RewardLook reward, int left)
    {
        (TapToOpenText.Active, ContinueText.Active) = (left > 0, left == 0);
        ShowHint(left > 0 ? TapToOpenText : ContinueText, after: 1.5f); // a hint only for players who hesitate
        ShowCount(left);

        card?.Leave();
        var drawn = DrawnCard.Build(reward);
        CardPlace.Children.Add(drawn);
        card = drawn.Require<DrawnCard>();
        var (color, splendour) = (new CardSkin(reward.Rarity).Tone.Top, card.Splendour);
        Stage?.LookAtCard(DrawnCard.FlySeconds);
        Stage?.Blow(color, splendour / 3);
        card.Leap(Mouth, revealed: () =>
        {
            if (splendour == 0) return;
            Stage?.Blow(color, splendour);
            Stage?.Hall.ShakeCamera(0.08f * splendour);
            StarSparks.Burst(CardPlace, 1500 * splendour, color);
        });
    }

    /// <summary>Moves all cards to their places in the overview.</summary>
    public void ShowAll(IReadOnlyList<RewardLook> rewards)
    {
        Stage?.LookAtAll(0.6f);
        Stage?.Blow(TreasureHall.Promise, 0.5f);
        Stage?.Hall.Confetti.Play();
        TapToOpenText.Active = ContinueText.Active = Deck.Active = false;
        card?.Object.Destroy();
        card = null;
        Overview.Deal(rewards, CardPlace.Transform.WorldPosition);
    }

    /// <summary>Lets the player continue, or double money and gems for a video first.</summary>
    /// <param name="doubled">All cards as in the overview; empty if nothing in the chest can be doubled.</param>
    /// <param name="placement">The chest's own, for reports.</param>
    public void ShowClose(IReadOnlyList<RewardLook> doubled, string? placement = null)
    {
        foreach (var (shown, reward) in Overview.Object.Children.OfType<RewardCard>().Zip(doubled)) DoubleRewardButton.AddTo(shown, reward, placement);
        NextCardButton.Object.Active = false;
        CloseButton.Object.Active = true;
        CloseButton.Object.PopIn();
    }

    /// <summary>The opening of the chest, in canvas coordinates.</summary>
    private Vector3 Mouth => Stage is { } stage ? new(canvas.FromPixels(stage.Mouth), 0) : CardPlace.Transform.WorldPosition;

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
        hint.Add(UIAnimation.Swing(AnimationType.Scale, new(1), new(1.07f), 0.55f));
        return hint;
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
