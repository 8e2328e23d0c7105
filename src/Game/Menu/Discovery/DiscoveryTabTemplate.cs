using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.Core.Texts;
using Farshot.Game.UI.Effects;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Icons;
using Farshot.Game.UI.Kit.Skins;

namespace Farshot.Game.Menu.Discovery;

/// <summary>Layout of the feats page.</summary>
public static class DiscoveryTabTemplate
{
    public static SceneObject Build()
    {
        var window = Panels.Popup("", 1010, 0);
        window.Ribbon.Translate("Menu.Feats");
        var place = window.Require<Placement>();
        (place.AnchorMin, place.AnchorMax) = (new(0.5f, 0), new(0.5f, 1));
        (place.SizeDelta, place.Position) = (new(1030, -700), new(0, 65));

        var items = BuildGrid();
        window.Content.Children.Add(Columns.Window(items, Placement.Fill(), isOnPaper: true));

        var price = Counters.Pill(CurrencyIcons.Money, "", 60).Hang(0.5f, 0, 0, 12); // gold on gold would be hard to see
        var upgrade = Buttons.Text("", Tone.Gold, 520, 172, TextStyles.Title with { Size = 60 }).Translate("Menu.Discover");
        upgrade.Button.MergesDoubleClicks = true;
        upgrade.Label.Object.Require<Placement>().Position = new(0, 36);
        upgrade.Face.Children.Add(price);
        var draws = Counters.Pill(CurrencyIcons.Card, "0", 72);
        SceneObject hasDraws = new("Draws")
        {
            Components = { Placement.AlongBottom(140, new(60, 0, 60, 236)), new HorizontalGroup { Spacing = 40, Alignment = new(0.5f) } },
            Children = { upgrade, draws },
        };
        var noDraws = Parts.Label("No draws", "", TextStyles.Number with { Size = 40 }, Placement.AlongBottom(140, new(60, 0, 60, 236)))
            .Translate("Menu.NoDraws");
        return new("Discovery")
        {
            Components =
            {
                Placement.Fill(),
                new Surface { Skin = new FestiveSkin() },
                new DiscoveryTabView
                {
                    UpgradeButton = upgrade.Button,
                    UpgradePrice = price.Add(new SimpleTextAnim { Text = price.Label }),
                    DrawsCounter = draws.Label,
                    ItemsContainer = items,
                    HasDraws = hasDraws,
                    HasNoDraws = noDraws,
                },
            },
            Children = { window, hasDraws, noDraws },
        };
    }

    private static SceneObject BuildGrid() => new("Items")
    {
        Components =
        {
            new Placement { AnchorMin = new(0, 1), AnchorMax = new(1, 1), Pivot = new(0.5f, 1), SizeDelta = new(0, 0), Fit = Fit.Height },
            new GridGroup
            {
                CellSize = new(DiscoveryItem.Width, DiscoveryItem.Height),
                Spacing = new(0, 24),
                FlexibleSpacing = (18, 40),
                Columns = 3,
                Alignment = new(0.5f, 1),
                AlignsLastLine = true,
                Padding = new(10, 16), // room for the outlines
            },
        },
    };
}
