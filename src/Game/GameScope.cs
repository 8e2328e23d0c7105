using Farshot.Engine;
using Farshot.Game.App;
using Farshot.Game.Combat;
using Farshot.Game.Config;
using Farshot.Game.Core;
using Farshot.Game.Debugging;
using Farshot.Game.Events;
using Farshot.Game.Features.ActionTournament;
using Farshot.Game.Features.Armory;
using Farshot.Game.Features.Chests;
using Farshot.Game.Features.DailyTasks;
using Farshot.Game.Features.FeaturePreviews;
using Farshot.Game.Features.Headshot;
using Farshot.Game.Features.Leagues;
using Farshot.Game.Features.Onboarding;
using Farshot.Game.Features.QuickUpgrade;
using Farshot.Game.Features.Rating;
using Farshot.Game.Features.Store;
using Farshot.Game.Features.Survey;
using Farshot.Game.Features.Survival;
using Farshot.Game.Features.Tourneys;
using Farshot.Game.Features.WorldClash;
using Farshot.Game.Feedback;
using Farshot.Game.Items;
using Farshot.Game.Match;
using Farshot.Game.Match.Feats;
using Farshot.Game.Match.Hud;
using Farshot.Game.Match.Matchmaking;
using Farshot.Game.Match.Results;
using Farshot.Game.Menu;
using Farshot.Game.Publisher;
using Farshot.Game.Quests;
using Farshot.Game.Shop;
using Farshot.Game.UI;
using Farshot.Game.UI.Kit;

namespace Farshot.Game;

/// <summary>All services of the game, in the order in which they start: a line for each area.</summary>
public static class GameScope
{
    private static readonly Action<ScopeBuilder>[] Services =
    [
        CoreInstaller.Install,
        ConfigInstaller.Install,
        AppInstaller.Install,
        FeedbackInstaller.Install,
        KitInstaller.Install,
        UiInstaller.Install,
        PublisherInstaller.Install,
        ItemsInstaller.Install,
        CombatInstaller.Install,
        MatchInstaller.Install,
        FeatsInstaller.Install,
        DuelInstaller.Install,
        MatchmakingInstaller.Install,
        ResultsInstaller.Install,
    ];

    private static readonly Action<ScopeBuilder>[] Managers =
    [
        ShopInstaller.Install,
        MainMenuInstaller.Install,
        QuestsInstaller.Install,
        EventsInstaller.Install,
    ];

    private static readonly Action<ScopeBuilder>[] Features =
    [
        ActionTournamentInstaller.Install,
        HeadshotInstaller.Install,
        SurvivalInstaller.Install,
        LeaguesInstaller.Install,
        ChestsInstaller.Install,
        RatingInstaller.Install,
        SurveyInstaller.Install,
        OnboardingInstaller.Install,
        DailyTasksInstaller.Install,
        StoreInstaller.Install,
        QuickUpgradeInstaller.Install,
        ArmoryInstaller.Install,
        FeaturePreviewInstaller.Install,
        TourneysInstaller.Install,
        WorldClashInstaller.Install,
        DebuggingInstaller.Install,
    ];

    public static void Install(ScopeBuilder services)
    {
        services.Install(Services).Install(Managers).Install(Features);
        services.Add<AppLoader>();
    }
}
