using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Text;
using Farshot.Game.Core;
using Farshot.Game.Items.Views;
using Farshot.Game.UI;
using Farshot.Game.UI.Effects;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Icons;
using Farshot.Game.UI.Popups;

namespace Farshot.Game.Features.Armory;

/// <summary>Layout of the item window: the 3D item with its stars, then the tabs for levels and stars.</summary>
public static class ChosenCardTemplate
{
    private const float Width = 980;
    private const float Height = 1424;
    private const float StageHeight = 560;
    private const float ButtonHeight = 184;
    private const float Inner = Width - 80;
    private const float UpgradeWidth = Inner - 350;

    private static readonly TextStyle Big = TextStyles.Golden(78);
    private static readonly TextStyle Caption = TextStyles.Number with { Size = 30, MinSize = 18, Height = TextHeight.Top, Wraps = true, Leading = 0.95f };
    private static readonly TextStyle OnPaper = new(38) { MinSize = 24, Side = TextSide.Left };

    public static SceneObject Build()
    {
        var window = Panels.Popup("", Width, Height);
        window.Require<Placement>().Position = new(0, -8); // header and navigation stay visible
        var place = window.Content.Require<Placement>();
        (place.SizeDelta, place.Position) = (new(-80, -130), new(0, -25));

        Surface backdrop = new() { Skin = new GearStageSkin(RarityType.Epic), IsHitTarget = false };
        GearStage gear = new();
        var stage = BuildStage(gear, backdrop);
        var (levelTab, starTab) = (Tab("Armory.Level", SignIcons.Up, 0), Tab("Armory.Stars", SignIcons.Star, 1));
        GearStatRow[] rows = [Row(0), Row(1)];
        SceneObject page = new("Page")
        {
            Components = { Placement.AlongTop(366, new(0, StageHeight + 160, 0, 0)), new Surface { Skin = new PageSkin(), IsHitTarget = false } },
            Children = { rows[0].Object, rows[1].Object },
        };
        var equip = Buttons.Text("", Tone.Blue, 320, ButtonHeight).Hang(0, 0, 0, 0);
        SceneObject prices = new("Prices") { Components = { Placement.At(0.5f, 0, 0, 14, UpgradeWidth - 40, 64), new HorizontalGroup { Spacing = 20 } } };
        var upgrade = BuildUpgrade(prices);
        var max = GearCards.Max(Placement.At(1, 0, 0, 0, UpgradeWidth, ButtonHeight));
        window.Content.Children.AddRange(stage.Object, levelTab.Object, starTab.Object, page, equip, upgrade, max);

        ChosenCardWindow view = new()
        {
            Stage = gear,
            Backdrop = backdrop,
            Ribbon = window.Ribbon.Require<Surface>(),
            Name = window.Ribbon.Label,
            Level = stage.Level,
            SClass = stage.SClass,
            Power = stage.Power.Require<SimpleTextAnim>(),
            PowerPunch = stage.Power.Require<UpgradeValuePunch>(),
            Stars = stage.Stars,
            Cards = stage.Cards,
            LevelTab = levelTab,
            StarTab = starTab,
            Rows = rows,
            UpgradeButton = upgrade.Button,
            Prices = prices,
            Max = max,
            EquipButton = equip.Button,
            EquipText = equip.Label,
            RefundButton = stage.Refund,
            CloseButton = window.AddClose(),
        };
        var refundPopup = RefundPopupView.Build();
        var screen = Panels.Screen(window, new ChosenCard { Window = view, RefundPopup = refundPopup.Require<RefundPopupView>() });
        screen.Add(view);
        screen.Active = false;
        screen.Children.Add(refundPopup);
        return screen;
    }

    /// <summary>The 3D item with its properties round it.</summary>
    private static Stage BuildStage(GearStage gear, Surface backdrop)
    {
        var level = Parts.Label("Level", "", TextStyles.Title with { Size = 56, Side = TextSide.Left }, Placement.At(0, 1, 32, -40, 260, 70));
        var sClass = GearCards.SClass(110).Hang(0, 1, 26, -116);
        var refund = Buttons.Icon(SignIcons.Retry, Tone.Dusk, 88);
        refund.Children.Add(Parts.Label("Text", "", Caption, Placement.At(0.5f, 0, 0, -84, 160, 82)).Translate("RefundPopup.Title"));
        refund.Add(new Landmark { Name = "Armory.Refund" });
        refund.Require<BitmapCache>().Margin = 90; // room for the caption
        refund.Require<Placement>().Hang(1, 1, -48, -36);
        var cards = CardCount.Build(240, 46).Hang(0, 0, 50, 40);
        var power = Parts.Label("Power", "", Big, Placement.At(1, 0, -28, 26, 320, 90));
        power.Add(new UpgradeValuePunch { PeakScale = 1.5f });
        power.Add(new SimpleTextAnim { Text = power.Label });
        var stars = GearCards.Stars(0, 104, -54);
        SceneObject stage = new("Stage")
        {
            Components = { Placement.AlongTop(StageHeight), backdrop },
            Children = { Parts.Film("Gear", gear, Placement.At(0.5f, 0.5f, 44, 26, 600, 600)), level, sClass, refund, cards, power, stars },
        };
        return new(stage, level.Label, sClass, power, stars, cards.Require<CardCount>(), refund.Button);
    }

    /// <summary>The button that buys the next level or star, with its costs below the text.</summary>
    private static TextButton BuildUpgrade(SceneObject prices)
    {
        var upgrade = Buttons.Text("", Tone.Gold, UpgradeWidth, ButtonHeight, TextStyles.Title with { Size = 60 }).Hang(1, 0, 0, 0);
        upgrade.Add(new Landmark { Name = "Armory.Upgrade" });
        upgrade.Label.Object.Require<Placement>().Position = new(0, 38);
        upgrade.Face.Children.Add(prices);
        return upgrade.Translate("Upgrade");
    }

    private static ChosenCardTab Tab(string key, Picture icon, float side)
    {
        var text = Parts.Label("Text", "", new(44) { MinSize = 26 }, Placement.Fill(new(90, 0, 30, 10))).Translate(key);
        var mark = Badges.OnCorner("!");
        ChosenCardTab tab = new() { Surface = new() { Skin = new ChosenCardTabSkin(true) }, Text = text.Label, Mark = mark };
        _ = new SceneObject("Tab")
        {
            Components = { Placement.At(side, 1, side == 0 ? 20 : -20, -StageHeight - 70, Inner / 2 - 30, 104), tab.Surface, tab, new Button() },
            Children = { Parts.Icon("Icon", icon, Placement.At(0, 0.5f, 44, 4, 76, 76)), text, mark },
        };
        return tab;
    }

    private static GearStatRow Row(int index)
    {
        var icon = Parts.Icon("Icon", StatIcons.Damage, Placement.At(0, 0.5f, 26, 0, 100, 100));
        var name = Parts.Label("Name", "", OnPaper, Placement.At(0, 1, 148, -8, 330, 54));
        var gain = Parts.Label("Gain", "", OnPaper with { Size = 48, Side = TextSide.Right }, Placement.At(1, 1, -30, -6, 170, 58), KitColors.Gain);
        var value = Parts.Label("Value", "", OnPaper with { Size = 52, Side = TextSide.Right }, Placement.At(1, 1, -206, -6, 240, 58));
        var bar = Bars.Growth(Inner - 178, 40).Hang(0, 0, 148, 18);
        GearStatRow row = new()
        {
            Icon = icon.Image,
            Name = name.Label,
            Value = value.Add(new SimpleTextAnim { Text = value.Label }),
            Gain = gain.Label,
            Bar = bar.Require<NextStateFloatingMaxProgressBar>(),
        };
        _ = new SceneObject("Row")
        {
            Components = { Placement.AlongTop(146, new(0, 28 + index * 160, 0, 0)), row },
            Children = { icon, name, value, gain, bar },
        };
        return row;
    }

    private sealed record Stage(SceneObject Object, Label Level, SceneObject SClass, SceneObject Power, SceneObject Stars, CardCount Cards, Button Refund);

    private sealed record PageSkin : Skin
    {
        public override void Draw(Painter painter, float width, float height)
        {
            painter.Box(0, 0, width, height, 34, KitColors.Sand);
            painter.Box(5, 5, width - 10, height - 10, 29, KitColors.White, KitColors.PaperTop);
        }
    }
}
