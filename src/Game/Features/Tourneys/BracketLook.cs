using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Icons;

namespace Farshot.Game.Features.Tourneys;

/// <summary>What a kind of tourney looks like while its fighters gather.</summary>
/// <param name="File">The place where it is fought out.</param>
/// <param name="Night">Lies over that place, so that the faces stand out.</param>
/// <param name="Goal">Waits in the middle.</param>
/// <param name="Prizes">What the winner gets, left and right of it.</param>
/// <param name="Way">From place to place; the player's own is golden.</param>
/// <param name="Empty">A place that nobody has taken yet.</param>
/// <param name="Others">The faces of those whom the player does not meet in this round.</param>
public sealed record BracketLook(string File, Color Night, Picture Goal, (Picture Left, Picture Right) Prizes, Color Way, (Color Top, Color Bottom) Empty,
    Tone Others)
{
    /// <summary>Blue, under white floodlights.</summary>
    public static readonly BracketLook Stadium = new(
        "pictures/tourneys/lanes.webp", FadeSkin.Night, PlaceIcons.Trophy, (CurrencyIcons.Money, CurrencyIcons.RingToken),
        Color.Parse("#7a6cc8"), (Color.Parse("#4a3d92"), Color.Parse("#2a1f66")), Tone.Blue);

    /// <summary>Clay and embers, above the heat.</summary>
    public static readonly BracketLook Pillars = new(
        "pictures/tourneys/heat.webp", Color.Parse("#5c1230"), PlaceIcons.Crown, (CurrencyIcons.SurvivalKeys, CurrencyIcons.SurvivalTrophy),
        Color.Parse("#d9825a"), (Color.Parse("#8e4046"), Color.Parse("#561f33")), new(Color.Parse("#f2b08a"), Color.Parse("#c4705a"), Color.Parse("#7c3638")));
}
