using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Tweens;
using Farshot.Game.Combat.Portraits;
using Farshot.Game.Core;
using Farshot.Game.Core.Texts;
using Farshot.Game.UI.Effects;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Icons;
using Farshot.Game.UI.Kit.Skins;

namespace Farshot.Game.Features.ActionTournament.Screens;

/// <summary>Screen of the costume store. The fighter wears the costume, with missing parts as silhouettes.</summary>
public sealed class ActionTournamentStoreView : ActionTournamentBaseView
{
    private const float LeapSeconds = 0.3f;
    private const float HoldSeconds = 0.3f;
    private const float FlightSeconds = 0.5f;

    public required Translator Title { get; set; }
    public required IReadOnlyList<ActionTournamentStoreCard> Cards { get; set; }
    public required ActionTournamentStoreProgressBar Exchange { get; set; }
    public required SimpleTextAnim Shards { get; set; }
    public required FighterPortrait Figure { get; set; }
    public required Button PreviewButton { get; set; }
    public required Button TableButton { get; set; }

    /// <summary>Replaces the remaining time when the tournament is over.</summary>
    public required SceneObject LastChance { get; set; }

    /// <summary>Target of the card animation, visible only during it.</summary>
    public required Placement Armory { get; set; }

    public static SceneObject Build(TournamentLook look)
    {
        var head = EventHeader.Build(look.NameKey, look.Emblem);
        var lastChance = Counters.Pill(look.Shard, "", 58).Hang(0.5f, 1, 0, -206).Translate("AT.LastChance");
        lastChance.Active = false;
        head.Children.Add(lastChance);
        FighterPortrait figure = new() { Size = (1000, 1100), Eye = new(-1.1f, 1.15f, 3.9f), Target = new(0, 0.93f, 0) };
        var stage = Parts.Film("Figure", figure, At(218, 960, 1056));
        var exchange = ActionTournamentStoreProgressBar.Build(look, 620).Hang(0.5f, 0, -126, 548);
        var shards = Counters.Currency(look.Shard, "", 200).Hang(1, 0, -44, 545);
        var count = shards.Add(new SimpleTextAnim { Text = shards.Label });
        var preview = Buttons.Place(SlotIcons.Uniform, "", Tone.Blue).Translate("Costume.Try").Hang(1, 1, -48, -330);
        var table = Buttons.Place(PlaceIcons.Trophy, "", Tone.Violet).Translate("AT.Table").Hang(0, 1, 48, -330);
        var armory = Parts.Icon("Armory", PlaceIcons.Armory, Placement.Around(1, 1, -114, -610, 150));
        armory.Transform.Scale = new(0);
        SceneObject cards = new("Cards")
        {
            Components = { Placement.At(0.5f, 0, 0, 66, 1060, ActionTournamentStoreCard.Height), new HorizontalGroup { Spacing = 12 } },
        };
        foreach (var slot in ActionTournamentStoreModel.Slots) cards.Children.Add(ActionTournamentStoreCard.Build(slot, look));
        ActionTournamentStoreView view = new()
        {
            Title = head.Translator,
            Cards = [.. cards.Children.Select(static card => card.Require<ActionTournamentStoreCard>())],
            Exchange = exchange.Require<ActionTournamentStoreProgressBar>(),
            Shards = count,
            Figure = figure,
            Timer = head.AddTimer(),
            PreviewButton = preview.Button,
            TableButton = table.Button,
            LastChance = lastChance,
            Armory = armory.Require<Placement>(),
            CloseButtons = [head.AddClose()],
        };
        var stand = Parts.Surface("Stand", new PodiumSkin(look.Accent), At(-250, 640, 184));
        TournamentBackdrop backdrop = new() { Look = look, Behind = stage.Require<Placement>() };
        return Panels.Page(view,
            new("Backdrop") { Components = { Placement.Fill(), backdrop } },
            Panels.Frame(stand, stage, head, preview, table, exchange, shards, cards, armory));
    }

    /// <summary>Switches to the final offer after the end, without a button for the leaderboard.</summary>
    public void ShowFinalOffer()
    {
        TableButton.Object.Active = Timer!.Object.Parent!.Active = false;
        LastChance.Active = true;
    }

    /// <summary>Animates a new card from its place to the fighter, and from there into the armory.</summary>
    /// <param name="covered">Called while the card hides the fighter, whose look can then change unseen.</param>
    public Task PlayCardAnimation(ActionTournamentStoreCard won, Action covered)
    {
        SceneObject card = new("Won card")
        {
            Components =
            {
                Placement.Sized(ActionTournamentStoreCard.Width, ActionTournamentStoreCard.CardHeight),
                new Surface { Skin = new CardSkin(RarityType.Epic), IsHitTarget = false },
            },
            Children = { FilePicture.Build("Icon", won.Icon.Path, Placement.Sized(184, 184)) },
        };
        Armory.Object.Parent!.Children.Add(card);
        card.Transform.WorldPosition = won.Icon.Transform.WorldPosition;
        return new Sequence()
            .Append(card.Transform.JumpTo(Figure.Transform.WorldPosition, 120, LeapSeconds).With(Ease.InOutSine))
            .Join(card.Transform.ScaleTo(1.7f, LeapSeconds).With(Ease.OutBack))
            .Join(Armory.Transform.ScaleTo(1, LeapSeconds).With(Ease.OutBack))
            .Call(covered)
            .Wait(HoldSeconds)
            .Call(() => StarSparks.Burst(Armory.Object.Parent!, 1500).WorldPosition = Figure.Transform.WorldPosition)
            .Append(card.Transform.JumpTo(Armory.Transform.WorldPosition, -120, FlightSeconds).With(Ease.InOutSine))
            .Join(card.Transform.ScaleTo(0.3f, FlightSeconds).With(Ease.InQuad))
            .Call(card.Destroy)
            .Append(Armory.Transform.PunchScale(new(0.25f), 0.25f, 2))
            .Append(Armory.Transform.ScaleTo(0, 0.2f).With(Ease.InQuad))
            .While(this).Completion();
    }

    private static Placement At(float up, float width, float height) => new() { Position = new(0, up), SizeDelta = new(width, height) };
}
