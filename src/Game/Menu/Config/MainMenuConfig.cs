namespace Farshot.Game.Menu.Config;

/// <summary>From how many wins on the lobby shows its world, and what its main button says. Below 0 means never.</summary>
public sealed class MainMenuConfig
{
    public int LobbyCharacterMinWins { get; set; } = -1;
    public int Lobby3DBackgroundMinWins { get; set; } = -1;

    /// <summary>The main button says "Duel!" instead of the number of the next one.</summary>
    public bool ShowPlayCaption { get; set; }
}
