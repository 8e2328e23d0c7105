using Farshot.Game.Config.Remote;

namespace Farshot.Game.Match.Hud;

/// <summary>A calmer screen for those who are new, with more to see when something happens.</summary>
public sealed class FtueVisualPolishRemoteConfig : BaseRemoteConfig;
