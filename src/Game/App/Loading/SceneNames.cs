namespace Farshot.Game.App.Loading;

/// <summary>
/// The scenes that areas know of each other by name. Those of duels join an arena: they bring the fighters, their cameras
/// and the course of the duel.
/// </summary>
public static class SceneNames
{
    public const string MainMenu = "Main Menu";

    /// <summary>A duel of the ladder.</summary>
    public const string Match = "Match";
    public const string Tutorial = "Tutorial";
    public const string Tournament = "Tournament";
    public const string Survival = "Survival";
}
