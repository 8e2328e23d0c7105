using Farshot.Engine;
using Farshot.Game.Core;
using Farshot.Game.Core.Scheduling;
using Farshot.Game.Core.Texts;
using Farshot.Game.Events;
using Farshot.Game.Events.Segments;
using Farshot.Game.Items.Rewards;
using Farshot.Game.Menu.Rewards;
using Farshot.Game.Publisher;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Screens;

namespace Farshot.Game.Features.Headshot;

/// <summary>Shows the player what has happened in the event, as soon as nothing else is going on, and pays him at the end.</summary>
public sealed class HeadshotFlow(
    SchedulerSystem scheduler,
    UiManager ui,
    HeadshotV2LifecycleController controller,
    HeadshotScoreManager scores,
    HeadshotConfigsProvider configs,
    HeadshotSaveDataManager save,
    ISegmentedSettingsProvider segments,
    IRewardsManager rewards,
    RewardsHelper contents,
    RewardPresentation presentation,
    HeadshotAnalyticService analytics)
{
    private const UILayer Layer = UILayer.MiddlePopup;

    /// <summary>What there is for the first place, besides money.</summary>
    public NonOwnedReward FirstPrize
    {
        get
        {
            var config = configs.LocalConfigV2;
            return new(save.SaveData.HasEpicRewardsRemoved ? [] : config.RewardsIds, new CaseReward(config.FallbackPodId));
        }
    }

    /// <summary>Invites the player to a climb that has begun.</summary>
    public async Task ScheduleStart()
    {
        ui.HideAllUiElements(typeof(HeadshotWaitScreen));
        await segments.FetchDataTask; // the answer may change what there is to win
        scores.FillPrizePool();
        save.Save();
        scheduler.ScheduleInvitation("HeadshotStartRequired_V2", Start, isRequested: save.SaveData.SkipMade);
    }

    /// <summary>Shows the tower if the player has reached another rank.</summary>
    public void ScheduleClimb()
    {
        if (scores.HasRankChanged) scheduler.ScheduleUnique("HeadshotActiveV2_MainScreen", ScheduleOrder.NormalPriority, ShowTower, GameState.Popup);
    }

    public void ScheduleEnd() => scheduler.ScheduleUnique("HeadshotCompleted_V2", ScheduleOrder.NormalPriority, End, GameState.Popup);

    public Task ShowTower() => ui.ShowAwaitableScreen<HeadshotMainScreen>(Layer);

    public Task ShowLesson() => ui.ShowAwaitableScreen<HeadshotLessonScreen>(Layer);

    public Task ShowWaiting() => ui.ShowAwaitableScreen<HeadshotWaitScreen>(Layer);

    /// <summary>Says which place the player has reached.</summary>
    public static SceneObject BuildTitle(int place)
    {
        var ribbon = Ribbons.Title("Headshot.CompletePlace", HeadshotColors.Violet);
        ribbon.GetInTree<Translator>()!.Values = [place];
        return ribbon;
    }

    /// <summary>Tells how the climb goes that has begun, and leads to its tower.</summary>
    public async Task Start()
    {
        if (!controller.IsStartRequired) return; // it was over before anybody looked
        var lesson = ui.ShowUiElement<HeadshotLessonScreen>(Layer);
        var gone = lesson.WaitUntilClosed();
        await lesson.WaitUntilLeaving();
        if (controller.IsStartRequired)
        {
            controller.SetStarted();
            await ShowTower();
        }
        await gone;
    }

    /// <summary>Shows how the climb has ended, and pays the player.</summary>
    public async Task End()
    {
        if (controller.State is not EventState.CompleteRequired) return;
        if (scores.HasNonProcessedScore) await ShowTower();
        var standings = scores.GetStandings();
        await ui.ShowAwaitableScreen<HeadshotFinishScreen>(Layer, prepare: screen => screen.Object.Require<HeadshotEnding>().Show(standings));
        var place = standings.ToList().FindIndex(static climber => climber.IsPlayer);
        var firstPrize = contents.GetNonOwnedRewardId(FirstPrize);
        // settled now: it is shown after it was given
        ItemReward[] won = [new(Constants.Currencies.Money, standings[place].Money), .. place == 0 ? contents.GetContents(FirstPrize) : []];
        save.SaveData.HasFinished = true; // he is paid once, whatever comes next
        save.Save();
        rewards.TryReceive(won, new(Placements.HeadshotEventFinish));
        analytics.Report("screen_rewards_popup", ("Place", place), ("RewardValue", standings[place].Money),
            ("FirstPlaceRewardId", firstPrize));
        controller.CheckState();
        await presentation.Show(won, BuildTitle(place + 1));
        if (controller.State is EventState.StartRequired) return;
        await Wait.Seconds(1);
        await ShowWaiting();
    }
}
