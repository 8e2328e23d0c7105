using Farshot.Game.Core.Scheduling;

namespace Farshot.Game.Shop.Popups;

/// <summary>An arrival in the lobby: how the player came, and the settings at that time.</summary>
public readonly record struct EntryContext(LobbyEntryType EntryType, PopUpOffersRemoteConfig Config);
