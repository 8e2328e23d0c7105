using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Text;
using Farshot.Game.Core.Texts;
using Farshot.Game.Items.Views;
using Farshot.Game.Shop;
using Farshot.Game.UI.Effects;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Icons;
using Farshot.Game.UI.Kit.Skins;

namespace Farshot.Game.Features.Store;

/// <summary>Layout of an offer as a large card: contents before a landscape, the price, and a button to decline.</summary>
public static class OfferPopupTemplate
{
    private const float Width = 940;
    private const float GiftHeight = 148;

    /// <param name="title">The key of the offer's name.</param>
    /// <param name="leadsToStore">Declining opens the store at this offer, and a cross closes the card.</param>
    /// <param name="stats">The stats of the first content, if it is equipment.</param>
    /// <param name="contents">The first one is the largest.</param>
    public static SceneObject Build(string title, OfferLook face, Price price, bool leadsToStore, IEnumerable<(Picture Icon, int Value)> stats,
        params IReadOnlyList<RewardLook> contents)
    {
        var window = Panels.Popup("", Width, 1240);
        var ribbon = window.Ribbon;
        ribbon.Translate(title);
        ribbon.Require<Placement>().Position = new(0, 112);
        ribbon.Require<Surface>().Skin = new RibbonSkin(face.Tone == Tone.Red ? Tone.Violet : Tone.Red);
        var awning = Parts.Surface("Awning", new AwningSkin(96, IsRoof: true, face.Tone), Placement.At(0.5f, 1, 0, 40, Width + 40, 150));
        window.Children.Add(awning);
        awning.SiblingIndex = 1; // the ribbon hangs in front of it
        SceneObject stage = new("Stage")
        {
            Components = { Placement.AlongTop(724, new(0, 24, 0, 0)), new Surface { Skin = face.Scenery } },
            Children = { Main(contents[0], stats) },
        };
        for (var side = 0; side + 1 < contents.Count; side++) stage.Children.Add(Side(contents[side + 1], side));
        var yes = Buttons.Price(price, 480, 152);
        yes.Name = "Yes";
        yes.Require<Placement>().Hang(1, 0, -14, 14);
        var no = Buttons.Text("", Tone.Blue, 300, 152).Translate(leadsToStore ? "Menu.Store" : "Store.Later");
        no.Name = "No";
        no.Button.IsBackButton = !leadsToStore;
        no.Require<Placement>().Hang(0, 0, 14, 14);
        var content = window.Content;
        content.Children.Add(stage);
        content.Children.Add(Parts.Label("Text", "", TextStyles.Body with { Size = 40 }, Placement.AlongBottom(110, new(20, 0, 20, 188))).Translate(face.Text));
        content.Children.Add(no);
        content.Children.Add(yes);
        content.Children.Add(new("Shine") { Components = { Placement.At(1, 0, -14, 29, 480, 137) }, Children = { FlashAnimation.Build(40) } });
        return Panels.Screen(window, new OfferPopupView
        {
            Window = window,
            Stage = stage,
            YesButton = yes.Button,
            NoButton = no.Button,
            CloseButton = leadsToStore ? window.AddClose() : null,
        });
    }

    /// <summary>The time left for the offer, in the corner of its landscape.</summary>
    public static SceneObject Clock(DateTime end)
    {
        var clock = Counters.Pill(SignIcons.Clock, "", 54);
        clock.Name = "Clock";
        clock.Label.Object.Add(new OfferClock(end));
        clock.Require<Placement>().Hang(0, 1, 30, -30);
        return clock;
    }

    /// <summary>A currency for a video, on a row that hangs below the card.</summary>
    public static (SceneObject Row, Button Take) Gift(Ware gift)
    {
        var reward = gift.Offer.MainReward!;
        var row = Rows.Plain(IconTable.Find(reward.ItemId) ?? SignIcons.Video, $"+{reward.Amount}", "", 690, GiftHeight, roomAtEnd: 290);
        row.Name = "Gift";
        row.Label.Style = new(60) { MinSize = 36, Side = TextSide.Left };
        row.Require<Placement>().Hang(0.5f, 0, 0, -GiftHeight - 24);
        row.Add(new PopInEffect { Delay = 0.7f });
        var take = Buttons.Price(gift.Price, 250, 104).Hang(1, 0.5f, -22, 0);
        row.Children.Add(take);
        return (row, take.Button);
    }

    private static SceneObject Main(RewardLook main, IEnumerable<(Picture Icon, int Value)> stats)
    {
        SceneObject values = new("Stats") { Components = { Placement.At(0.5f, 0, 0, 20, 330, 44), new HorizontalGroup { Spacing = 10 } } };
        foreach (var (icon, value) in stats) values.Children.Add(Counters.Pill(icon, $"{value}", 44));
        SceneObject card = new("Main")
        {
            Components = { Placement.At(0.5f, 1, 0, -56, 370, 480), new Surface { Skin = new CardSkin(main.Rarity) },
                new PopInEffect { Delay = 0.2f, Sound = "reward_appear" } },
            Transform = { Rotation = Turn.ByAngles(0, 0, 3) },
            Children =
            {
                Parts.Icon("Picture", main.Picture, Placement.At(0.5f, 1, 0, -36, 310, 310)),
                Name(main, 46, Placement.At(0.5f, 0, 0, 62, 330, 60)),
                values,
            },
        };
        AddAmount(card, main, Placement.At(1, 1, -22, -286, 150, 76));
        return card;
    }

    private static SceneObject Side(RewardLook content, int side)
    {
        SceneObject thing = new("Side")
        {
            Components = { Placement.At(side, 0, side == 0 ? 16 : -16, 22, 280, 340), new PopInEffect { Delay = 0.32f + 0.12f * side, Sound = "reward_appear" } },
            Children =
            {
                // Outwards, so that it does not cover the stats on the main card.
                Parts.Icon("Picture", content.Picture, Placement.At(0.5f, 1, side == 0 ? -14 : 14, -24, 224, 224)),
                Name(content, 50, Placement.At(0.5f, 0, 0, 6, 272, 70)),
            },
        };
        AddAmount(thing, content, Placement.At(1, 1, -6, -186, 140, 76));
        return thing;
    }

    /// <summary>For money only the amount is shown.</summary>
    private static SceneObject Name(RewardLook content, float size, Placement place)
    {
        var label = Parts.Label("Text", $"{content.Amount}", TextStyles.Number with { Size = size, MinSize = 28 }, place);
        return content.IsCurrency ? label : label.Translate(content.NameKey);
    }

    private static void AddAmount(SceneObject thing, RewardLook content, Placement place)
    {
        if (content is { IsCurrency: false, Amount: > 1 }) thing.Children.Add(Parts.Label("Amount", $"x{content.Amount}", TextStyles.Title with { Size = 64 }, place));
    }
}
