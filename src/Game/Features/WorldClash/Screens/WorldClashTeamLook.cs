using Farshot.Engine;
using Farshot.Game.Features.WorldClash.Teams;
using Farshot.Game.UI.Kit;

namespace Farshot.Game.Features.WorldClash.Screens;

/// <summary>Visual theme of a team in its week: the pictures of its animal, its name, and its colour.</summary>
public sealed record WorldClashTeamLook(string Mascot, Tone Tone)
{
    /// <summary>The colours of the first and the second team, whatever their animals are.</summary>
    public static readonly Tone Cold = new(Color.Parse("#58cdff"), Color.Parse("#1d4fc4"), Color.Parse("#14287a"));
    public static readonly Tone Hot = new(Color.Parse("#ffab3d"), Color.Parse("#dc3345"), Color.Parse("#7a1238"));

    private static readonly IReadOnlyList<string> Mascots = ["chicken", "pig", "tiger", "cat", "wolf", "shark"]; // in the order of the enum

    public string NameKey => $"WC.Team.{Mascot}";
    public string Idle => $"pictures/mascots/{Mascot}_idle.webp";
    public string Furious => $"pictures/mascots/{Mascot}_boost.webp";
    public string Call => $"call_{Mascot}";

    public static BothTeams<WorldClashTeamLook> Of(BothTeams<TeamData> teams) => Of(teams.First.TeamName, teams.Second.TeamName);

    public static BothTeams<WorldClashTeamLook> Of(WorldClashTeam first, WorldClashTeam second) =>
        new(new(Mascots[(int)first - 1], Cold), new(Mascots[(int)second - 1], Hot));
}
