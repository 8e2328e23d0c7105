using System.Text;
using Farshot.Engine;
using Farshot.Game.Core;
using Farshot.Game.Core.Events;
using Farshot.Game.Core.Saving;
using Farshot.Game.Core.Time;
using Farshot.Game.Events;
using Farshot.Game.Items.Chests;
using Farshot.Game.Items.Rewards;
using Farshot.Game.Items.Views;
using Farshot.Game.Match.Progress;
using Farshot.Game.Menu.Header;
using Farshot.Game.Modes;
using Farshot.Game.Publisher;
using Farshot.Game.Quests;
using Newtonsoft.Json;

namespace Farshot.Game.Features.DailyTasks;

/// <summary>
/// Manager of the daily tasks: creates new ones every day once the player has enough wins, tracks their progress and pays the
/// rewards. The whole day is saved, including the progress of each task.
/// </summary>
public sealed class DailyTasksManager(
    DailyTaskRewardsProvider prizes,
    DatabaseManager database,
    Scope services,
    EventsManager events,
    IGameplayManager games,
    IRewardsManager rewards,
    CasesManager chests,
    Lazy<HeaderBar> header,
    TimeService clock,
    RandomSource random) : IDailyTasksManager, IDatabaseClientString, IPostInitialize
{
    private const string DatabaseKey = "DailyTasks";
    private const int WinsToUnlockTasks = 11;

    private readonly HashSet<int> beingPaid = [];
    private IDisposable? unlocking;

    public event Action? OnTasksChanged;

    /// <summary>The present day; null until the player has enough wins.</summary>
    public DailyTasksConfig? ActualTasksConfig { get; private set; }

    /// <summary>The points of all tasks that were claimed today.</summary>
    public int ActualExperience => ActualTasksConfig is { } day ? day.Tasks.Where(static task => task.IsClaimed).Sum(day.ExperienceOf) : 0;

    public bool IsUnlocked => games.GlobalGamesWon >= WinsToUnlockTasks;

    public bool HasTaskToClaim =>
        ActualTasksConfig is { } day && !IsOver(day) && day.Tasks.Exists(static task => task.IsClaimable);

    string IDatabaseClient.Id => nameof(DailyTasksManager);
    string IDatabaseClient.DatabaseKey => DatabaseKey;
    string IDatabaseClientString.GetData() => JsonConvert.SerializeObject(ActualTasksConfig, SavedTypes.Settings);

    public void PostInitialize()
    {
        events.Subscribe<EventsEverySecondUpdateEvent>(() =>
        {
            if (ActualTasksConfig is not null) ValidateTasksConfigCreation(); // otherwise matches and gifts would count for a day that is over
        });
        if (IsUnlocked) ValidateTasksConfigCreation();
        else unlocking = events.Subscribe<GameWonEvent>(HandleWin);
    }

    /// <summary>Creates today's tasks if there are none or the old ones have expired.</summary>
    public DailyTasksConfig ValidateTasksConfigCreation()
    {
        if (ActualTasksConfig is { } current && !IsOver(current)) return current;
        var last = ActualTasksConfig ?? Load();
        if (last is not null && !IsOver(last)) return Begin(last);
        var day = Begin(Create(clock.CurrentTime, last?.StartDateTime));
        events.Fire(new DailyTaskConfigCreated());
        Save();
        return day;
    }

    /// <summary>Claims the points of a completed task.</summary>
    /// <param name="force">For testing: also claims an incomplete task.</param>
    public bool TryClaimTask(DailyTask task, bool force = false)
    {
        if (task.IsClaimed || !task.IsClaimable && !force) return false;
        task.Claim();
        Save();
        return true;
    }

    /// <summary>Pays the reward for a number of points, once a day. Repeated calls are safe.</summary>
    /// <param name="marker">The clicked object: gems fly from there.</param>
    public async Task<bool> TryClaimReward(int experience, SceneObject marker)
    {
        if (ActualTasksConfig is not { } day || !CanClaim(day, experience) || prizes.GetRewardByExperience(experience) is not { } prize
            || !beingPaid.Add(experience)) return false;
        try
        {
            if (prize.RewardId == Constants.Currencies.Gems) await Fly(marker);
            IReward reward = chests.GetCaseConfig(prize.RewardId) is null ? new ItemReward(prize.RewardId, prize.RewardAmount) : new CaseReward(prize.RewardId);
            if (!rewards.TryReceive(reward, new(Placements.DailyTasks))) return false;
            day.DailyTasksRewards[experience] = new(IsClaimed: true);
            Save();
        }
        finally { beingPaid.Remove(experience); }
        return true;
    }

    /// <summary>Whether new tasks are due. A clock that was reset ends no day.</summary>
    private bool IsOver(DailyTasksConfig day) => !clock.IsReset && day.IsExpired(clock.CurrentTime);

    private bool CanClaim(DailyTasksConfig day, int experience) =>
        ActualExperience >= experience && day.DailyTasksRewards.GetValueOrDefault(experience) is { IsClaimed: false };

    /// <summary>Brings the saved claims in line with the rewards that are configured now; an update may have moved them.</summary>
    private void UpdateRewards(DailyTasksConfig day)
    {
        foreach (var (experience, reward) in day.DailyTasksRewards.ToList())
            if (!reward.IsClaimed && prizes.GetRewardByExperience(experience) is null) day.DailyTasksRewards.Remove(experience);
        foreach (var reward in prizes.Rewards) day.DailyTasksRewards.TryAdd(reward.ExperienceRequired, new(IsClaimed: false));
    }

    private async Task Fly(SceneObject marker)
    {
        try { await (header.Value.Particles?.RunAnimation(CurrencyType.Gems, marker.Transform.WorldPosition) ?? Task.CompletedTask); }
        catch (OperationCanceledException) { } // the bar was closed; the gems are booked anyway
    }

    /// <summary>The unlocking win begins the first day. Each later one begins when the last is over, or at the next start of the game.</summary>
    private void HandleWin()
    {
        if (!IsUnlocked) return;
        unlocking?.Dispose();
        ValidateTasksConfigCreation();
    }

    private DailyTasksConfig? Load() => database.Receive(DatabaseKey, static bytes =>
        JsonConvert.DeserializeObject<DailyTasksConfig>(Encoding.UTF8.GetString(bytes), SavedTypes.Settings) is { IsComplete: true } day ? day : null);

    /// <summary>A new day starts at the same time of day as the first one.</summary>
    private DailyTasksConfig Create(DateTime now, DateTime? last)
    {
        var start = last is { } before && before != default ? now.Date + before.TimeOfDay : now;
        if (now - start > DailyTasksConfig.Length) start = start.AddDays(1); // it began in the night, and its day is over before midnight
        DailyTasksConfig day = new()
        {
            Tasks = [.. DailyTasksBook.Open(games.GlobalGamesWon).Where(task => task.CanAppear(services))],
            DifficultDatas = DailyTasksBook.DifficultDatas,
            StartDateTime = start,
        };
        foreach (var (difficulty, data) in day.DifficultDatas)
        {
            var choice = day.Tasks.FindAll(task => task.Difficult == difficulty);
            var spare = choice.FindAll(static task => !task.IsGuaranteed);
            random.Shuffle(spare);
            foreach (var task in spare.Take(choice.Count - data.Amount)) day.Tasks.Remove(task);
        }
        return day;
    }

    private DailyTasksConfig Begin(DailyTasksConfig day)
    {
        foreach (var task in ActualTasksConfig?.Tasks ?? [])
        {
            task.Release();
            task.OnProgressChanged -= HandleProgress;
            task.OnSatisfied -= HandleProgress;
        }
        ActualTasksConfig = day;
        UpdateRewards(day);
        foreach (var task in day.Tasks)
        {
            task.Initialize(services);
            task.OnProgressChanged += HandleProgress;
            task.OnSatisfied += HandleProgress;
        }
        return day;
    }

    private void HandleProgress(DailyTask task) => Save();

    private void Save()
    {
        database.Provide(this);
        OnTasksChanged.Raise(this);
    }
}
