namespace Farshot.Game.Modes;

/// <summary>Analytics of survivals.</summary>
public interface ISurvivalReports
{
    /// <summary>Counts a match of the running event, also a rematch.</summary>
    void CountMatch();

    void SendMatch(string name, params ReadOnlySpan<(string Name, object Value)> details);
}
