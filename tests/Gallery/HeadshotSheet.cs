using Farshot.Engine;
using Farshot.Engine.Storage;
using Farshot.Game.Core;
using Farshot.Game.Core.Scheduling;
using Farshot.Game.Core.Time;
using Farshot.Game.Features.Headshot;
using Farshot.Game.Features.Headshot.Saves;
using Farshot.Game.Items.Inventory;
using Farshot.Game.Match.Hud.Cheats;
using Farshot.Game.Publisher;

namespace Farshot.Gallery;

/// <summary>The headshot event from the invitation to the prizes, for a player with thirty wins.</summary>
internal static class HeadshotSheet
{
    private const int Hour = 3600;

    public static readonly Entry[] All =
    [
        Moment("headshot-lesson", 0, 0, static _ => { }, 3),
        Moment("headshot-climb", 40, 9400, Climb, 2.3),
        Moment("headshot", 40, 9400, Climb, 12),
        Moment("headshot-testers", 40, 9400, static game =>
        {
            game.Get<Preferences>().Set(GameplayCheatsContainer.IsShownKey, true);
            Climb(game);
        }, 8),
        Moment("headshot-finish", 75.1, 9400, static _ => { }, 5.5),
        Moment("headshot-first", 75.1, 60_000, static _ => { }, 5.5),
        new WorldEntry("headshot-reward", ChestScene.HeadshotReward, 4),
        Moment("headshot-wait", 90, 0, static game => game.Get<HeadshotFlow>().ShowWaiting().Forget(), 2),
    ];

    /// <param name="hours">Since the climb began.</param>
    /// <param name="score">0 for a player who has not taken part.</param>
    private static MenuEntry Moment(string name, double hours, int score, Action<HeadlessGame> then, double seconds) => new(name, GameState.MainMenu)
    {
        Prepare = static services =>
        {
            LeagueSheet.Meet(services, wins: 30);
            services.Get<InventoryManager>().AddItem(Constants.Currencies.Gems, 365, TransactionPayload.Default);
        },
        Then = game =>
        {
            var services = game.Host.Services;
            var (controller, scores, data) =
                (services.Get<HeadshotV2LifecycleController>(), services.Get<HeadshotScoreManager>(), services.Get<HeadshotSaveDataManager>().SaveData);
            var start = services.Get<TimeService>().CurrentTimeStamp - (long)(hours * Hour);
            (data.PreviousEventStartTimestamp, data.StartedLevel, data.PlayedOneTime) = (start, 30, true);
            if (score > 0)
            {
                scores.FillPrizePool();
                controller.SetStarted();
                data.LastUpdateTimestamp = start + (long)(hours * Hour / 2);
                (data.ProcessedScore, data.ProcessedPrizePool) = (hours > 75 ? score : score / 2, data.PrizePool / 2);
                controller.AddScore(score, Placements.Cheats);
            }
            controller.CheckState();
            then(game);
        },
        Seconds = seconds,
    };

    private static void Climb(HeadlessGame game) => game.Get<HeadshotFlow>().ShowTower().Forget();
}
