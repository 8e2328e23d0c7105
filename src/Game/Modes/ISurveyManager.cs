namespace Farshot.Game.Modes;

/// <summary>The survey to which players are invited after a win.</summary>
public interface ISurveyManager
{
    /// <summary>Shows the invitation when the main menu is entered, if a survey is active and due.</summary>
    void SchedulePopup();
}
