using Farshot.Engine;
using Farshot.Game.Core.Arenas;
using Farshot.Game.Core.Events;
using Farshot.Game.Core.Formulas;
using Farshot.Game.Core.LevelState;
using Farshot.Game.Core.Logging;
using Farshot.Game.Core.Registry;
using Farshot.Game.Core.Saving;

namespace Farshot.Game.Core;

/// <summary>Registers the core services: saving, events, formulas, texts, time, the scheduler.</summary>
public static class CoreInstaller
{
    public static void Install(ScopeBuilder services)
    {
        services.Add<DatabaseManager>();
        services.Add<EventsManager>();
        services.Add(DebugConfig.OfTheGame);
        services.Add<Debugger>();
        services.Add<DataManager>();
        services.Add<ArenaLoader>();
        services.Add<LoadingPerformanceBoost>();
        services.Add<LevelStateManager>();
        services.Add<FormulaCalculator>();
    }
}
