using Farshot.Game.Config.Remote;
using Farshot.Game.Features.ActionTournament.Config;
using Farshot.Game.Features.Headshot;
using Farshot.Game.Features.Survival.Config;
using Farshot.Game.Features.WorldClash.Config;

namespace Farshot.Game.Tests.Events;

/// <summary>Keeps invitations to timed events from coming into stories that are about something else.</summary>
internal static class ClosedEvents
{
    public static void CloseEvents(this RemoteConfigsManager configs)
    {
        configs.Get<HeadshotV2RemoteConfig>().UnlockWinsCount = configs.Get<SurvivalRemoteConfig>().UnlockWinsCount =
            configs.Get<WorldClashMainConfig>().UnlockWinsCount = int.MaxValue;
        configs.Get<ActionTournamentMainConfig>().IsEnabled = false;
    }
}
