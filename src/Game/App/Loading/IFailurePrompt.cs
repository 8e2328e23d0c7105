namespace Farshot.Game.App.Loading;

/// <summary>Asks the player how to continue after a scene could not be opened.</summary>
public interface IFailurePrompt
{
    const string Quit = "Loading.Quit";
    const string MainMenu = "Loading.MainMenu";

    /// <summary>Ends with the player's decision: true to try again, false for the alternative.</summary>
    /// <param name="otherWay">Localization key of the alternative.</param>
    Task<bool> AskForRetry(string otherWay);
}
