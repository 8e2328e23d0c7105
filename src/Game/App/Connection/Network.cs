namespace Farshot.Game.App.Connection;

/// <summary>Network status. The game needs no connection and assumes that there is one; switched off, all features show their offline behaviour.</summary>
public sealed class Network
{
    public bool IsReachable { get; set; } = true;
}
