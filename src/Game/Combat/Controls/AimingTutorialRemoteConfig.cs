using Farshot.Game.Config.Remote;

namespace Farshot.Game.Combat.Controls;

/// <summary>Served switch of the aiming tutorial for new players.</summary>
public sealed record AimingTutorialRemoteConfig : BaseRemoteConfig;
