using Farshot.Game.Config.Remote;

namespace Farshot.Game.Match.Hud;

/// <summary>The fighters' combat power is not shown in a duel.</summary>
[PartOf("FtueGameplayRemoteConfig")]
public sealed class HideBattlePowerRemoteConfig : BaseRemoteConfig;
