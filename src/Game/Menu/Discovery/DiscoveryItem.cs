using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Icons;

namespace Farshot.Game.Menu.Discovery;

/// <summary>The card of a feat.</summary>
public static class DiscoveryItem
{
    public const float Width = 288;
    public const float Height = 300;

    private const float StarSize = 40;

    private static readonly Color Shadow = Color.Parse("#2c2450");

    public static SceneObject Build(DiscoveryItemDto item)
    {
        SceneObject card = new("Feat")
        {
            Components = { Placement.Sized(Width, Height), new Baked(), new Surface { Skin = item.IsClosed ? new WellSkin(40) : new RowSkin() } },
        };
        if (item.IsClosed)
        {
            if (item.Icon is { } hidden)
            {
                var shadow = Parts.Icon("Shadow", hidden, Placement.At(0.5f, 0.5f, 0, 20, 170, 170));
                shadow.Require<Image>().Color = Shadow; // a guess is half the fun
                card.Children.Add(shadow);
            }
            card.Children.Add(Parts.Label("Closed", "?", TextStyles.Title with { Size = 64 }, Placement.AlongBottom(80), KitColors.White.WithAlpha(0.6f)));
            return card;
        }
        if (item.Icon is { } icon) card.Children.Add(Parts.Icon("Icon", icon, Placement.At(0.5f, 1, 0, -14, 122, 122)));
        card.Children.Add(Parts.Label("Name", item.Name, TextStyles.Body with { Size = 30, MinSize = 20 }, Placement.AlongTop(66, new(14, 138, 14, 0))));
        SceneObject stars = new("Stars") { Components = { Placement.AlongBottom(StarSize, new(0, 0, 0, 54)), new HorizontalGroup { Alignment = new(0.5f) } } };
        for (var star = 0; star < item.StarsCount; star++) stars.Children.Add(Parts.Icon("Star", SignIcons.Star, Placement.Sized(StarSize, StarSize)));
        card.Children.Add(stars);
        var price = Counters.Pill(CurrencyIcons.Money, item.Price.ToString("N0"), 42);
        price.Require<Placement>().Hang(0.5f, 0, 0, 10);
        card.Children.Add(price);
        return card;
    }
}
