namespace Farshot.Game.Menu.Config;

/// <summary>
/// Served settings of the lobby: the numbers of wins from which it shows the fighter and the 3D background, and the caption of
/// its main button. A negative number disables a feature.
/// </summary>
public sealed record MainMenuConfig
{
    public int LobbyCharacterMinWins { get; init; } = -1;
    public int Lobby3DBackgroundMinWins { get; init; } = -1;

    /// <summary>Whether the main button shows "Duel!" instead of the number of the next match.</summary>
    public bool ShowPlayCaption { get; init; }
}
