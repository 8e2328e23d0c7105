/*
 * Builds the result page and plays its entrance. Show must come first: it sets the place, creates
 * the reward cards still transparent and decides through Confetti.Active whether the place counts
 * as good. ShowFighter and Celebrate both read that flag, and Celebrate fades in the cards that
 * Show has added. Without Celebrate the rewards stay invisible.
 */
using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Tweens;
using Farshot.Game.Combat.Portraits;
using Farshot.Game.Core.Texts;
using Farshot.Game.Events;
using Farshot.Game.Feedback.Audio;
using Farshot.Game.Items;
using Farshot.Game.Items.Views;
using Farshot.Game.UI.Effects;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Skins;
using Farshot.Game.UI.Tweening;

namespace Farshot.Game.Features.ActionTournament.Screens;

/// <summary>Result screen of a tournament: the player's place and its rewards.</summary>
public sealed class ActionTournamentRewardsView : ActionTournamentBaseView
{
    /// <summary>
    /// Width available to the row of cards. A card with its gap takes 264 + 26 = 290, so three
    /// cards (870) fit at full size and four (1160) are scaled down.
    /// </summary>
    private const float Room = 1000;
    private const float CardWidth = 264;
    private const float Gap = 26;
    /// <summary>
    /// Seconds before the first card starts; each further card starts CardDelay later, so the third
    /// starts after 0.7 + 2 * 0.3 = 1.3.
    /// </summary>
    private const float FirstCardDelay = 0.7f;
    private const float CardDelay = 0.3f;

    [Inject] private readonly SoundManager sounds = null!;

    public required Translator Place { get; set; }
    public required SceneObject Cards { get; set; }
    public required SceneObject Confetti { get; set; }
    public required FighterPortrait Figure { get; set; }
    public required Button ClaimButton { get; set; }

    public static SceneObject Build(TournamentLook look)
    {
        var head = EventHeader.Build(look.NameKey, look.Emblem);
        FighterPortrait figure = new() { Size = (1000, 1100), Eye = new(0.4f, 1.15f, 4.5f), Target = new(0, 1.06f, 0) };
        var stage = Parts.Film("Figure", figure, new() { Position = new(0, 218), SizeDelta = new(960, 1056) });
        SceneObject ribbon = new("Ribbon")
        {
            Components =
            {
                new Placement { Position = new(0, -230), SizeDelta = new(860, 180) },
                new Surface { Skin = new RibbonSkin(look.Accent), IsHitTarget = false },
            },
            Children = { Parts.Label("Title", "", TextStyles.Golden(92), Placement.Fill(new(110, 4, 110, 34))).Translate("AT.EndPlacement", 1) },
        };
        SceneObject cards = new("Cards")
        {
            Components = { Placement.At(0.5f, 0, 0, 268, Room, CardWidth * 1.304f), new HorizontalGroup { Spacing = Gap, Alignment = new(0.5f) } },
        };
        var claim = Buttons.AtFoot("AT.Claim");
        // Place is the translator on the ribbon's title, found in the ribbon's tree. Show changes
        // only its value, and the text key stays.
        ActionTournamentRewardsView view = new()
        {
            Place = ribbon.GetInTree<Translator>()!,
            Cards = cards,
            Confetti = new("Confetti") { Components = { Placement.Fill(), new Confetti() } },
            Figure = figure,
            ClaimButton = claim.Button,
        };
        var stand = Parts.Surface("Stand", new PodiumSkin(look.Accent), new() { Position = new(0, -250), SizeDelta = new(640, 184) });
        TournamentBackdrop backdrop = new() { Look = look, Behind = stage.Require<Placement>() };
        // The stand precedes the stage so that the fighter is drawn in front of it, and the
        // confetti lies behind the whole frame.
        return Panels.Page(view,
            new("Backdrop") { Components = { Placement.Fill(), backdrop } },
            view.Confetti,
            Panels.Frame(stand, stage, head, ribbon, cards, claim));
    }

    /// <param name="place">From 1.</param>
    public void Show(int place, IReadOnlyList<RewardLook> rewards)
    {
        // Also serves as the mark of a good place for ShowFighter and Celebrate.
        Confetti.Active = GoodPlaces.Include(place);
        Place.Values = [place];
        // Four cards give 1000 / 1160, a scale of about 0.86. One gap too many is counted, which
        // leaves a little air. Without rewards the float division gives infinity, and Min turns
        // that into 1.
        Cards.Transform.Scale = new(MathF.Min(1, Room / (rewards.Count * (CardWidth + Gap))));
        foreach (var reward in rewards)
        {
            // Cards are added to those already there, so Show is meant to be called once for a
            // view.
            var card = RewardCard.Build(reward, CardWidth);
            card.Require<Group>().Alpha = 0;
            Cards.Children.Add(card);
        }
    }

    /// <summary>Shows the fighter, who cheers only about a good place.</summary>
    public Task ShowFighter(BattleItemsSet worn) => Confetti.Active
        ? Figure.Show("robin", "victory", worn)
        : Figure.Show("robin", "hand_raise", worn with { Weapon = null });

    /// <summary>Animates the place and then each reward.</summary>
    public void Celebrate()
    {
        if (Confetti.Active) sounds.Play("applause");
        // Place sits on the title label; its parent is the ribbon, which leaps in together with
        // its text.
        var ribbon = Place.Object.Parent!;
        ribbon.PlayMotion("leap_in", delay: 0.3f);
        for (var i = 0; i < Cards.Children.Count; i++)
        {
            var card = Cards.Children[i];
            card.Transform.Scale = new(1.6f);
            // A card shrinks from 1.6 to 0.94 in 0.24 seconds and is opaque halfway through. Land
            // runs at the lowest point, and then the card springs back to 1. The second card
            // starts at 1.0 and lands at 1.24, before the first has finished only if the delays
            // are shortened below the 0.54 seconds a card takes.
            new Sequence().For(card.Transform)
                .Append(card.Transform.ScaleTo(0.94f, 0.24f).With(Ease.InQuad))
                .Join(card.Require<Group>().FadeTo(1, 0.12f))
                .Call(() => Land(card))
                .Append(card.Transform.ScaleTo(1, 0.3f).With(Ease.OutBack))
                .After(FirstCardDelay + i * CardDelay);
        }
    }

    private void Land(SceneObject card)
    {
        sounds.Play("reward_appear");
        StarSparks.Burst(Cards, 760).WorldPosition = card.Transform.WorldPosition;
    }
}
