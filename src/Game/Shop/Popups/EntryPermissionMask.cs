using Farshot.Game.Core.Scheduling;
using Newtonsoft.Json;

namespace Farshot.Game.Shop.Popups;

/// <summary>The ways into the lobby at which something may come.</summary>
public readonly record struct EntryPermissionMask(LobbyEntryType AllowedTypes)
{
    private const LobbyEntryType Counting = LobbyEntryType.MatchReturn | LobbyEntryType.Launch | LobbyEntryType.TabSwitchReturn;

    [JsonIgnore] public bool IsDisabledForAllEntryTypes => (AllowedTypes & Counting) == 0;
}
