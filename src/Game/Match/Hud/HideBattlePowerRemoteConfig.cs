using Farshot.Game.Config.Remote;

namespace Farshot.Game.Match.Hud;

/// <summary>Served switch that hides the fighters' combat power in a duel.</summary>
[PartOf("FtueGameplayRemoteConfig")]
public sealed record HideBattlePowerRemoteConfig : BaseRemoteConfig;
