using Farshot.Game.Core.Scheduling;
using Newtonsoft.Json;

namespace Farshot.Game.Shop.Popups;

/// <summary>Bit mask of the ways into the lobby after which an offer may pop up.</summary>
public readonly record struct EntryPermissionMask(LobbyEntryType AllowedTypes)
{
    /// <summary>The ways into the lobby that count as an arrival. Offers never pop up after the others.</summary>
    internal const LobbyEntryType Counting = LobbyEntryType.MatchReturn | LobbyEntryType.Launch | LobbyEntryType.TabSwitchReturn;

    [JsonIgnore] public bool IsDisabledForAllEntryTypes => (AllowedTypes & Counting) == 0;
}
