using Farshot.Game.Config.Remote;

namespace Farshot.Game.Menu.Config;

/// <summary>Served switch: allows input in the lobby while the money of the last win and the league's progress are still animated.</summary>
[PartOf("FtueLobbyRemoteConfig")]
public sealed record LeagueWidgetNonBlockingRemoteConfig : BaseRemoteConfig;
