using Farshot.Engine;
using Farshot.Game.App.Loading;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core.Scheduling;
using Farshot.Game.Features.ActionTournament.Config;
using Farshot.Game.Features.Headshot;
using Farshot.Game.Features.Headshot.Config;
using Farshot.Game.Features.Survival.Config;
using Farshot.Game.Features.WorldClash.Config;
using Farshot.Game.Items.Inventory;
using Farshot.Game.Quests.Tutorials;
using Farshot.Game.Shop.Popups;

namespace Farshot.Gallery;

/// <summary>A page of the main menu as the game shows it, with the world behind it.</summary>
internal sealed record MenuEntry(string Name, GameState Page, string Language = "EN") : PlayedEntry(Name, Language)
{
    /// <summary>Sets the player's progress and possessions.</summary>
    public Action<Scope> Prepare { get; init; } = static _ => { };

    /// <summary>Whether the tutorials for new features are shown.</summary>
    public bool HasLessons { get; init; }

    /// <summary>Whether a tournament is running, with its invitation.</summary>
    public bool HasTournament { get; init; }

    /// <summary>Actions after the page has opened.</summary>
    public Action<HeadlessGame>? Then { get; init; }

    /// <summary>Seconds from then to the picture.</summary>
    public double Seconds { get; init; } = 1;

    protected override void Play(HeadlessGame game, Action step)
    {
        var services = game.Host.Services;
        if (HasTournament) game.Clock.SetUtcNow(new(2027, 11, 1, 10, 0, 0, TimeSpan.Zero)); // a Monday
        game.Loop.Enter(() =>
        {
            services.Get<RemoteConfigsManager>().Change<GameRemoteConfig>(static config => config with { SkipLobbyUntilLevel = 0 });
            // no offer and no invitation covers the picture
            services.Get<RemoteConfigsManager>().Change<PopUpOffersRemoteConfig>(static config => config with { PriorityOrder = [] });
            services.Get<RemoteConfigsManager>().Change<HeadshotV2RemoteConfig>(static config => config with { FirstIterationDelay = 30_000 });
            services.Get<RemoteConfigsManager>().Change<SurvivalScheduleConfigStorage>(static _ => new() { ConfigId0 = "{FirstIterationDelay:30000}" });
            services.Get<RemoteConfigsManager>().Change<WorldClashMainConfig>(static config => config with { StartDayOfWeek = 6 }); // the day after tomorrow
            services.Get<RemoteConfigsManager>().Change<ActionTournamentMainConfig>(config => HasTournament ? config : config with { UnlockWinsCount = int.MaxValue });
            if (!HasLessons) services.Get<TutorialManager>().CompleteAll();
            Prepare(services);
            services.Get<InventoryManager>().CacheEquippedItemAssets().Forget();
            services.Get<LoadingManager>().LoadMainMenuScene().Forget();
        });
        var states = services.Get<GameStateManager>();
        StepUntil(step, () => states.IsMainMenuReady);
        if (states.CurrentState != Page) game.Loop.Enter(() => states.SetState(Page));
        Step(step, 120);
        if (Then is null) return;
        game.Loop.Enter(() => Then(game));
        Step(step, (int)(Seconds * 60));
    }
}
