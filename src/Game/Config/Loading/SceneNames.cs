namespace Farshot.Game.Config.Loading;

/// <summary>The scenes that areas know of each other.</summary>
public static class SceneNames
{
    public const string MainMenu = "Main Menu";
    public const string Tutorial = "Tutorial";

    /// <summary>What joins the arena of a ladder level: the fighters, their cameras and the course of the duel.</summary>
    public const string Match = "Match";
}
