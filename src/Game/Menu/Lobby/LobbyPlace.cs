namespace Farshot.Game.Menu.Lobby;

/// <summary>Where in the lobby something stands. The middle belongs to the fighter.</summary>
public enum LobbyPlace
{
    /// <summary>Below the arena's name: where the player stands among the others.</summary>
    Top,

    /// <summary>The column on the left: events, which are over some day.</summary>
    Events,

    /// <summary>The column on the right: what is to be had.</summary>
    Offers,

    /// <summary>At the left hand of the way into the duel: what the player has learnt.</summary>
    LeftOfDuel,

    /// <summary>At its right hand: what makes the next duel easier.</summary>
    RightOfDuel,
}
