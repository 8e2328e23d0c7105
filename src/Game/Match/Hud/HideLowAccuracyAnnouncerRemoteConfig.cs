using Farshot.Game.Config.Remote;

namespace Farshot.Game.Match.Hud;

/// <summary>Served switch that hides the message about the equipment's low accuracy after a miss.</summary>
[PartOf("FtueGameplayRemoteConfig")]
public sealed record HideLowAccuracyAnnouncerRemoteConfig : BaseRemoteConfig;
