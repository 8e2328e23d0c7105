using Farshot.Game.Config.Remote;

namespace Farshot.Game.Match.Hud;

/// <summary>Served switch of a calmer duel screen for new players, with more effects for events and for upgrades.</summary>
public sealed record FtueVisualPolishRemoteConfig : BaseRemoteConfig;
