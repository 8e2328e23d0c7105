using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Icons;

namespace Farshot.Game.Features.Tourneys;

/// <summary>What a kind of tourney looks like while its fighters gather.</summary>
/// <param name="File">The place where it is fought out.</param>
/// <param name="Sky">The light that lies over that place, so that the faces stand out.</param>
/// <param name="Goal">Waits in the middle.</param>
/// <param name="Prizes">What the winner gets, left and right of it.</param>
/// <param name="Way">From place to place; the player's own is golden.</param>
/// <param name="Empty">A place that nobody has taken yet.</param>
/// <param name="Others">The faces of those whom the player does not meet in this round.</param>
/// <param name="Ribbon">Carries the round.</param>
public sealed record BracketLook(string File, Tone Sky, Picture Goal, (Picture Left, Picture Right) Prizes, Color Way, (Color Top, Color Bottom) Empty,
    Tone Others, Tone Ribbon)
{
    /// <summary>Blue, under white floodlights.</summary>
    public static readonly BracketLook Stadium = new(
        "pictures/tourneys/lanes.webp", new(Color.Parse("#e05cf0"), Color.Parse("#6b2fe0"), Color.Parse("#240a66")), PlaceIcons.Trophy, (CurrencyIcons.Money, CurrencyIcons.RingToken),
        Color.Parse("#b9a2ff"), (Color.Parse("#8a63e8"), Color.Parse("#5530b4")), Tone.Blue, Tone.Red);

    /// <summary>Clay and embers, above the heat.</summary>
    public static readonly BracketLook Pillars = new(
        "pictures/tourneys/heat.webp", new(Color.Parse("#ffb04a"), Color.Parse("#e0483a"), Color.Parse("#5c1230")), PlaceIcons.Crown, (CurrencyIcons.SurvivalKeys, CurrencyIcons.SurvivalTrophy),
        Color.Parse("#ffb07a"), (Color.Parse("#c05a4c"), Color.Parse("#84303c")), new(Color.Parse("#f2b08a"), Color.Parse("#c4705a"), Color.Parse("#7c3638")),
        Tone.Violet);
}
