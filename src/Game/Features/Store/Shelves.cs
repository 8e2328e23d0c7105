using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Text;
using Farshot.Game.UI.Effects;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Icons;

namespace Farshot.Game.Features.Store;

/// <summary>Shelves with what is sold. Each ware carries its price as a <see cref="Button"/>, the child "Price".</summary>
public static class Shelves
{
    public const float Height = 424;
    private const float Size = 196; // of a ware's picture
    private const float Floor = 246; // where things stand, from the top
    private const float Underside = Floor + ShelfSkin.Edge + 6;
    private const float Column = 340;
    private const float WallToWall = 4000; // in the widest window

    private static readonly TextStyle Heading = TextStyles.Golden(54) with { Side = TextSide.Left };
    private static readonly Picture Light = new SunPicture(Color.Parse("#fff2c4"));

    public static SceneObject Shelf(string heading, params IReadOnlyList<Ware> wares)
    {
        SceneObject row = new("Wares") { Components = { Placement.Fill(), new HorizontalGroup { Alignment = new(0.5f, 1) } } };
        foreach (var ware in wares) row.Children.Add(Place(ware, row.Children.Count));
        return new("Shelf")
        {
            Active = wares.Count > 0,
            Components = { Placement.Sized(1080, Height) },
            Children =
            {
                Parts.Surface("Board", new ShelfSkin(), Placement.At(0.5f, 1, 0, ShelfSkin.Board + ShelfSkin.Edge - Underside, WallToWall, ShelfSkin.Board + ShelfSkin.Edge)),
                row,
                Parts.Label("Heading", "", Heading, Placement.At(0, 1, 40, 8, 700, 70)).Translate(heading),
            },
        };
    }

    private static SceneObject Place(Ware ware, int number)
    {
        var price = Buttons.Price(ware.Price);
        price.Require<Placement>().Hang(0.5f, 1, 0, -(Underside + 12));
        var name = Parts.Label("Name", ware.Name, TextStyles.Number with { Size = 40 }, Placement.AlongTop(ShelfSkin.Edge, new(12, Underside - ShelfSkin.Edge, 12, 0)));
        if (ware.Name.Contains('.')) name.Translate(ware.Name);
        SceneObject place = new("Ware")
        {
            Components = { Placement.Sized(Column, Height) },
            Children =
            {
                Parts.Icon("Light", Light, Placement.At(0.5f, 1, 0, -6, 250, 250)),
                Parts.Icon("Picture", ware.Picture, Placement.At(0.5f, 1, 0, -(Floor - Size), Size, Size)),
                name,
                Parts.Surface("Cords", new CordsSkin(), Placement.At(0.5f, 1, 0, -(Underside - 12), 190, 40)),
                price,
            },
        };
        place.Find("Light")!.Require<Image>().Alpha = 0.45f;
        place.Find("Picture")!.Add(new Arriving { Delay = 0.06f * number });
        if (ware.Cards > 0)
        {
            var cards = Counters.Pill(CurrencyIcons.Card, $"{ware.Cards}", 50);
            cards.Require<Placement>().Hang(1, 1, -28, -(Floor - 62));
            place.Children.Add(cards);
            var info = Buttons.Icon(SignIcons.Info, Tone.Blue, 62);
            info.Name = "Info";
            info.Require<Placement>().Hang(1, 1, -22, -44);
            place.Children.Add(info);
        }
        if (ware.Note is { } note) place.Children.Add(Note(note, ware.NoteValues));
        return place;
    }

    private static SceneObject Note(string key, IReadOnlyList<object> values)
    {
        var note = Tags.Paper("").Translate(key, [.. values]);
        note.Require<Placement>().Hang(0.5f, 1, 0, -(Floor - 60)); // across the foot of the ware
        return note;
    }
}
