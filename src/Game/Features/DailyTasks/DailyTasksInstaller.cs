using Farshot.Engine;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core;
using Farshot.Game.Modes;
using Farshot.Game.UI.Screens;

namespace Farshot.Game.Features.DailyTasks;

public static class DailyTasksInstaller
{
    public static void Install(ScopeBuilder services)
    {
        services.Add<PlaytimeManager>();
        services.Add<DailyTaskRewardsProvider>();
        services.Add<DailyTasksManager>();
        services.Add(static scope => new FeatureUnlock(FeatureId.DailyTasks, () => scope.Get<RemoteConfigsManager>().Get<GameRemoteConfig>().TasksUnlockLevel));
        services.Add(UiTemplate.Of<Menu.Pages.TasksTabView>(TasksTemplate.Build));
    }
}
