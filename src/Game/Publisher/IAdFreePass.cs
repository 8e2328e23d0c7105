namespace Farshot.Game.Publisher;

/// <summary>Knows whether the player has bought himself free of the advertisements that come by themselves.</summary>
public interface IAdFreePass
{
    bool IsAdFree { get; }
}
