using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.Combat.Portraits;
using Farshot.Game.Core;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Icons;

namespace Farshot.Game.Features.ActionTournament;

/// <summary>A costume is won part by part: what the fighter still lacks he wears as a shadow.</summary>
public sealed class CostumeStoreView : ActionTournamentBaseView
{
    private static readonly EquipmentSlotType[] Slots = [EquipmentSlotType.Axe, EquipmentSlotType.Bow, EquipmentSlotType.Spear, EquipmentSlotType.Uniform, EquipmentSlotType.Glasses];

    public required IReadOnlyList<CostumeCard> Cards { get; set; }
    public required ShardExchange Exchange { get; set; }
    public required Label Shards { get; set; }
    public required FighterPortrait Figure { get; set; }
    public required Button PreviewButton { get; set; }
    public required Button TableButton { get; set; }

    /// <param name="nameKey">What the costume is called.</param>
    public static SceneObject Build(TournamentLook look, string nameKey)
    {
        var head = EventHeads.Build(nameKey, look.Emblem);
        FighterPortrait figure = new() { Size = (1000, 1100), Eye = new(-1.1f, 1.15f, 3.9f), Target = new(0, 0.93f, 0) };
        var stage = Parts.Film("Figure", figure, At(218, 960, 1056));
        var exchange = ShardExchange.Build(look, 620);
        exchange.Require<Placement>().Hang(0.5f, 0, -126, 548);
        var shards = Counters.Currency(look.Shard, "", 200, hasMore: false);
        shards.Require<Placement>().Hang(1, 0, -44, 545);
        var preview = Buttons.Place(SlotIcons.Uniform, "", Tone.Blue);
        preview.Find("Text")!.Translate("Costume.Try");
        preview.Require<Placement>().Hang(1, 1, -48, -330);
        var table = Buttons.Place(PlaceIcons.Trophy, "", Tone.Violet);
        table.Find("Text")!.Translate("AT.Table");
        table.Require<Placement>().Hang(0, 1, 48, -330);
        SceneObject cards = new("Cards") { Components = { Placement.At(0.5f, 0, 0, 66, 1060, CostumeCard.Height), new HorizontalGroup { Spacing = 12 } } };
        foreach (var slot in Slots) cards.Children.Add(CostumeCard.Build(slot, look));
        CostumeStoreView view = new()
        {
            Cards = [.. cards.Children.Select(static card => card.Require<CostumeCard>())],
            Exchange = exchange.Require<ShardExchange>(),
            Shards = shards.Find("Text")!.Require<Label>(),
            Figure = figure,
            Timer = head.Find("Timer/Text")!.Require<Label>(),
            PreviewButton = preview.Require<Button>(),
            TableButton = table.Require<Button>(),
            CloseButtons = [head.Find("Close")!.Require<Button>()],
        };
        var stand = Parts.Surface("Stand", new PodiumSkin(look.Accent), At(-250, 640, 184));
        TournamentBackdrop backdrop = new() { Look = look, Behind = stage.Require<Placement>() };
        return Panels.Page(view, new("Backdrop") { Components = { Placement.Fill(), backdrop } }, Panels.Frame(stand, stage, head, preview, table, exchange, shards, cards));
    }

    private static Placement At(float up, float width, float height) => new() { Position = new(0, up), SizeDelta = new(width, height) };
}
