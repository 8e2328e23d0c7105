using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Text;
using Farshot.Game.Core;
using Farshot.Game.Items.Views;
using Farshot.Game.UI;
using Farshot.Game.UI.Effects;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Icons;
using Farshot.Game.UI.Kit.Skins;

namespace Farshot.Game.Features.Survival.Screens;

/// <summary>Shop tab: chests on broken pillars for keys, the more expensive the higher, and the current offer in front of them.</summary>
public sealed class SurvivalShopPage : Component
{
    public required SceneObject Keys { get; set; }
    public required IReadOnlyList<CaseView> Cases { get; set; }
    public required OfferCard Offer { get; set; }

    public static SceneObject Build()
    {
        CaseView[] cases = [CaseView.Build(ChestIcons.Survival1, -1, 500, 3), CaseView.Build(ChestIcons.Survival2, 0, 650, 8),
            CaseView.Build(ChestIcons.Survival3, 1, 800, 14)];
        var offer = OfferCard.Build();
        var keys = Counters.Pill(CurrencyIcons.SurvivalKeys, "", 72).Hang(0.5f, 1, 0, -182);
        keys.Add(new AnimatedItemAmountView
        {
            ItemId = Constants.Currencies.SurvivalKeys,
            AmountText = keys.Label,
            ItemIcon = keys.Icon.Object,
        });
        SceneObject page = new("Shop")
        {
            Components = { Placement.Fill(), new SurvivalShopPage { Keys = keys, Cases = cases, Offer = offer } },
            Children = { Parts.Surface("Dusk", new SurvivalDuskSkin(), Placement.Fill()) },
        };
        foreach (var view in cases) page.Children.Add(view.Pillar);
        page.Children.Add(keys);
        page.Children.Add(offer.Card);
        return page;
    }
}

/// <summary>A chest on its pillar, with a buy button, its price in keys, and a button for its contents.</summary>
public sealed record CaseView(SceneObject Pillar, Button Buy, ButtonLook Look, Label Price, Button Info)
{
    private const float Width = 300;
    private const float Apart = 344;
    private const float Foot = 130; // hidden by the offer

    /// <param name="side">-1 left, 0 in the middle, 1 right.</param>
    /// <param name="height">Height of the pillar above the offer.</param>
    public static CaseView Build(Picture chest, int side, float height, int seed)
    {
        var price = Buttons.IconText(CurrencyIcons.SurvivalKeys, "", Tone.Green, 268, 128).Hang(0.5f, 1, 0, -96);
        var info = Buttons.Icon(SignIcons.Info, SurvivalColors.Green, 72).Hang(1, 1, 4, 206);
        SceneObject pillar = new("Pillar")
        {
            Components =
            {
                Placement.At(0.5f, 0, side * Apart, Foot, Width, height + 340 - Foot),
                new Surface { Skin = new BrokenPillarSkin(seed), IsHitTarget = false },
            },
            Children = { Parts.Icon("Case", chest, Placement.At(0.5f, 1, 0, 252, 280, 280)), price, info },
        };
        return new(pillar, price.Button, price.Look, price.Label, info.Button);
    }

    /// <summary>The button stays enabled when the player has too few keys: a tap plays the refusal.</summary>
    public void Show(int price, bool isAffordable)
    {
        Price.Text = TextUtility.FormatNumberThousands(price);
        Look.IsUsable = isAffordable;
    }
}

/// <summary>Card of a limited energy offer.</summary>
public sealed record OfferCard(SceneObject Card, Label Title, Label Amount, Label Timer, Button Buy, Label Price)
{
    public static OfferCard Build()
    {
        var buy = Buttons.IconText(CurrencyIcons.Gems, "", Tone.Green, 300, 136).Hang(1, 0.5f, -34, 0);
        var title = Parts.Label("Title", "", new(42) { MinSize = 26, Side = TextSide.Left }, Placement.Sized(420, 50));
        var amount = Parts.Label("Amount", "", TextStyles.Title with { Size = 72, Side = TextSide.Left }, Placement.Sized(280, 84), Tone.Gold.Top);
        var timer = Counters.Pill(SignIcons.Clock, "", 48);
        SceneObject texts = new("Texts")
        {
            Components = { Placement.Fill(new(236, 0, 0, 0)), new VerticalGroup { Spacing = 6, Alignment = new(0, 0.5f) } },
            Children = { title, amount, timer },
        };
        SceneObject card = new("Offer")
        {
            Components = { Placement.At(0.5f, 0, 0, 52, 1000, 252), new Surface { Skin = new PanelSkin(50), IsHitTarget = false } },
            Children = { Parts.Icon("Energy", CurrencyIcons.SurvivalEnergy, Placement.At(0, 0.5f, 20, 8, 220, 220)), texts, buy },
        };
        return new(card, title.Label, amount.Label, timer.Label, buy.Button, buy.Label);
    }

    public void Show(string title, int energy, string price, string time)
    {
        Title.Text = title;
        Amount.Text = $"+{energy}";
        Price.Text = price;
        Timer.Text = time;
        Buy.Object.Active = Amount.Object.Active = Timer.Object.Parent!.Active = true;
    }

    /// <summary>Shows the time of the next offer instead of a price.</summary>
    public void ShowNext(string title, string time)
    {
        (Title.Text, Timer.Text) = (title, time);
        Buy.Object.Active = Amount.Object.Active = false;
        Timer.Object.Parent!.Active = time.Length > 0;
    }
}
