namespace Farshot.Game.Config.Remote;

/// <summary>Switched on, a player who lacks money or gems is shown ways to earn them; otherwise the store, or a short note.</summary>
public sealed class GetMorePopupABRemoteConfig : BaseRemoteConfig;
