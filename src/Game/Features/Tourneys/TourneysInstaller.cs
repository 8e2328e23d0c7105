using Farshot.Engine;
using Farshot.Game.App.Loading;
using Farshot.Game.Core;
using Farshot.Game.Features.Tourneys.Rounds;
using Farshot.Game.Features.Tourneys.Saves;
using Farshot.Game.Features.Tourneys.Screens;
using Farshot.Game.Features.Tourneys.Stadium;
using Farshot.Game.Match.Flow;
using Farshot.Game.Match.Progress;
using Farshot.Game.Menu.GetMore;
using Farshot.Game.Menu.Pages;
using Farshot.Game.Modes;
using Farshot.Game.UI.Screens;

namespace Farshot.Game.Features.Tourneys;

public static class TourneysInstaller
{
    public static void Install(ScopeBuilder services)
    {
        services.Add<RankedSave>();
        services.Add<RefreshAttemptsSave>();
        services.Add<SurvivalStageSave>();
        services.Add<RudiroSaveDataManager>();
        services.Add<RudiroBotsManager>();
        services.Add<MemberPhotographs>();
        services.Add<RankedMembers>();
        services.Add<RingAttempts>();
        services.Add<RingTokens>();
        services.Add<RankedManager>();
        services.Add(static scope => new FeatureUnlock(FeatureId.RudiroTournament, () => scope.Get<IRudiroUnlock>().UnlockLevel));
        services.Add(static scope => new GetMoreSource(FeatureId.RudiroTournament,
            () => scope.Get<RankedManager>().MatchData.UnlockCondition.IsSatisfying, () => scope.Get<RingTourney>().ShowPage()));
        services.Add<SurvivalRankedManager>();
        services.Add<SurvivalPillars>();
        services.Add<SurvivalWounds>();
        services.Add<RingTourney>();
        services.Add<WinnersCeremony>();
        services.Add(new LoadingScreenTemplate(LoadingScreenNames.RankedLarge, static () => RankedLoadingScreen.BuildCover(BracketLook.Stadium)));
        services.Add(new LoadingScreenTemplate(LoadingScreenNames.RankedSurvival, static () => RankedLoadingScreen.BuildCover(BracketLook.Pillars)));
        SideMatch.Install(services, new(SceneNames.Tournament, static duel => new RingMatch(duel), OtherDuels: 3));
        SideMatch.Install(services, new(SceneNames.Survival, static duel => new SurvivalMatch(duel), OtherDuels: 3));
        services.Add(new RankedEntry(0, RingCard.Build));
        services.Add(UiTemplate.Of<RankedTabView>(RankedMenuTemplate.Build));
        services.Add(UiTemplate.Of<QualifiedScreen>(QualifiedScreen.Build));
        services.Add(UiTemplate.Of<RankedWinScreen>(RankedWinScreen.Build));
    }
}
