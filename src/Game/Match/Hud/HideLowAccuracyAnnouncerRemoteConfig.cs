using Farshot.Game.Config.Remote;

namespace Farshot.Game.Match.Hud;

/// <summary>Nobody blames the player's equipment for his misses.</summary>
[PartOf("FtueGameplayRemoteConfig")]
public sealed class HideLowAccuracyAnnouncerRemoteConfig : BaseRemoteConfig;
