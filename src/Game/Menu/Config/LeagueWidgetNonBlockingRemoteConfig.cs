using Farshot.Game.Config.Remote;

namespace Farshot.Game.Menu.Config;

/// <summary>Lets the player touch the lobby while the money of his last win and the league's progress are still moving.</summary>
[PartOf("FtueLobbyRemoteConfig")]
public sealed class LeagueWidgetNonBlockingRemoteConfig : BaseRemoteConfig;
