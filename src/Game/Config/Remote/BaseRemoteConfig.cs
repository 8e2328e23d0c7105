namespace Farshot.Game.Config.Remote;

/// <summary>Base of remote configuration items with an on/off switch. Missing fields keep the value that the class gives them.</summary>
public abstract record BaseRemoteConfig
{
    public bool IsEnabled { get; init; }
}
