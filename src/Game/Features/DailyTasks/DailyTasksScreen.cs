using Farshot.Engine;
using Farshot.Engine.Storage;
using Farshot.Game.Combat.Equipment;
using Farshot.Game.Core;
using Farshot.Game.Core.Events;
using Farshot.Game.Core.Texts;
using Farshot.Game.Core.Time;
using Farshot.Game.Feedback.Audio;
using Farshot.Game.Feedback.Haptics;
using Farshot.Game.Menu.Header;
using Farshot.Game.Quests;
using Farshot.Game.UI;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Icons;

namespace Farshot.Game.Features.DailyTasks;

/// <summary>The menu page of the daily tasks: shows their progress and claims points and rewards.</summary>
public sealed class DailyTasksScreen : Component
{
    private const double SecondsToSee = 0.6; // that the rows have moved: a click meant for "Claim" must not hit "Go"

    [Inject] private readonly DailyTasksManager manager = null!;
    [Inject] private readonly DailyTaskRewardsProvider prizes = null!;
    [Inject] private readonly EventsManager events = null!;
    [Inject] private readonly Localization texts = null!;
    [Inject] private readonly TimeService clock = null!;
    [Inject] private readonly SoundManager sounds = null!;
    [Inject] private readonly VibrationManager vibrations = null!;
    [Inject] private readonly Preferences preferences = null!;
    [Inject] private readonly ItemsCombatHelper fighters = null!;
    [Inject] private readonly FrameTime time = null!;

    private readonly Dictionary<DailyTask, DailyTaskView> rows = [];
    private readonly Dictionary<int, RewardBubble> markers = [];
    private DailyTasksConfig? day;
    private TimeSpan? shownTime;
    private int shownExperience;
    private int flights;
    private double sortedAt = double.NegativeInfinity; // after the last claim

    public required TasksView View { get; set; }

    protected override void OnEnable()
    {
        manager.OnTasksChanged += Refresh;
        texts.LanguageChanged += Refresh;
        manager.ValidateTasksConfigCreation();
        events.Fire(new TimeSpendRequestEvent()); // the play time is otherwise reported only every few seconds
        Refresh();
        View.List.Progress = new(0, 1);
        View.Hero.Show("robin", "bow_idle", fighters.GetPlayerBattleItems(EquipmentSlotType.Bow)).Forget();
    }

    protected override void OnDisable()
    {
        manager.OnTasksChanged -= Refresh;
        texts.LanguageChanged -= Refresh;
    }

    protected override void OnUpdate()
    {
        if (day is null) return;
        var left = clock.IsReset ? day.ResetTimer : day.StartDateTime + day.ResetTimer - clock.CurrentTime;
        if (left < TimeSpan.Zero) manager.ValidateTasksConfigCreation();
        var time = TimeSpan.FromSeconds(Math.Max(0, (int)left.TotalSeconds));
        if (time == shownTime) return;
        shownTime = time;
        // the short format has no days
        var remaining = time.TotalDays >= 1 ? texts.FormatTimespan(time) : texts.Format("TimeRemaining", time.Hours, time.Minutes);
        View.Time.Text = $"{texts.GetTranslation("TimeLeft")}: {remaining}";
    }

    private void Refresh()
    {
        if (manager.ActualTasksConfig is not { } actual) return;
        if (actual != day) Begin(actual);
        if (flights == 0) ShowExperience();
        foreach (var (task, row) in rows) Show(task, row);
        if (flights == 0) Sort(); // otherwise the points would fly from the end of the list
        ShowMarkers();
        shownTime = null;
    }

    /// <summary>Moves completed tasks to the top, and claimed ones to the end.</summary>
    private void Sort()
    {
        var place = 0;
        foreach (var task in day!.Tasks.OrderBy(static task => task.IsClaimed ? 2 : task.IsClaimable ? 0 : 1))
        {
            if (rows[task].Object.SiblingIndex != place) rows[task].Object.SiblingIndex = place;
            place++;
        }
    }

    private void Begin(DailyTasksConfig actual)
    {
        day = actual;
        foreach (var old in rows.Values) old.Object.Destroy();
        foreach (var old in markers.Values) old.Object.Destroy();
        rows.Clear();
        markers.Clear();
        foreach (var task in actual.Tasks)
        {
            var row = rows[task] = View.AddTask();
            row.Claim.Require<Button>().OnPointerClick += () => Claim(task, row).Forget();
            foreach (var button in new[] { row.Go, row.Video }) button.Require<Button>().OnPointerClick += () => Go(task, row).Forget();
        }
        (FindClaimButton() ?? FindGoButton())?.Add(new Landmark { Name = "DailyTasks.First" });
        foreach (var reward in prizes.Rewards.Where(reward => actual.DailyTasksRewards.ContainsKey(reward.ExperienceRequired))
            .DistinctBy(static reward => reward.ExperienceRequired))
        {
            var marker = markers[reward.ExperienceRequired] = View.AddReward(reward.ExperienceRequired, actual.MaxExperience);
            marker.Button.OnPointerClick += () => ClaimReward(reward.ExperienceRequired, marker).Forget();
        }
    }

    private SceneObject? FindClaimButton() => day!.Tasks.Find(static task => task.IsClaimable) is { } done ? rows[done].Claim : null;

    private SceneObject? FindGoButton() => day!.Tasks.Find(static task => !task.IsClaimed
        && task.CompleteCondition is { WasSatisfied: false } and not RewardedTaskVideoWatchedCondition) is { } open ? rows[open].Go : null;

    private void ShowExperience()
    {
        shownExperience = manager.ActualExperience;
        View.ShowPoints(shownExperience, day!.MaxExperience);
    }

    private void Show(DailyTask task, DailyTaskView row)
    {
        var isDone = task.CompleteCondition.WasSatisfied;
        var (share, progress) = task.CompleteCondition switch
        {
            _ when task.IsClaimed => (1, texts.GetTranslation("DailyTask.Completed")),
            PlaytimeCondition time => (Share(time), ""),
            ValueCondition<int> counter when isDone => (1, $"{counter.SatisfyingValue} / {counter.SatisfyingValue}"), // saved money may be spent again
            ValueCondition<int> counter => (Share(counter), $"{Math.Min(counter.GetCurrentValue(), counter.SatisfyingValue)} / {counter.SatisfyingValue}"),
            _ => (isDone ? 1 : 0, isDone ? "1 / 1" : "0 / 1"),
        };
        row.Show(
            day!.ExperienceOf(task), task.TaskText.GetLocalizedText(texts), share, progress,
            task.IsClaimed ? DailyTaskView.State.Claimed : isDone ? DailyTaskView.State.Done : DailyTaskView.State.Open,
            isVideo: task.CompleteCondition is RewardedTaskVideoWatchedCondition);
        if (HasCheats) row.Go.Translate("DailyTask.Add");

        static float Share(ValueCondition<int> counter) => Math.Clamp((float)counter.GetCurrentValue() / counter.SatisfyingValue, 0, 1);
    }

    private void ShowMarkers()
    {
        foreach (var (experience, marker) in markers)
        {
            var reward = prizes.GetRewardByExperience(experience)!;
            var state = day!.DailyTasksRewards[experience].IsClaimed
                ? RewardBubble.State.Taken : shownExperience >= experience ? RewardBubble.State.Ready : RewardBubble.State.Ahead;
            marker.Show(IconTable.Find(reward.RewardId) ?? PlaceIcons.Gift, $"x{reward.RewardAmount}", state);
        }
    }

    private bool HasCheats => CheatLevelWin.IsShown(preferences);

    private async Task Go(DailyTask task, DailyTaskView row)
    {
        if (HasCheats) await Claim(task, row, force: true);
        else if (time.Unscaled - sortedAt >= SecondsToSee) await task.GoToBehaviour.Execute();
    }

    /// <summary>Claims a task. The points fly to the bar and are added when they arrive.</summary>
    private async Task Claim(DailyTask task, DailyTaskView row, bool force = false)
    {
        flights++; // the bar waits for them
        try
        {
            if (!manager.TryClaimTask(task, force)) return;
            vibrations.PlaySuccess();
            await row.Flight.Play();
        }
        finally { flights--; }
        shownExperience = Math.Min(shownExperience + day!.ExperienceOf(task), manager.ActualExperience);
        if (IsRunning) View.AddPoints(shownExperience, day!.MaxExperience);
        if (flights == 0) Sort();
        sortedAt = time.Unscaled;
        ShowMarkers();
    }

    private async Task ClaimReward(int experience, RewardBubble marker)
    {
        marker.Button.IsInteractable = false;
        if (await manager.TryClaimReward(experience, marker.Object)) sounds.Play(SoundConstants.General.ClaimReward);
        if (IsRunning) ShowMarkers();
    }
}
