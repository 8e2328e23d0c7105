using Farshot.Engine;
using Farshot.Game.Features.WorldClash.Teams;
using Farshot.Game.UI.Kit;

namespace Farshot.Game.Features.WorldClash.Screens;

/// <summary>Visual theme of a team: the idle and furious pictures of its animal, and its name.</summary>
public sealed record WorldClashTeamLook(string Mascot)
{
    /// <summary>Colours belong to the side, not to the animal: cold on the left, hot on the right.</summary>
    public static readonly Tone Cold = new(Color.Parse("#58cdff"), Color.Parse("#1d4fc4"), Color.Parse("#14287a"));
    public static readonly Tone Hot = new(Color.Parse("#ffab3d"), Color.Parse("#dc3345"), Color.Parse("#7a1238"));

    private static readonly IReadOnlyList<WorldClashTeamLook> All = [new("chicken"), new("pig"), new("tiger"), new("cat"), new("wolf"), new("shark")];

    public string NameKey => $"WC.Team.{Mascot}";
    public string Idle => $"pictures/mascots/{Mascot}_idle.webp";
    public string Furious => $"pictures/mascots/{Mascot}_boost.webp";
    public string Call => $"call_{Mascot}";

    public static WorldClashTeamLook Of(WorldClashTeam team) => All[(int)team - 1];

    /// <summary>The colour of the first or the second team.</summary>
    public static Tone ToneOf(bool isFirst) => isFirst ? Cold : Hot;
}
