namespace Farshot.Game.App.Loading;

/// <summary>
/// Names of the scenes that are shared between areas. Those of duels are added to an arena: they contain the fighters, the cameras
/// and the flow of the duel.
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
