using Farshot.Engine;
using Farshot.Game.Quests.Tutorials;

namespace Farshot.Game.Quests;

public static class QuestsInstaller
{
    public static void Install(ScopeBuilder services) => services.Add<TutorialManager>();
}
