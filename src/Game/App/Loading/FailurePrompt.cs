/*
 * Puts the retry decision to the player as a dialog: the Yes side tries again, and the No side
 * carries the caller's localization key, such as quitting or the main menu.
 */
using Farshot.Game.UI;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Icons;

namespace Farshot.Game.App.Loading;

/// <summary>Dialog for a scene that could not be opened.</summary>
public sealed class FailurePrompt(Dialogs dialogs) : IFailurePrompt
{
    public Task<bool> AskForRetry(string otherWay) => dialogs.Ask(CreateQuestion(otherWay));

    public static Question CreateQuestion(string otherWay) => new("Loading.Failed", "Loading.FailedText", "Loading.Retry")
    {
        No = otherWay,
        BackKeyAnswer = null,
        Mood = TrainerMood.Regrets,
        Topic = PlaceIcons.Duel,
    };
}
