using Farshot.Engine;
using Farshot.Game.Core.Texts;
using Farshot.Game.Core.Time;
using Farshot.Game.Events;
using Farshot.Game.Features.Headshot.Config;
using Farshot.Game.Features.Headshot.Saves;
using Farshot.Game.Items.Inventory;
using Farshot.Game.Items.Persons;
using Farshot.Game.Items.Views;
using Farshot.Game.Menu.GetMore;
using Farshot.Game.Publisher;
using Farshot.Game.UI;

namespace Farshot.Game.Features.Headshot.Screens;

/// <summary>Controller of the waiting screen: updates the queue and sells the skip.</summary>
public sealed class HeadshotWaiting : Component
{
    private const double SecondsBefore = 2; // closes before the invitation is shown
    private const int FacesInLine = 12;

    [Inject] private readonly HeadshotV2LifecycleController controller = null!;
    [Inject] private readonly HeadshotConfigsProvider configs = null!;
    [Inject] private readonly HeadshotScoreManager scores = null!;
    [Inject] private readonly HeadshotSaveDataManager save = null!;
    [Inject] private readonly HeadshotAnalyticService analytics = null!;
    [Inject] private readonly IPersonsProvider persons = null!;
    [Inject] private readonly InventoryManager inventory = null!;
    [Inject] private readonly Shortage shortage = null!;
    [Inject] private readonly TimeService time = null!;
    [Inject] private readonly Localization texts = null!;

    private HeadshotWaitScreen View => Object.Require<HeadshotWaitScreen>();
    private TimeSpan Left => controller.TimeBeforeEventBegins;
    private HeadshotV2LocalConfig Config => configs.LocalConfigV2;

    /// <summary>Length of the whole waiting time, in seconds.</summary>
    private double FullTime => scores.Schedule.At(time.CurrentTimeStamp) is { } last ? last.Delay
        : save.SaveData.IntersectionGeneratedDelay is > 0 and var own ? own : scores.Schedule.Rounds().First().Delay;

    /// <summary>The elapsed part of the waiting time, from 0 to 1.</summary>
    private float Waited => (float)Math.Clamp(1 - Left.TotalSeconds / FullTime, 0, 1);

    /// <summary>In gems.</summary>
    private int CostOf(TimeSpan left) => Math.Max(1, (int)(left.TotalHours * configs.EventRemoteConfigV2.HourGemsCost));

    /// <summary>Only once for each start; one that the player has paid for and missed does not count any more.</summary>
    private bool CanSkip(TimeSpan left) =>
        save.SaveData is { PlayedOneTime: true } data && !(data.SkipMade && time.CurrentTimeStamp < data.PreviousEventStartTimestamp)
            && left.TotalSeconds > Config.SkipLockTimeBeforeEventStart;

    protected override void OnCreate()
    {
        View.SkipButton.OnPointerClick += Skip;
        Object.Add(new EverySecond(Refresh));
    }

    protected override void OnEnable()
    {
        analytics.Report("screen_speedup_popup_open");
        MoveLine();
    }

    protected override void OnDisable() => analytics.Report("screen_speedup_popup_close");

    private void Refresh()
    {
        if (controller.State is not EventState.Inactive) return;
        var left = Left;
        var cost = CostOf(left);
        if (left.TotalSeconds <= SecondsBefore)
        {
            View.Close();
            return;
        }
        View.Timer.Text = texts.Format("Headshot.MMTimer", $"<color=#FFD500>{texts.FormatTimespanDHM(left)}</color>");
        View.ShowProgress(Waited);
        View.SetPreparing(!CanSkip(left));
        View.ShowCost(cost, isAffordable: inventory.GemsWallet.Balance >= cost);
        if (time.CurrentTimeStamp - save.SaveData.LastQueueUpdateTimestamp > Config.QueueUpdateDelaySeconds) MoveLine();
    }

    private void MoveLine()
    {
        save.SaveData.LastQueueUpdateTimestamp = time.CurrentTimeStamp;
        save.Save();
        var position = save.SaveData.PlayedOneTime ? Math.Max(2, MembersIn(Left.TotalSeconds)) : 2;
        View.Position.Text = texts.Format("Headshot.MMPosition",
            $"<color=#FFD500>{position}/{MembersIn(FullTime)}</color>");
        var people = persons.GetPersonsHolder(PersonsUsagePlace.Headshot).AllPersons;
        View.ShowLine(null, [.. people.Take(FacesInLine).Select(static person => person.Avatar!)], Waited);
    }

    private int MembersIn(double seconds) => (int)(seconds / 3600 * Config.QueueMembersPerHour);

    private void Skip()
    {
        analytics.Report("speedup_btn_click");
        if (!CanSkip(Left)) return;
        if (!inventory.GemsWallet.TryRemove(CostOf(Left), new(Placements.Speedup)))
        {
            View.Close();
            shortage.Tell(CurrencyType.Gems, isShopping: true);
            return;
        }
        analytics.Report("speedup", ("SecondsSkipped", $"{(int)Left.TotalSeconds - configs.EventRemoteConfigV2.SpeedupPreEventDelay}"));
        controller.ExecuteSpeedup();
        Refresh();
        MoveLine();
    }
}
