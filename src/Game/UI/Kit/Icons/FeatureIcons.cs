using static Farshot.Game.UI.Kit.Icons.IconPaint;
using static Farshot.Game.UI.Kit.Icons.IconPart;
using static Farshot.Game.UI.Kit.Icons.IconShapes;

namespace Farshot.Game.UI.Kit.Icons;

/// <summary>The things there are to do, events among them.</summary>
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
    public static readonly Icon RudiroTournament = new([.. PlaceIcons.Ring.Parts, Relief(Gold, "M34 4H66V16Q66 30 50 32Q34 30 34 16ZM46 32H54V40H46ZM40 38H60V44H40Z")]);
    public static readonly Icon SurvivalTournament = new( // a pillar above the clouds
        Body(Sand, "M28 30H72L68 90H32Z"),
        Mark(Of("#c99b62", "#a87840"), "M52 30H72L68 90H54Z"),
        Body(Green, "M18 20Q18 12 26 12H74Q82 12 82 20V28Q82 36 74 36L68 32L60 40L50 33L42 39L32 32L26 36Q18 36 18 28Z"),
        Body(White, "M4 92Q-2 74 16 74Q22 62 36 70Q50 60 62 70Q76 62 84 74Q102 74 96 92Q94 98 86 98H14Q6 98 4 92Z"),
        Relief(Gold, Star(50, 2, 16)));
    public static readonly Icon Lootbox = new([.. ChestIcons.Wooden.Parts]);

    private static IconPart[] Coin(float x, float y) => [Body(Gold, Circle(x, y, 25)), .. Small(CurrencyIcons.Money, 0.56f, x - 50, y - 50)];

    private static IconPart[] Arrow(IconPaint feathers) =>
    [
        Body(Wood, Box(12, 46, 80, 54)),
        Body(Steel, "M76 32L104 50L76 68L82 50Z"),
        Body(feathers, "M-4 34H14L26 46V54L14 66H-4L6 50Z"),
    ];
}
