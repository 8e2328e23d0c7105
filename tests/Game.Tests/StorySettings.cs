using Farshot.Game.Config.Remote;
using Farshot.Game.Features.ActionTournament.Config;
using Farshot.Game.Features.Headshot;
using Farshot.Game.Features.Onboarding;
using Farshot.Game.Features.Survival.Config;
using Farshot.Game.Features.WorldClash.Config;

namespace Farshot.Game.Tests;

/// <summary>Settings that exclude unrelated features from a test.</summary>
internal static class StorySettings
{
    extension(RemoteConfigsManager configs)
    {
        /// <summary>Disables all timed events.</summary>
        public void CloseEvents()
        {
            configs.Get<HeadshotV2RemoteConfig>().UnlockWinsCount = configs.Get<SurvivalRemoteConfig>().UnlockWinsCount =
                configs.Get<WorldClashMainConfig>().UnlockWinsCount = int.MaxValue;
            configs.Get<ActionTournamentMainConfig>().IsEnabled = false;
        }

        /// <summary>Unlocks the store and the armory from the start.</summary>
        public void OpenPages() => configs.Get<StoreLockRemoteConfig>().IsEnabled = configs.Get<InventoryLockRemoteConfig>().IsEnabled = false;
    }
}
