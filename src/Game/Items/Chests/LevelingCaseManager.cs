/*
 * Tracks which win count the last chest was opened for, and opens the next one once enough matches
 * are won. The constructor restores that count from the database, and the next threshold is
 * computed from it and the served interval. Opening rolls the contents, hands them to
 * CasesManager, and passes MarkStepCompleted as the callback that advances and saves the count.
 */
using System.Globalization;
using Farshot.Engine;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core;
using Farshot.Game.Core.Events;
using Farshot.Game.Core.Saving;
using Farshot.Game.Items.Rewards;
using Farshot.Game.Publisher;

namespace Farshot.Game.Items.Chests;

/// <summary>Controller of the chest that the player earns after every few wins.</summary>
public sealed class LevelingCaseManager : ILevelingCaseManager
{
    private const string CasesDatabaseKey = "Cases";

    private readonly DatabaseManager database;
    private readonly RewardsManager rewards;
    private readonly CasesManager cases;
    private readonly IGameplayManager games;
    private readonly EventsManager events;
    private readonly RemoteConfigsManager configs;

    public LevelingCaseManager(
        DatabaseManager database, RewardsManager rewards, CasesManager cases, IGameplayManager games, EventsManager events, RemoteConfigsManager configs)
    {
        this.database = database;
        this.rewards = rewards;
        this.cases = cases;
        this.games = games;
        this.events = events;
        this.configs = configs;
        var saved = database.ReceiveString(CasesDatabaseKey);
        // Nothing saved gives -1, and text that is not a number gives 0; both put the first
        // threshold one interval from zero.
        PreviousLvlCase = saved.Length == 0 ? -1 : int.TryParse(saved, CultureInfo.InvariantCulture, out var wins) ? wins : 0;
        PreviousLvlCase = Math.Min(PreviousLvlCase, games.GlobalGamesWon); // an older save may have fewer wins than the last chest required
    }

    public int PreviousLvlCase { get; private set; }
    /// <summary>
    /// An interval below 1 counts as 1, so each opening raises the threshold. With 5, -1 leads to
    /// 5, and 5 to 10.
    /// </summary>
    public int CurrentLvlCase => Math.Max(PreviousLvlCase, 0) + Math.Max(configs.Get<LevelChestRemoteConfig>().ShowEachNLevels, 1);

    public Task<bool> TryOpenLevelingCase()
    {
        if (cases.IsOpening || games.GlobalGamesWon < CurrentLvlCase || cases.GetCaseConfig(Constants.Chests.LevelingPod) is not { } chest)
            return Task.FromResult(false);
        var contents = rewards.GetLevelingChestReward();
        if (contents.Count == 0)
            Log.Error($"LevelingCaseManager.TryOpenLevelingCase - No rewards available for chest on level {games.CurrentLevel}");
        // Without contents TryOpen is not called, so the step stays open for another try. The task
        // is already completed and does not wait for the presentation.
        return Task.FromResult(contents.Count > 0 && cases.TryOpen(chest, contents, new(Placements.WinsCountPrize), MarkStepCompleted, canDouble: true));
    }

    private void MarkStepCompleted()
    {
        // Advances to the threshold, not to the wins: with 12 wins and a threshold of 5, the next
        // chest at 10 is already earned. Saved before the event, so handlers see the new step.
        PreviousLvlCase = CurrentLvlCase;
        database.Provide(CasesDatabaseKey, PreviousLvlCase.ToString(CultureInfo.InvariantCulture));
        events.Fire(new WinPodOpenedEvent());
    }
}

/// <summary>Event: the player has opened a chest earned by winning.</summary>
public sealed record WinPodOpenedEvent;
