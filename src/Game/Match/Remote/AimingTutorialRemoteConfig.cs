using Farshot.Game.Config.Remote;

namespace Farshot.Game.Match.Remote;

/// <summary>Shows new players how to aim.</summary>
public sealed class AimingTutorialRemoteConfig : BaseRemoteConfig;
