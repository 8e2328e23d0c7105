using Farshot.Engine;

namespace Farshot.Game.Core.Logging;

/// <summary>Debug log of the timed events. Each line begins with its context, in colour.</summary>
public sealed class Debugger(DebugConfig config)
{
    private readonly HashSet<DebugContext> logInBuildContexts =
        [.. config.ContextSettings.Where(static context => context.Value.ForceWarningLog).Select(static context => context.Key)];

    public void Log(string message, params IReadOnlyList<DebugContext> contexts)
    {
        var names = string.Concat(contexts.Select(context => $"[<color={ColorOf(context)}>{context}</color>]"));
        var line = $"<b>{names}</b>: {message}";
        if (contexts.Any(logInBuildContexts.Contains)) Engine.Log.Warning(line);
        else Engine.Log.Info(line);
    }

    private string ColorOf(DebugContext context) =>
        (config.ContextSettings.GetValueOrDefault(context)?.Color ?? Color.White).WithAlpha(1).ToString().ToUpperInvariant();
}
