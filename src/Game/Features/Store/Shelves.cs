using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Text;
using Farshot.Game.Items;
using Farshot.Game.Shop;
using Farshot.Game.UI.Effects;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Icons;

namespace Farshot.Game.Features.Store;

/// <summary>Builds the store's shelves. Each ware has its price as a <see cref="Button"/>, the child "Price"; see <see cref="WareView"/>.</summary>
public static class Shelves
{
    public const float Height = 424;
    private const float Size = 196; // of a ware's picture
    private const float Floor = 246; // the line on which wares stand, from the top
    private const float Underside = Floor + ShelfSkin.Edge + 6;
    private const float Column = 340;
    private const float BelowPrice = 36; // room for a note or clock that hangs below the price of equipment
    private const float WallToWall = 4000; // enough for the widest window
    private const int MostOnShelf = 3;

    private static readonly TextStyle Heading = TextStyles.Golden(54) with { Side = TextSide.Left };
    private static readonly Picture Light = new SunPicture(Color.Parse("#fff2c4"));

    /// <summary>Splits the wares into shelves of three at most.</summary>
    public static IEnumerable<SceneObject> Build(string heading, IReadOnlyList<Ware> wares, bool isArriving)
    {
        var shelves = (wares.Count + MostOnShelf - 1) / MostOnShelf;
        return wares.Chunk((wares.Count + shelves - 1) / Math.Max(1, shelves)).Select((row, number) => Shelf(number == 0 ? heading : null, row, isArriving));
    }

    private static SceneObject Shelf(string? heading, Ware[] wares, bool isArriving)
    {
        SceneObject row = new("Wares") { Components = { Placement.Fill(), new HorizontalGroup { Alignment = new(0.5f, 1) } } };
        foreach (var ware in wares) row.Children.Add(Place(ware, isArriving ? row.Children.Count : null));
        SceneObject shelf = new("Shelf")
        {
            Components = { Placement.Sized(1080, Height + (wares.Any(static ware => ware.Gear.Power > 0) ? BelowPrice : 0)) },
            Children =
            {
                Parts.Surface("Board", new ShelfSkin(),
                    Placement.At(0.5f, 1, 0, ShelfSkin.Board + ShelfSkin.Edge - Underside, WallToWall, ShelfSkin.Board + ShelfSkin.Edge)),
                row,
            },
        };
        if (heading is not null) shelf.Children.Add(Parts.Label("Heading", "", Heading, Placement.At(0, 1, 40, 8, 700, 70)).Translate(heading));
        return shelf;
    }

    /// <summary>A ware on its shelf, with the price below.</summary>
    /// <param name="number">Its turn in the entrance animation; null for no animation.</param>
    public static SceneObject Place(Ware ware, int? number)
    {
        var price = Buttons.Price(ware.Price);
        price.Require<Placement>().Hang(0.5f, 1, 0, -(Underside + 12));
        var name = Parts.Label("Name", ware.Name, TextStyles.Number with { Size = 40, MinSize = 24 },
            Placement.AlongTop(ShelfSkin.Edge, new(12, Underside - ShelfSkin.Edge, 12, 0)));
        if (ware.Name.Contains('.')) name.Translate(ware.Name);
        var picture = PictureOf(ware, Placement.At(0.5f, 1, 0, -(Floor - Size), Size, Size));
        SceneObject place = new("Ware")
        {
            Components = { Placement.Sized(Column, Height) },
            Children =
            {
                Parts.Icon("Light", Light, Placement.At(0.5f, 1, 0, -6, 250, 250)),
                picture,
                name,
                Parts.Surface("Cords", new CordsSkin(), Placement.At(0.5f, 1, 0, -(Underside - 12), 190, 40)),
                price,
            },
        };
        place.Find("Light")!.Require<Image>().Alpha = 0.45f;
        if (number is { } turn) picture.Add(new Arriving { Delay = 0.06f * turn, Sound = "ware" });
        var (hasClock, isGear) = (ware is { Until: not null, CanBeTaken: true }, ware.Gear.Power > 0);
        if (isGear) AddStrength(place, ware.Gear.Level, ware.Gear.Power, ware.Gear.IsBetter);
        if (ware.Cards > 0)
        {
            var cards = Counters.Pill(CurrencyIcons.Card, $"{ware.Cards}", 50);
            cards.Require<Placement>().Hang(1, 1, hasClock && !isGear ? -10 : -28, hasClock && !isGear ? -58 : -(Floor - 62));
            place.Children.Add(cards);
        }
        if (ware.Chest is not null)
        {
            var info = Buttons.Icon(SignIcons.Info, Tone.Blue, 62);
            info.Name = "Info";
            info.Require<Placement>().Hang(1, 1, -22, -44);
            place.Children.Add(info);
        }
        if (hasClock)
        {
            var clock = Counters.Pill(SignIcons.Clock, "", 46);
            clock.Name = "Clock";
            // Across the foot of the ware or above its note; below the price of equipment, whose picture stays free.
            clock.Require<Placement>().Hang(0.5f, 1, 0, isGear ? -(Underside + (ware.Note.Length > 0 ? 136 : 90)) : -(Floor - (ware.Note.Length > 0 ? 116 : 56)));
            place.Children.Add(clock);
        }
        if (ware.Note.Length > 0)
        {
            var note = Tags.Paper("", isGear ? 42 : 50).Translate(ware.Note, [.. ware.NoteValues]);
            note.Require<Placement>().Hang(0.5f, 1, 0, isGear ? -(Underside + 90) : -(Floor - 60)); // below the price, or across the foot of the ware
            place.Children.Add(note);
        }
        place.Add(new WareView { Ware = ware });
        return place;
    }

    public static SceneObject PictureOf(Ware ware, Placement place) =>
        ware.Picture is { } icon ? Parts.Icon("Picture", icon, place) : FilePicture.Build("Picture", ItemPicture.PathOf(ware.Offer.MainReward!.ItemId), place);

    /// <summary>Adds the level and power of equipment, compared with the worn item.</summary>
    private static void AddStrength(SceneObject place, int level, int power, bool isBetter)
    {
        place.Children.Add(Parts.Label("Level", "", TextStyles.Number with { Size = 32, Side = TextSide.Left }, Placement.At(0, 1, 20, -(Floor - 98), 90, 40))
            .Translate("Inventory.Lvl", level));
        var pill = Counters.Pill(StatIcons.CombatPower, $"{power:N0}", 46);
        pill.Require<Placement>().Hang(0, 1, 10, -(Floor - 54));
        if (isBetter) pill.Children.Add(Parts.Icon("Better", SignIcons.Up, Placement.Sized(40, 40)));
        place.Children.Add(pill);
    }
}
