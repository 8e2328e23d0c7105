using Farshot.Engine;
using Farshot.Game.UI.Kit;

namespace Farshot.Game.Features.WorldClash;

/// <summary>How a team looks: its animal, at rest and in its fury, and its name.</summary>
public sealed record ClashTeamLook(string Mascot)
{
    /// <summary>The team on the left is cold, the one on the right hot, whichever animals meet.</summary>
    public static readonly Tone Cold = new(Color.Parse("#58cdff"), Color.Parse("#1d4fc4"), Color.Parse("#14287a"));
    public static readonly Tone Hot = new(Color.Parse("#ffab3d"), Color.Parse("#dc3345"), Color.Parse("#7a1238"));

    public static readonly ClashTeamLook Chickens = new("chicken");
    public static readonly ClashTeamLook Pigs = new("pig");
    public static readonly ClashTeamLook Tigers = new("tiger");
    public static readonly ClashTeamLook Cats = new("cat");
    public static readonly ClashTeamLook Wolves = new("wolf");
    public static readonly ClashTeamLook Sharks = new("shark");

    public string NameKey => $"WC.Team.{Mascot}";
    public string Idle => $"pictures/mascots/{Mascot}_idle.webp";
    public string Furious => $"pictures/mascots/{Mascot}_boost.webp";
}
