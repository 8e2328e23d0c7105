using Farshot.Game.Config.Remote;

namespace Farshot.Game.App.Ads;

/// <summary>Spares players advertisements during their first matches.</summary>
public sealed class InterstitialGraceRemoteConfig : BaseRemoteConfig
{
    public int GraceCount { get; set; }
}
