using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Text;
using Farshot.Game.Core;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Icons;
using Farshot.Game.UI.Kit.Skins;

namespace Farshot.Game.Menu.Discovery;

/// <summary>Builds the card of a feat.</summary>
public static class DiscoveryItem
{
    public const float Width = 288;
    public const float Height = 408;

    private const float StarSize = 40;

    private static readonly TextStyle Instruction = TextStyles.Number with { Size = 32, MinSize = 18, Wraps = true, Leading = 1, Outline = 3 };

    private static RarityType RarityOf(int stars) => stars switch { >= 3 => RarityType.Epic, 2 => RarityType.Rare, _ => RarityType.Uncommon };

    public static SceneObject Build(DiscoveryItemDto item)
    {
        SceneObject card = new("Feat")
        {
            Components =
            {
                Placement.Sized(Width, Height),
                new BitmapCache(),
                new Surface { Skin = item.IsClosed ? new WellSkin(40) : new CardSkin(RarityOf(item.StarsCount)) },
            },
        };
        if (item.IsClosed)
        {
            card.Children.Add(Parts.Label("Closed", "?", TextStyles.Golden(150), Placement.Fill()));
            return card;
        }
        if (item.Icon is { } icon) card.Children.Add(Parts.Icon("Icon", icon, Placement.At(0.5f, 1, 0, -10, 156, 156)));
        var name = Parts.Label("Name", "", TextStyles.Number with { Size = 38, MinSize = 22 }, Placement.AlongTop(48, new(12, 164, 12, 0)));
        card.Children.Add(name.Translate(item.NameKey));
        card.Children.Add(Parts.Label("Instruction", "", Instruction, Placement.AlongTop(78, new(14, 212, 14, 0))).Translate(item.InstructionKey));
        SceneObject stars = new("Stars") { Components = { Placement.AlongBottom(StarSize, new(0, 0, 0, 66)), new HorizontalGroup { Alignment = new(0.5f) } } };
        for (var star = 0; star < item.StarsCount; star++) stars.Children.Add(Parts.Icon("Star", SignIcons.Star, Placement.Sized(StarSize, StarSize)));
        card.Children.Add(stars);
        var price = Counters.Pill(CurrencyIcons.Money, $"{item.Price}", 48).Hang(0.5f, 0, 0, 10);
        card.Children.Add(price);
        return card;
    }
}
