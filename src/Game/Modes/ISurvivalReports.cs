namespace Farshot.Game.Modes;

/// <summary>Analytics of survivals.</summary>
public interface ISurvivalReports
{
    void SendMatch(string name, params ReadOnlySpan<(string Name, object Value)> details);
}
