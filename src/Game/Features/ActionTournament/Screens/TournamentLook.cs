using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Icons;

namespace Farshot.Game.Features.ActionTournament.Screens;

/// <summary>Visual theme of a tournament type.</summary>
/// <param name="Sky">Background gradient of the pages, from the light behind the fighter to the dark at the bottom.</param>
/// <param name="Accent">Colour of bars and edges.</param>
public sealed record TournamentLook(string NameKey, Picture Emblem, Picture Points, Picture Shard, Tone Sky, Tone Accent, bool IsHot)
{
    /// <summary>Theme of the damage tournament: fire and sparks.</summary>
    public static readonly TournamentLook DamageDealer = new(
        "GetMore.DamageDealerName", FeatureIcons.DamageDealer, TournamentIcons.DamagePoints, TournamentIcons.EmberShard,
        new(Color.Parse("#ff9a2b"), Color.Parse("#d32a3c"), Color.Parse("#430f34")),
            new(Color.Parse("#ffb43c"), Color.Parse("#f2552a"), Color.Parse("#a8222f")), IsHot: true);

    /// <summary>Theme of the accuracy tournament: a cool target with golden rings.</summary>
    public static readonly TournamentLook BullseyeBlitz = new(
        "GetMore.BullseyeBlitzName", TournamentIcons.AimEmblem, TournamentIcons.AimPoints, TournamentIcons.SkyShard,
        new(Color.Parse("#58cbff"), Color.Parse("#2458d8"), Color.Parse("#141c62")),
            new(Color.Parse("#6fd6ff"), Color.Parse("#2a86f0"), Color.Parse("#1a4ba8")), IsHot: false);

    public static TournamentLook Of(ActionTournamentType type) => type is ActionTournamentType.BullseyeBlitz ? BullseyeBlitz : DamageDealer;
}
