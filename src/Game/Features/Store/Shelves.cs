using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Text;
using Farshot.Game.Items;
using Farshot.Game.Shop;
using Farshot.Game.UI.Effects;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Icons;

namespace Farshot.Game.Features.Store;

/// <summary>Builds the store's shelves.</summary>
public static class Shelves
{
    public const float Height = 424;
    private const float Size = 196; // of a ware's picture
    private const float Floor = 246; // the line on which wares stand, from the top
    private const float GearFloor = Floor + 74; // with a row for strength and cards between equipment and the board
    private const float GearSize = 168;
    private const float PillHeight = 42;
    private const float GearFoot = ShelfSkin.Board + PillHeight + 6; // of its picture, above the floor
    private const float Underside = ShelfSkin.Edge + 6; // of the board, below the floor
    private const float Column = 340;
    private const float BelowPrice = 36; // room for a note or clock that hangs below the price of equipment
    private const float WallToWall = 6000; // enough for the widest window, also from a shelf at its side
    private const float MostGap = 280; // between two wares on a wide shelf

    private static readonly TextStyle Heading = TextStyles.Golden(54) with { Side = TextSide.Left };
    private static readonly Picture Light = new SunPicture(Color.Parse("#fff2c4"));

    /// <summary>Spreads the wares over as many shelves as they need: three fit on the narrowest. There is no shelf without wares.</summary>
    /// <param name="width">Of a shelf.</param>
    /// <param name="hasBoard">False where the board of another shelf in the same line goes on behind this one.</param>
    public static IEnumerable<SceneObject> Build(string heading, IReadOnlyList<Ware> wares, bool isArriving, float width = Canvas.Width, bool hasBoard = true)
    {
        if (wares.Count == 0) return [];
        var most = (int)(width / Column);
        var shelves = (wares.Count + most - 1) / most;
        return wares.Chunk((wares.Count + shelves - 1) / shelves)
            .Select((row, number) => Shelf(number == 0 ? heading : null, row, isArriving, width, hasBoard));
    }

    private static SceneObject Shelf(string? heading, Ware[] wares, bool isArriving, float width, bool hasBoard)
    {
        var gap = Math.Min(MostGap, Math.Min(width - Canvas.Width, width - wares.Length * Column) / wares.Length);
        var hasGear = wares.Any(static ware => ware.Gear.Power > 0);
        var floor = hasGear ? GearFloor : Floor;
        SceneObject row = new("Wares") { Components = { Placement.Fill(), new HorizontalGroup { Spacing = gap, Alignment = new(0.5f, 1) } } };
        foreach (var ware in wares) row.Children.Add(Place(ware, floor, isArriving ? row.Children.Count : null));
        SceneObject shelf = new("Shelf")
        {
            Components = { Placement.Sized(width, Height + floor - Floor + (hasGear ? BelowPrice : 0)) },
        };
        if (hasBoard)
            shelf.Children.Add(Parts.Surface("Board", new ShelfSkin(),
                Placement.At(0.5f, 1, 0, ShelfSkin.Board + ShelfSkin.Edge - floor - Underside, WallToWall, ShelfSkin.Board + ShelfSkin.Edge)));
        shelf.Children.Add(row);
        var left = gap > 0 ? (width - wares.Length * (Column + gap) + gap) / 2 : 30; // of the first ware
        if (heading is not null) shelf.Children.Add(Parts.Label("Heading", "", Heading, Placement.At(0, 1, left + 10, 8, 700, 70)).Translate(heading));
        return shelf;
    }

    /// <summary>A ware on its shelf, with the price below.</summary>
    /// <param name="floor">The line on which it stands, from the top.</param>
    /// <param name="number">Its turn in the entrance animation; null for no animation.</param>
    private static SceneObject Place(Ware ware, float floor, int? number)
    {
        var isGear = ware.Gear.Power > 0;
        var underside = floor + Underside;
        var price = Buttons.Price(ware.Price).Hang(0.5f, 1, 0, -(underside + 12));
        var name = Parts.Label("Name", ware.Name, TextStyles.Number with { Size = 40, MinSize = 24 },
            Placement.AlongTop(ShelfSkin.Edge, new(12, underside - ShelfSkin.Edge, 12, 0)));
        if (ware.Name.Contains('.')) name.Translate(ware.Name);
        var picture = PictureOf(ware, isGear
            ? Placement.At(0.5f, 1, 0, -(floor - GearFoot - GearSize), GearSize, GearSize) : Placement.At(0.5f, 1, 0, -(floor - Size), Size, Size));
        var light = Parts.Icon("Light", Light, Placement.At(0.5f, 1, 0, Floor - 6 - floor, 250, 250));
        light.Image.Alpha = 0.45f;
        SceneObject place = new("Ware")
        {
            Components = { Placement.Sized(Column, Height) },
            Children =
            {
                light,
                picture,
                name,
                Parts.Surface("Cords", new CordsSkin(), Placement.At(0.5f, 1, 0, -(underside - 12), 190, 40)),
                price,
            },
        };
        if (number is { } turn) picture.Add(new PopInEffect { Delay = 0.06f * turn, Sound = "ware" });
        if (isGear) AddStrength(place, ware);
        else if (ware.Cards > 0) AddCards(place, ware, floor);
        var info = ware.Chest is null ? null : Buttons.Icon(SignIcons.Info, Tone.Blue, 62).Hang(1, 1, -22, -44);
        if (info is not null) place.Children.Add(info);
        place.Add(new WareView { Ware = ware, Picture = picture, Price = price, Info = info?.Button, Clock = AddClockAndNote(place, ware, floor) });
        return place;
    }

    private static bool HasClock(Ware ware) => ware is { Until: not null, CanBeTaken: true };

    private static void AddCards(SceneObject place, Ware ware, float floor)
    {
        var cards = Counters.Pill(CurrencyIcons.Card, $"{ware.Cards}", 50).Hang(1, 1, HasClock(ware) ? -10 : -28, HasClock(ware) ? -58 : -(floor - 62));
        place.Children.Add(cards);
    }

    /// <summary>Adds the remaining time and the note: across the foot of the ware, or below the price of equipment, whose picture stays free.</summary>
    private static Label? AddClockAndNote(SceneObject place, Ware ware, float floor)
    {
        var (isGear, hasNote, underside) = (ware.Gear.Power > 0, ware.Note.Length > 0, floor + Underside);
        var clock = HasClock(ware)
            ? Counters.Pill(SignIcons.Clock, "", 46).Hang(0.5f, 1, 0, isGear ? -(underside + (hasNote ? 136 : 90)) : -(floor - (hasNote ? 116 : 56))) : null;
        if (clock is not null) place.Children.Add(clock);
        if (hasNote)
        {
            var note = Tags.Paper("", isGear ? 42 : 50).Translate(ware.Note, [.. ware.NoteValues]);
            note.Require<Placement>().Hang(0.5f, 1, 0, isGear ? -(underside + 90) : -(floor - 60));
            place.Children.Add(note);
        }
        return clock?.Label;
    }

    public static SceneObject PictureOf(Ware ware, Placement place) =>
        ware.Picture is { } icon ? Parts.Icon("Picture", icon, place) : FilePicture.Build("Picture", ItemPicture.PathOf(ware.Offer.MainReward!.ItemId), place);

    /// <summary>Adds the level beside the picture of equipment, and below it the power, compared with the worn item, and the cards.</summary>
    private static void AddStrength(SceneObject place, Ware ware)
    {
        var (level, power, isBetter) = ware.Gear;
        place.Children.Add(Parts.Label("Level", "", TextStyles.Number with { Size = 28, MinSize = 18 },
            Placement.At(0, 1, 4, -(GearFloor - GearFoot - 40), (Column - GearSize) / 2 - 6, 36)).Translate("Inventory.Lvl", level));
        var pill = Counters.Pill(StatIcons.CombatPower, $"{power}", PillHeight);
        if (isBetter) pill.Children.Add(Parts.Icon("Better", SignIcons.Up, Placement.Sized(34, 34)));
        SceneObject row = new("Strength")
        {
            Components = { Placement.At(0.5f, 1, 0, -(GearFloor - GearFoot + 4), Column, PillHeight), new HorizontalGroup { Spacing = 8 } },
            Children = { pill },
        };
        if (ware.Cards > 0) row.Children.Add(Counters.Pill(CurrencyIcons.Card, $"{ware.Cards}", PillHeight));
        place.Children.Add(row);
    }
}
