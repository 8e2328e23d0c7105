using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.App.Loading;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core;
using Farshot.Game.Core.Scheduling;
using Farshot.Game.Features.Tourneys;
using Farshot.Game.Features.Tourneys.Config;
using Farshot.Game.Features.Tourneys.Screens;
using Farshot.Game.Items.Inventory;
using Farshot.Game.Match.Progress;
using Farshot.Game.Publisher;

namespace Farshot.Gallery;

/// <summary>The screens of tourneys with sample data.</summary>
internal static class TourneySheet
{
    public static readonly Entry[] All =
    [
        .. from language in new[] { "EN", "DE" }
           from isMenu in new[] { false, true }
           select new MenuEntry($"{(isMenu ? "cups-menu" : "cups")}-{language}", GameState.Ranked, language)
        {
            Prepare = Prepare,
            Then = isMenu ? static _ => { } : OpenRing,
        },
        .. from isReset in new[] { false, true }
           select new MenuEntry(isReset ? "cups-over" : "cups-spent", GameState.Ranked)
        {
            Prepare = services =>
            {
                services.Get<RemoteConfigsManager>().Change<RudiroRemoteConfig>(config => config with { EnableProgressResetFeature = isReset });
                Prepare(services);
                var (ring, attempts) = (services.Get<RankedManager>(), services.Get<RingAttempts>());
                for (var refills = attempts.MostRefills; refills >= 0; refills--)
                {
                    while (ring.TryEnter()) ring.Abandon();
                    attempts.Refill();
                }
                while (ring.TryEnter()) ring.Abandon();
            },
            Then = OpenRing,
        },
        new MenuEntry("cups-refill", GameState.Ranked, "FR") // all chests are reached, and the progress is reset periodically
        {
            Prepare = static services =>
            {
                services.Get<RemoteConfigsManager>().Change<RudiroRemoteConfig>(static config => config with { EnableProgressResetFeature = true });
                Prepare(services);
                services.Get<InventoryManager>().AddItem(Constants.Currencies.RudiroToken, 30, TransactionPayload.Default);
                while (services.Get<RankedManager>().TryEnter()) services.Get<RankedManager>().Abandon();
            },
            Then = OpenRing,
        },
    ];

    private static void Prepare(Scope services)
    {
        for (var win = 0; win < 13; win++) services.Get<GameplayManager>().AddWin(null, "", 100, 1, GameType.Regular);
        foreach (var (item, amount) in new[] { (Constants.Currencies.Money, 12_480), (Constants.Currencies.Gems, 365), (Constants.Currencies.RudiroToken, 11) })
            services.Get<InventoryManager>().AddItem(item, amount, TransactionPayload.Default);
    }

    private static void OpenRing(HeadlessGame game) => game.Get<RingTourney>().RequestPage();

    /// <summary>Seconds until all eight fighters are present and the countdown runs.</summary>
    public const double SecondsToGather = 7;

    /// <summary>The bracket of a tourney.</summary>
    /// <param name="kind">The name of its scene.</param>
    /// <param name="round">The starting round, counted from 1.</param>
    public static SceneObject Bracket(string kind, int round = 1) => new("Scene")
    {
        Components = { Placement.Fill(), new CanvasLayer(), new BracketSample { Kind = kind, Round = round } },
    };
}

/// <summary>Fills a screen with sample data.</summary>
internal sealed class Sample(Action<SceneObject> fill) : Component
{
    protected override void OnStart() => fill(Object);
}

/// <summary>Starts a tourney and shows its bracket in the same way as the game.</summary>
internal sealed class BracketSample : Component
{
    [Inject] private readonly RankedManager ring = null!;
    [Inject] private readonly SurvivalRankedManager survival = null!;

    public required string Kind { get; set; }
    public int Round { get; set; } = 1;

    protected override void OnStart() => Show().Forget();

    private async Task Show()
    {
        BaseRankedManager tourney = Kind == SceneNames.Survival ? survival : ring;
        tourney.StartAtRound(Round);
        var screen = RankedLoadingScreen.Build(Kind == SceneNames.Survival ? BracketLook.Pillars : BracketLook.Stadium);
        Object.Children.Add(screen);
        await Wait.Until(() => screen.Require<RankedLoadingScreen>().IsInitialized, WhileAlive);
        screen.Require<RankedLoadingScreen>().StartTimer();
    }
}
