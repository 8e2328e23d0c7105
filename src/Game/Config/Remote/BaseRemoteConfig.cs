namespace Farshot.Game.Config.Remote;

/// <summary>A served item of settings with a switch. What an item does not name keeps the value its class gives it.</summary>
public abstract class BaseRemoteConfig
{
    public bool IsEnabled { get; set; }
}
