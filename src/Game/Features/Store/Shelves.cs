using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Text;
using Farshot.Game.Items;
using Farshot.Game.Shop;
using Farshot.Game.UI.Effects;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Icons;

namespace Farshot.Game.Features.Store;

/// <summary>Shelves with what is sold. Each ware carries its price as a <see cref="Button"/>, the child "Price"; see <see cref="WareView"/>.</summary>
public static class Shelves
{
    public const float Height = 424;
    private const float Size = 196; // of a ware's picture
    private const float Floor = 246; // where things stand, from the top
    private const float Underside = Floor + ShelfSkin.Edge + 6;
    private const float Column = 340;
    private const float WallToWall = 4000; // in the widest window
    private const int MostOnShelf = 3;

    private static readonly TextStyle Heading = TextStyles.Golden(54) with { Side = TextSide.Left };
    private static readonly Picture Light = new SunPicture(Color.Parse("#fff2c4"));

    /// <summary>Shelf below shelf, three wares on each at most.</summary>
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
            Components = { Placement.Sized(1080, Height) },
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

    /// <summary>A ware where it stands, with its price below it.</summary>
    /// <param name="number">Its turn to leap there; null for one that is there already.</param>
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
        var hasClock = ware is { Until: not null, CanBeTaken: true };
        if (ware.Cards > 0)
        {
            var cards = Counters.Pill(CurrencyIcons.Card, $"{ware.Cards}", 50);
            cards.Require<Placement>().Hang(1, 1, hasClock ? -10 : -28, hasClock ? -58 : -(Floor - 62));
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
            clock.Require<Placement>().Hang(0.5f, 1, 0, -(Floor - (ware.Note.Length > 0 ? 116 : 56))); // across the foot of the ware, or above its note
            place.Children.Add(clock);
        }
        if (ware.Note.Length > 0) place.Children.Add(Note(ware.Note, ware.NoteValues));
        place.Add(new WareView { Ware = ware });
        return place;
    }

    public static SceneObject PictureOf(Ware ware, Placement place) =>
        ware.Picture is { } icon ? Parts.Icon("Picture", icon, place) : FilePicture.Build("Picture", ItemPicture.PathOf(ware.Offer.MainReward!.ItemId), place);

    private static SceneObject Note(string key, IReadOnlyList<object> values)
    {
        var note = Tags.Paper("").Translate(key, [.. values]);
        note.Require<Placement>().Hang(0.5f, 1, 0, -(Floor - 60)); // across the foot of the ware
        return note;
    }
}
