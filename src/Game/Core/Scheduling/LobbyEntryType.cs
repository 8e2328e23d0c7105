namespace Farshot.Game.Core.Scheduling;

/// <summary>Ways into the lobby; an offer may name several at which it appears.</summary>
[Flags]
public enum LobbyEntryType
{
    None = 0,
    MatchReturn = 1,
    Launch = 2,
    TabSwitchReturn = 4,
    Resume = 8,
    Other = 16,
}
