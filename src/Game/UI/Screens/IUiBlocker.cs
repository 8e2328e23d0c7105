namespace Farshot.Game.UI.Screens;

/// <summary>Keeps the player from touching the interface while something happens that he must not disturb.</summary>
public interface IUiBlocker
{
    /// <summary>Blocks until the result is disposed. Blocks may overlap.</summary>
    IDisposable Block();
}
