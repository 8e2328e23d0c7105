using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Text;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Icons;
using Farshot.Game.UI.Kit.Skins;

namespace Farshot.Gallery;

/// <summary>A menu made of the kit's widgets, as a reference for the real one.</summary>
internal static class MenuSheet
{
    public static SceneObject Build() => new("Menu")
    {
        Components = { Placement.Fill() },
        Children =
        {
            Player(),
            At(Counters.Wallet(CurrencyIcons.Money, "12 480"), 1, 1, -356, -56),
            At(Counters.Wallet(CurrencyIcons.Gems, "365", 212), 1, 1, -120, -56),
            At(Buttons.Icon(PlaceIcons.Settings, Tone.Dusk, 82), 1, 1, -20, -46),
            League(),
            Side(0, Badge(Buttons.Place(PlaceIcons.Tasks, "Quests", Tone.Violet), "3"), Buttons.Place(PlaceIcons.Gift, "Gift", Tone.Blue),
                Badge(Buttons.Place(PlaceIcons.Gift, "Gifts", Tone.Green), "1")),
            Side(1, Badge(Buttons.Place(PlaceIcons.Crown, "Pass", Tone.Gold), "NEW"), Buttons.Place(FeatureIcons.WorldClash, "2d 14h", Tone.Blue),
                Buttons.Place(FeatureIcons.Headshot, "Headshot", Tone.Red)),
            At(Buttons.Text("DUEL!", Tone.Gold, 560, 164, TextStyles.Title with { Size = 96, Outline = 8, Drop = 7, Spacing = 3, Gradient = Panels.Gilt }),
                0.5f, 0, 0, 250),
            At(Buttons.Icon(PlaceIcons.Duel, Tone.Blue, 128, 0.7f), 0.5f, 0, -362, 256),
            At(Buttons.Icon(SignIcons.Heart, Tone.Green, 128, 0.7f), 0.5f, 0, 362, 256),
            Tabs.Strip(
                Badge(Tabs.Tab(PlaceIcons.Shop, "Shop"), "1"),
                Badge(Tabs.Tab(PlaceIcons.Armory, "Armory"), "3"),
                Tabs.Tab(PlaceIcons.Duel, "Duel", isOpen: true),
                Tabs.Tab(PlaceIcons.Trophy, "Cups"),
                Badge(Tabs.Tab(PlaceIcons.Duel, "Events"), "2")),
        },
    };

    private static SceneObject Player() => new("Player")
    {
        Components = { Placement.At(0, 1, 90, -46, 290, 96), new Surface { Skin = new WellSkin(30, HasShadow: true) } },
        Children =
        {
            Parts.Label("Name", "Robin", TextStyles.Number with { Size = 42, Side = TextSide.Left }, Placement.Fill(new(78, 4, 10, 44))),
            Parts.Label("Score", "<sprite=4> 1 284", TextStyles.Number with { Size = 34, Side = TextSide.Left }, Placement.Fill(new(74, 46, 10, 4)),
                Tone.Gold.Top),
            At(Badge(Buttons.Icon(SignIcons.Person, Tone.Gold, 120, 0.8f), "12"), 0, 0.5f, -64, 0),
        },
    };

    private static SceneObject League()
    {
        var bar = Bars.Progress(500, 46, Tone.Gold, 0.64f, "1 284 / 1 500");
        bar.Children.Add(Parts.Icon("League", LeagueIcons.All[7], new() { AnchorMin = new(0, 0.5f), AnchorMax = new(0, 0.5f), SizeDelta = new(118) }));
        bar.Children.Add(Parts.Icon("Prize", ChestIcons.GoldChest, new() { AnchorMin = new(1, 0.5f), AnchorMax = new(1, 0.5f), SizeDelta = new(112) }));
        bar.Children.Add(Parts.Label("Name", "Cliff League II", TextStyles.Number with { Size = 42, Gradient = Panels.Gilt },
            Placement.At(0.5f, 1, 0, 60, 380, 50)));
        return At(bar, 0.5f, 1, 0, -270);
    }

    private static SceneObject Side(float edge, params ReadOnlySpan<SceneObject> buttons)
    {
        SceneObject side = new("Side")
        {
            Components = { Placement.At(edge, 1, edge == 0 ? 30 : -30, -410, 140, 620), new VerticalGroup { Spacing = 52, Alignment = new(0.5f, 1) } },
        };
        foreach (var button in buttons) side.Children.Add(button);
        return side;
    }

    private static SceneObject At(SceneObject part, float anchorX, float anchorY, float x, float y)
    {
        var place = part.Require<Placement>();
        place.AnchorMin = place.AnchorMax = place.Pivot = new(anchorX, anchorY);
        place.Position = new(x, y);
        return part;
    }

    private static SceneObject Badge(SceneObject holder, string text)
    {
        (holder.Get<TabLook>() is null ? holder : holder.Find("Icon")!).Children.Add(Badges.OnCorner(text));
        return holder;
    }
}
