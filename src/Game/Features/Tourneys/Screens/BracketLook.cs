using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Icons;

namespace Farshot.Game.Features.Tourneys.Screens;

/// <summary>Visual theme of a tourney's bracket screen.</summary>
/// <param name="File">The arena's file.</param>
/// <param name="Sky">Tone of the light overlay on the arena, which makes the portraits stand out.</param>
/// <param name="Goal">The picture in the middle.</param>
/// <param name="Prizes">The winner's prizes, left and right of it.</param>
/// <param name="Way">Colour of the connecting lines; the player's own path is golden.</param>
/// <param name="Empty">Colours of an empty slot.</param>
/// <param name="Alive">Tone of the members who are still in the tourney.</param>
/// <param name="Out">Tone of the eliminated members, and the tint of their portraits.</param>
/// <param name="Ribbon">Tone of the ribbon with the round.</param>
public sealed record BracketLook(string File, Tone Sky, Picture Goal, (Picture Left, Picture Right) Prizes, Color Way, (Color Top, Color Bottom) Empty,
    Tone Alive, (Tone Frame, Color Face) Out, Tone Ribbon)
{
    /// <summary>Tone of a slot whose member has won its round and is shown in the next one; null if the member stays visible here.</summary>
    public Tone? Passed { get; init; }

    /// <summary>Blue, with white floodlights.</summary>
    public static readonly BracketLook Stadium = new(
        "pictures/tourneys/lanes.webp", new(Color.Parse("#e05cf0"), Color.Parse("#6b2fe0"), Color.Parse("#240a66")), PlaceIcons.Trophy, (CurrencyIcons.Money, CurrencyIcons.RingToken),
        Color.Parse("#b9a2ff"), (Color.Parse("#8a63e8"), Color.Parse("#5530b4")), Tone.Green, (Tone.Red, Color.Parse("#8f7a9c")), Tone.Red);

    /// <summary>Clay and ember colours.</summary>
    public static readonly BracketLook Pillars = new(
        "pictures/tourneys/heat.webp", new(Color.Parse("#ffb04a"), Color.Parse("#e0483a"), Color.Parse("#5c1230")), PlaceIcons.Crown, (CurrencyIcons.SurvivalKeys, CurrencyIcons.SurvivalTrophy),
        Color.Parse("#ffb07a"), (Color.Parse("#0a48bc"), Color.Parse("#00389e")), new(Color.Parse("#f2b08a"), Color.Parse("#c4705a"), Color.Parse("#7c3638")),
        (new(Color.Parse("#0a48bc"), Color.Parse("#00389e"), Color.Parse("#002468")), Color.Parse("#386de5")), Tone.Violet)
    {
        Passed = new(Color.Parse("#fff04d"), Color.Parse("#ffe300"), Color.Parse("#c99a00")),
    };
}
