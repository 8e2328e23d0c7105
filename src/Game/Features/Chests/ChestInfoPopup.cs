using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Text;
using Farshot.Game.Core;
using Farshot.Game.Core.Texts;
using Farshot.Game.Items;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Icons;
using Farshot.Game.UI.Kit.Skins;
using Farshot.Game.UI.Screens;

namespace Farshot.Game.Features.Chests;

/// <summary>Popup with the possible contents of a chest and their odds.</summary>
public sealed class ChestInfoPopup : UiScreenBase
{
    private const float Width = 880;
    private const float TileSize = 164;
    private const float BarGap = 18;
    private const float StageHeight = 390;
    private const int TilesInRow = 5;
    private const float BarHeight = 84;
    private const float EachWidth = 250; // of the text beside a bar

    /// <summary>The odds of a rarity: its chance in percent, and the possible items.</summary>
    /// <param name="IsEven">All of the items are equally likely, so that the chance of each can be shown.</param>
    public sealed record Odds(RarityType Rarity, int Chance, IReadOnlyList<string> Items, bool IsEven = true);

    public required Translator NameText { get; set; }
    public required FilePicture ChestImage { get; set; }
    public required Translator CardsText { get; set; }

    /// <summary>The amount of money in the chest.</summary>
    public required Label MoneyText { get; set; }

    /// <summary>The best rarity, and the number of chests within which it is guaranteed.</summary>
    public required SceneObject Guarantee { get; set; }
    public required Translator GuaranteedRarity { get; set; }
    public required Translator GuaranteedWithin { get; set; }

    /// <summary>One entry for each rarity, always visible.</summary>
    public required SceneObject Chances { get; set; }

    /// <summary>Scrollable list of all possible items.</summary>
    public required SceneObject Items { get; set; }
    public required Placement List { get; set; }
    public required Button CloseButton { get; set; }

    public static SceneObject Build()
    {
        var window = Panels.Popup("", Width + 100, 1600).Translate("Chest.Gold");
        var chest = FilePicture.Build("Chest", "", Placement.At(0, 0.5f, 0, 10, 470, 470));
        var cards = Counters.Pill(CurrencyIcons.Card, "", 84).Hang(0.5f, 1, 208, -48).Translate("Chest.Cards", 4);
        var money = Counters.Pill(CurrencyIcons.Money, "", 58).Hang(0.5f, 1, 208, -152);
        var rarity = Parts.Label("Rarity", "", TextStyles.Golden(50), Placement.AlongTop(56)).Translate("Rarity.Epic");
        var within = Parts.Label("Text", "", TextStyles.Number with { Size = 38, MinSize = 26, Wraps = true, Leading = 1 }, Placement.AlongBottom(90))
            .Translate("Chest.Guaranteed", 1);
        SceneObject guarantee = new("Guarantee")
        {
            Components = { Placement.At(0.5f, 0, 208, 20, 420, 146) },
            Children = { rarity, within },
        };
        SceneObject stage = new("Stage")
        {
            Components = { Placement.AlongTop(StageHeight), new Surface { Skin = new StageSkin(), IsHitTarget = false } },
            Children = { chest, cards, money, guarantee },
        };
        var sections = Columns.Build("Sections", 24, new(0, 10, 0, 30));
        var bars = Columns.Build("Odds", BarGap);
        bars.Require<Placement>().Position = new(0, -StageHeight - 20);
        var list = Placement.Fill(new(-10, 0, -10, -16));
        window.Content.Children.AddRange(stage, bars, Columns.Window(sections, list, isOnPaper: true));
        return Panels.Screen(window, new ChestInfoPopup
        {
            NameText = window.Ribbon.Translator,
            ChestImage = chest.Require<FilePicture>(),
            CardsText = cards.Translator,
            MoneyText = money.Label,
            Guarantee = guarantee,
            GuaranteedRarity = rarity.Translator,
            GuaranteedWithin = within.Translator,
            Chances = bars,
            Items = sections,
            List = list,
            CloseButton = window.AddClose(),
        });
    }

    /// <param name="picture">The file of the chest's picture.</param>
    /// <param name="money">The amount of money in the chest; empty for none.</param>
    /// <param name="odds">From the lowest rarity to the best.</param>
    /// <param name="chestsToBest">Within how many chests the best rarity is guaranteed; null for no guarantee.</param>
    public void Initialize(string nameKey, string picture, int cards, string money, IReadOnlyList<Odds> odds, int? chestsToBest = null)
    {
        Guarantee.Active = chestsToBest is not null;
        if (chestsToBest is { } chests)
        {
            GuaranteedRarity.Key = $"Rarity.{odds[^1].Rarity}";
            GuaranteedWithin.Values = [chests];
        }
        NameText.Key = nameKey;
        ChestImage.Path = picture;
        CardsText.Values = [cards];
        MoneyText.Text = money;
        MoneyText.Object.Parent!.Active = money.Length > 0;
        Chances.Clear();
        Items.Clear();
        var barWidth = Width - 8 - (odds.Any(static row => row.IsEven) ? EachWidth : 0);
        foreach (var row in odds)
        {
            Chances.Children.Add(BuildBar(row, barWidth));
            Items.Children.Add(BuildItems(row));
        }
        var top = StageHeight + 20 + odds.Count * (BarHeight + BarGap);
        (List.Position, List.SizeDelta) = (new(0, (-16 - top) / 2), new(20, 16 - top));
    }

    protected override void OnCreate() => CloseButton.OnPointerClick += Close;

    private static SceneObject BuildBar(Odds row, float width)
    {
        var tone = new CardSkin(row.Rarity).Tone;
        var each = $"{Numbers.Write(row.Chance / (float)row.Items.Count, "0.####")}%";
        var bar = Bars.Progress(width, BarHeight, tone, row.Chance / 100f).Hang(0, 0.5f, 0, 0);
        bar.Children.Add(Parts.Label("Chance", $"{row.Chance}%", TextStyles.Title with { Size = 60 }, Placement.At(0, 0.5f, 22, 0, 170, 84)));
        bar.Children.Add(Parts.Label("Name", "", TextStyles.Number with { Size = 46, Side = TextSide.Left }, Placement.At(0, 0.5f, 212, 0, 360, 70))
            .Translate($"Rarity.{row.Rarity}"));
        SceneObject line = new("Line") { Components = { Placement.Sized(Width - 8, BarHeight) }, Children = { bar } };
        if (row.IsEven) line.Children.Add(Parts.Label("Each", "", new(32) { MinSize = 24 }, Placement.At(1, 0.5f, 0, 0, EachWidth - 16, 60)).Translate("DropChancePopup.AllItems", each));
        return line;
    }

    private static SceneObject BuildItems(Odds row)
    {
        SceneObject items = new("Items")
        {
            Components =
            {
                new Placement { SizeDelta = new(Width, 0), Fit = Fit.Height },
                new GridGroup { CellSize = new(TileSize), Spacing = new(15, 15), Columns = TilesInRow, Alignment = new(0.5f, 1), AlignsLastLine = true },
            },
        };
        foreach (var item in row.Items)
        {
            items.Children.Add(new("Item")
            {
                Components = { Placement.Sized(TileSize, TileSize), new BitmapCache(), new Surface { Skin = new TileSkin(row.Rarity), IsHitTarget = false } },
                Children = { FilePicture.Build("Icon", ItemPicture.PathOf(item), Placement.Fill(new(8))) },
            });
        }
        return items;
    }

    /// <summary>Background of a tile, in the colours of a rarity.</summary>
    private sealed record TileSkin(RarityType Rarity) : Skin
    {
        public override void Draw(Painter painter, float width, float height)
        {
            var tone = new CardSkin(Rarity).Tone;
            painter.Box(0, 0, width, height, 24, KitColors.Ink);
            painter.Box(5, 5, width - 10, height - 10, 19, tone.Top, tone.Bottom);
            painter.Glow(width / 2, height / 2, width * 0.46f, Color.White.WithAlpha(0.5f));
            painter.Rim(5, 5, width - 10, height - 10, 19, 4, Color.White.WithAlpha(0.5f));
        }
    }
}
