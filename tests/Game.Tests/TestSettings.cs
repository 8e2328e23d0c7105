/*
 * Adjusts the remote settings of a game under test through extension methods on their manager, so
 * that unrelated features stay out of the way. Every method goes through Change, which takes a
 * function from the current settings to the new ones. ChangeVariant reads variation 0, applies the
 * function and stores the result as JSON in ConfigId0 of a newly created storage, so nothing else
 * is carried over from the old storage.
 */
using Farshot.Game.Config.Remote;
using Farshot.Game.Features.ActionTournament.Config;
using Farshot.Game.Features.Headshot.Config;
using Farshot.Game.Features.Onboarding;
using Farshot.Game.Features.Survival.Config;
using Farshot.Game.Features.WorldClash.Config;
using Newtonsoft.Json.Linq;

namespace Farshot.Game.Tests;

/// <summary>Settings that exclude unrelated features from a test.</summary>
internal static class TestSettings
{
    extension(RemoteConfigsManager configs)
    {
        /// <summary>Disables all timed events.</summary>
        public void CloseEvents()
        {
            // An event that needs int.MaxValue wins stays locked however many matches a test
            // plays.
            configs.Change<HeadshotV2RemoteConfig>(static config => config with { UnlockWinsCount = int.MaxValue });
            configs.Change<SurvivalRemoteConfig>(static config => config with { UnlockWinsCount = int.MaxValue });
            configs.Change<WorldClashMainConfig>(static config => config with { UnlockWinsCount = int.MaxValue });
            configs.Change<ActionTournamentMainConfig>(static config => config with { UnlockWinsCount = int.MaxValue });
        }

        /// <summary>Unlocks the store and the armory from the start.</summary>
        public void OpenPages()
        {
            // The settings describe the lock and not the page, so disabling them opens the page.
            configs.Change<StoreLockRemoteConfig>(static config => config with { IsEnabled = false });
            configs.Change<InventoryLockRemoteConfig>(static config => config with { IsEnabled = false });
        }

        /// <summary>Changes the first variant of settings that have several.</summary>
        public void ChangeVariant<TStorage, T>(Func<T, T> change) where TStorage : RemoteConfigsStorage<T>, new() where T : class =>
            configs.Change<TStorage>(storage => new() { ConfigId0 = JToken.FromObject(change(storage.GetVariation(0))) });
    }
}
