namespace Farshot.Game.Publisher;

/// <summary>Tells whether the player has bought the removal of interstitial advertisements.</summary>
public interface IAdFreePass
{
    bool IsAdFree { get; }
}
