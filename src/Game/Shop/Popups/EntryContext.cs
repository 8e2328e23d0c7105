using Farshot.Game.Core.Scheduling;

namespace Farshot.Game.Shop.Popups;

/// <summary>One arrival in the lobby: how the player came, and what the settings say meanwhile.</summary>
public readonly record struct EntryContext(LobbyEntryType EntryType, PopUpOffersRemoteConfig Config);
