namespace Farshot.Game.Modes;

/// <summary>Reports a survival together with the event around it.</summary>
public interface ISurvivalReports
{
    void SendMatch(string name, params ReadOnlySpan<(string Name, object Value)> details);
}
