namespace Farshot.Game.Modes;

/// <summary>What a won match asks about the survey to which players are invited now and then.</summary>
public interface ISurveyManager
{
    /// <summary>Invites the player when he is in the main menu next, if there is a survey.</summary>
    void SchedulePopup();
}

/// <summary>Nobody is asked anything.</summary>
public sealed class NoSurvey : ISurveyManager
{
    public void SchedulePopup() { }
}
