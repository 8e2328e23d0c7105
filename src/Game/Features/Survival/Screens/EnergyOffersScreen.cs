using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Icons;
using Farshot.Game.UI.Kit.Skins;
using Farshot.Game.UI.Screens;

namespace Farshot.Game.Features.Survival.Screens;

/// <summary>Popup with energy offers: one for a video and three packs.</summary>
public sealed class EnergyOffersScreen : AwaitableScreen
{
    public required IReadOnlyList<EnergyPack> Packs { get; set; }
    public required EnergyGift Gift { get; set; }
    public required Button CloseButton { get; set; }

    public static SceneObject Build()
    {
        const float GiftHeight = 124;
        var popup = Panels.Popup("", 980, 718 + GiftHeight);
        popup.Ribbon.Translate("Item.Survival Energy");
        popup.Ribbon.Require<Surface>().Skin = new RibbonSkin(SurvivalColors.Green);
        EnergyPack[] packs = [EnergyPack.Build(1), EnergyPack.Build(2), EnergyPack.Build(3)];
        for (var i = 0; i < packs.Length; i++)
        {
            packs[i].Card.Require<Placement>().Hang(0.5f, 0, (i - 1) * 300, 64 + GiftHeight);
            popup.Children.Add(packs[i].Card);
        }
        var gift = EnergyGift.Build(882, GiftHeight);
        gift.Button.Object.Require<Placement>().Hang(0.5f, 0, 0, 42);
        popup.Children.Add(gift.Button.Object);
        return Panels.Screen(popup, new EnergyOffersScreen { Packs = packs, Gift = gift, CloseButton = popup.AddClose() });
    }

    protected override void OnCreate() => CloseButton.OnPointerClick += Close;
}

/// <summary>Offer of energy for a rewarded video, with a countdown until it is available again.</summary>
public sealed record EnergyGift(Button Button, ButtonLook Look, Label Amount, SceneObject Clock, Label Timer)
{
    public static EnergyGift Build(float width, float height)
    {
        var button = Buttons.IconText(SignIcons.Video, "", Tone.Green, width, height);
        var clock = Parts.Icon("Clock", SignIcons.Clock, Placement.Sized(66, 66));
        var timer = Parts.Label("Timer", "", TextStyles.Button with { Size = 48 }, new() { Fit = Fit.Both });
        button.Face.Children.AddRange(Parts.Icon("Energy", CurrencyIcons.SurvivalEnergy, Placement.Sized(92, 92)), clock, timer);
        return new(button.Button, button.Look, button.Label, clock, timer.Label);
    }

    /// <param name="wait">Time until the next one; null when it is available now.</param>
    public void Show(int energy, string? wait)
    {
        (Amount.Text, Timer.Text) = ($"+{energy}", wait ?? "");
        Clock.Active = Timer.Object.Active = wait is not null;
        Button.IsInteractable = Look.IsUsable = wait is null;
    }
}

/// <summary>Card of an energy pack: a heap of cells, the number of matches they last, and the price.</summary>
public sealed record EnergyPack(SceneObject Card, Label Amount, Label Matches, TextButton Price)
{
    private const float Width = 282;

    // Position, size and rotation of the cells in each heap, from back to front.
    private static readonly (float X, float Y, float Size, float Lean)[][] Heaps =
        [[(0, 0, 190, 0)], [(46, 16, 168, -12), (-38, -4, 186, 6)], [(-66, 22, 158, 14), (68, 20, 158, -14), (0, -8, 196, 0)]];

    /// <param name="size">From 1 to 3.</param>
    public static EnergyPack Build(int size)
    {
        var amount = Parts.Label("Amount", "", TextStyles.Golden(84), Placement.At(0.5f, 1, 0, -256, Width - 20, 96));
        var matches = Parts.Label("Matches", "", TextStyles.Number with { Size = 36, MinSize = 20 }, Placement.At(0.5f, 1, 0, -350, Width - 30, 46));
        var price = Buttons.Price(UI.Kit.Price.Gems(0), Width - 30, 112).Hang(0.5f, 0, 0, 18);
        SceneObject heap = new("Heap") { Components = { Placement.At(0.5f, 1, 0, -32, Width, 210) } };
        foreach (var (x, y, width, lean) in Heaps[size - 1])
        {
            var cell = Parts.Icon("Cell", CurrencyIcons.SurvivalEnergy, new() { Position = new(x, y), SizeDelta = new(width) });
            cell.Transform.Rotation = Turn.ByAngles(0, 0, lean);
            heap.Children.Add(cell);
        }
        SceneObject card = new("Pack")
        {
            Components = { Placement.Sized(Width, 548), new BitmapCache { Margin = 48 }, new Surface { Skin = new PackSkin(), IsHitTarget = false } },
            Children = { heap, amount, matches, price },
        };
        return new(card, amount.Label, matches.Label, price);
    }

    /// <param name="matches">How many matches the energy lasts.</param>
    public void Show(int energy, int matches, string price)
    {
        Amount.Text = $"+{energy}";
        Matches.Object.Translate("Survival.Matches", matches);
        Price.Label.Text = price;
    }

    /// <summary>Skin of a pack's card: the event's evening sky with a low sun.</summary>
    private sealed record PackSkin : Skin
    {
        public override float Ends => float.PositiveInfinity;

        public override void Draw(Painter painter, float width, float height)
        {
            new ButtonSkin(SurvivalColors.Green, 38, 12).Draw(painter, width, height);
            painter.ClipTo(5, 5, width - 10, height - 22, 34);
            painter.Box(0, 0, width, height, 0, SurvivalColors.Forest, SurvivalColors.Moss);
            painter.Rays(width / 2, 138, height, SurvivalColors.Glow.WithAlpha(0.13f));
            painter.Glow(width / 2, 138, width * 0.75f, SurvivalColors.Amber.WithAlpha(0.85f));
            painter.Circle(width / 2, 138, 92, SurvivalColors.Glow);
            painter.Box(0, height * 0.5f, width, height * 0.5f, 0, SurvivalColors.Night.WithAlpha(0), SurvivalColors.Night.WithAlpha(0.6f));
            painter.Canvas.Restore();
        }
    }
}
