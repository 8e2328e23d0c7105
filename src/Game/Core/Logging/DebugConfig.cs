using Farshot.Engine;

namespace Farshot.Game.Core.Logging;

/// <summary>Colours of the debug log's contexts, and the contexts that are logged as warnings.</summary>
public sealed class DebugConfig
{
    public static DebugConfig OfTheGame => new()
    {
        ContextSettings =
        {
            [DebugContext.No] = new(Color.White),
            [DebugContext.Events] = new(Color.Parse("#ffc840")),
            [DebugContext.Headshot] = new(Color.Parse("#d08cff")),
            [DebugContext.HeadshotV2] = new(Color.Parse("#a878ff")),
            [DebugContext.Survival] = new(Color.Parse("#ff7850")),
            [DebugContext.Scheduler] = new(Color.Parse("#78c8ff")),
            [DebugContext.WorldClash] = new(Color.Parse("#58d878")),
            [DebugContext.ActionTournament] = new(Color.Parse("#ff5078")),
        },
    };

    public Dictionary<DebugContext, DebugContextSettings> ContextSettings { get; } = [];
}

/// <param name="ForceWarningLog">Logs its lines as warnings.</param>
public sealed record DebugContextSettings(Color Color, bool ForceWarningLog = false);
