using static Farshot.Game.UI.Kit.Icons.IconPaint;
using static Farshot.Game.UI.Kit.Icons.IconPart;
using static Farshot.Game.UI.Kit.Icons.IconShapes;

namespace Farshot.Game.UI.Kit.Icons;

/// <summary>Icons of features and events.</summary>
public static class FeatureIcons
{
    public static readonly Icon PlayMatch = new( // two arrows, crossed
        [.. Arrow(Red).Select(static part => part.Turned(-45)), .. Arrow(Blue).Select(static part => part.Turned(225))]);
    public static readonly Icon ShopMoney = new(
        [.. Coin(26, 74), .. Coin(74, 74), .. Coin(50, 66), .. Coin(50, 34)]);
    public static readonly Icon ShopGems = new([
        .. CurrencyIcons.Gems.Parts.Select(static part => part.Placed(0.52f, -25, 20)),
        .. CurrencyIcons.Gems.Parts.Select(static part => part.Placed(0.52f, 25, 20)),
        .. Small(CurrencyIcons.Gems, 0.66f, 0, -12)]);
    public static readonly Icon DailyTasks = new([.. PlaceIcons.Tasks.Parts]);
    public static readonly Icon Leagues = new([.. LeagueIcons.All[5].Parts]);
    public static readonly Icon Headshot = new([.. CurrencyIcons.HeadshotScore.Parts]);
    public static readonly Icon WorldClash = new(
        [.. PlaceIcons.Globe.Parts.Select(static part => part.Placed(0.94f)), Relief(Gold, "M64 -2L34 46H52L40 102L78 40H58L74 -2Z")]);
    public static readonly Icon DamageDealer = new( // a hammer blow
        Body(Gold, Star(50, 54, 50, 0.62f, 9)),
        Relief(Wood, "M45 34H55V96Q50 101 45 96Z").Turned(32),
        Relief(Iron, Box(16, 6, 84, 40, 7)).Turned(32),
        Mark(Steel, Box(16, 6, 30, 40, 5)).Turned(32),
        Mark(Steel, Box(70, 6, 84, 40, 5)).Turned(32));
    public static readonly Icon BullseyeBlitz = new( // a target struck by lightning
        Body(Violet, Circle(50, 50, 45)),
        Mark(Paper, Circle(50, 50, 34)),
        Mark(Violet, Circle(50, 50, 22)),
        Mark(Paper, Circle(50, 50, 10)),
        Relief(Gold, "M66 -4L36 46H54L42 92L80 36H60L78 -4Z"));
    public static readonly Icon RudiroTournament =
        new([.. PlaceIcons.Ring.Parts, Relief(Gold, "M34 4H66V16Q66 30 50 32Q34 30 34 16ZM46 32H54V40H46ZM40 38H60V44H40Z")]);
    public static readonly Icon SurvivalTournament = new( // three broken pillars before a low sun
        Body(Of("#ffdf6e", "#ffa51f"), Circle(50, 40, 36)),
        Body(Ruin, "M7 92V54L13 49L18 55L24 46L31 52V92Z"),
        Body(Ruin, "M36 92V28L42 20L48 29L55 17L64 25V92Z"),
        Body(Ruin, "M69 92V63L76 57L81 66L88 60L93 66V92Z"),
        Mark(Flutes, "M13 58H17V90H13ZM22 58H26V90H22ZM42 34H46V90H42ZM51 32H55V90H51ZM75 70H79V90H75ZM84 70H88V90H84Z"),
        Body(Of("#3fc47f", "#12714c"), "M2 86Q14 78 24 85Q38 76 50 84Q64 76 76 85Q88 78 98 86V92Q98 99 90 99H10Q2 99 2 92Z"));

    private static IconPaint Ruin => Of("#fdf0cb", "#c9b98a");
    private static IconPaint Flutes => Of("#c9b98a", "#9c9468");

    private static IconPart[] Coin(float x, float y) => [Body(Gold, Circle(x, y, 25)), .. Small(CurrencyIcons.Money, 0.56f, x - 50, y - 50)];

    private static IconPart[] Arrow(IconPaint feathers) =>
    [
        Body(Wood, Box(12, 46, 80, 54)),
        Body(Steel, "M76 32L104 50L76 68L82 50Z"),
        Body(feathers, "M-4 34H14L26 46V54L14 66H-4L6 50Z"),
    ];
}
