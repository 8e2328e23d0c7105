using Farshot.Game.Config.Remote;

namespace Farshot.Game.Match.Remote;

/// <summary>Nobody blames the player's equipment for his misses.</summary>
public sealed class HideLowAccuracyAnnouncerRemoteConfig : BaseRemoteConfig;
