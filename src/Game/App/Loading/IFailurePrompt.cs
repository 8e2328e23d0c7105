namespace Farshot.Game.App.Loading;

/// <summary>Asks the player what to do when something could not be opened.</summary>
public interface IFailurePrompt
{
    const string Quit = "Loading.Quit";
    const string MainMenu = "Loading.MainMenu";

    /// <summary>Ends when the player has decided: true to try again, false for the other way.</summary>
    /// <param name="otherWay">The key of the text for the other way.</param>
    Task<bool> AskForRetry(string otherWay);
}
