using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Icons;

namespace Farshot.Game.Features.Tourneys;

/// <summary>Visual theme of a tourney's bracket screen.</summary>
/// <param name="File">The arena's file.</param>
/// <param name="Sky">Tone of the light overlay on the arena, which makes the portraits stand out.</param>
/// <param name="Goal">The picture in the middle.</param>
/// <param name="Prizes">The winner's prizes, left and right of it.</param>
/// <param name="Way">Colour of the connecting lines; the player's own path is golden.</param>
/// <param name="Empty">Colours of an empty slot.</param>
/// <param name="Others">Tone of the members other than the player and the opponent of this round.</param>
/// <param name="Ribbon">Tone of the ribbon with the round.</param>
public sealed record BracketLook(string File, Tone Sky, Picture Goal, (Picture Left, Picture Right) Prizes, Color Way, (Color Top, Color Bottom) Empty,
    Tone Others, Tone Ribbon)
{
    /// <summary>Blue, with white floodlights.</summary>
    public static readonly BracketLook Stadium = new(
        "pictures/tourneys/lanes.webp", new(Color.Parse("#e05cf0"), Color.Parse("#6b2fe0"), Color.Parse("#240a66")), PlaceIcons.Trophy, (CurrencyIcons.Money, CurrencyIcons.RingToken),
        Color.Parse("#b9a2ff"), (Color.Parse("#8a63e8"), Color.Parse("#5530b4")), Tone.Blue, Tone.Red);

    /// <summary>Clay and ember colours.</summary>
    public static readonly BracketLook Pillars = new(
        "pictures/tourneys/heat.webp", new(Color.Parse("#ffb04a"), Color.Parse("#e0483a"), Color.Parse("#5c1230")), PlaceIcons.Crown, (CurrencyIcons.SurvivalKeys, CurrencyIcons.SurvivalTrophy),
        Color.Parse("#ffb07a"), (Color.Parse("#c05a4c"), Color.Parse("#84303c")), new(Color.Parse("#f2b08a"), Color.Parse("#c4705a"), Color.Parse("#7c3638")),
        Tone.Violet);
}
