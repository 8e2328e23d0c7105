namespace Farshot.Game.App.Connection;

/// <summary>The way to the rest of the world. The game needs none and takes it as open; switched off, everything shows what it does offline.</summary>
public sealed class Network
{
    public bool IsReachable { get; set; } = true;
}
