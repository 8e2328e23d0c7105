namespace Farshot.Game.Menu.Lobby;

/// <summary>Layout areas of the lobby's widgets. The centre is reserved for the fighter.</summary>
public enum LobbyPlace
{
    /// <summary>Below the arena's name: the player's league and rank.</summary>
    Top,

    /// <summary>The left column: timed events.</summary>
    Events,

    /// <summary>The right column: offers.</summary>
    Offers,

    /// <summary>To the left of the main button: the feats.</summary>
    LeftOfDuel,

    /// <summary>To the right of the main button: help for the next match.</summary>
    RightOfDuel,
}
