using Farshot.Game.Config.Remote;

namespace Farshot.Game.Combat.Controls;

/// <summary>Shows new players how to aim.</summary>
public sealed class AimingTutorialRemoteConfig : BaseRemoteConfig;
