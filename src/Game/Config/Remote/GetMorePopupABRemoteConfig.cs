namespace Farshot.Game.Config.Remote;

/// <summary>Switches the popup with ways to earn a missing currency; off, the store or a short message is shown instead.</summary>
public sealed record GetMorePopupABRemoteConfig : BaseRemoteConfig;
