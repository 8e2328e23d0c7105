using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.Core;
using Farshot.Game.Core.Scheduling;
using Farshot.Game.Core.Texts;
using Farshot.Game.Events;
using Farshot.Game.Events.Segments;
using Farshot.Game.Features.Headshot.Saves;
using Farshot.Game.Features.Headshot.Screens;
using Farshot.Game.Items;
using Farshot.Game.Items.Rewards;
using Farshot.Game.Menu.Rewards;
using Farshot.Game.Publisher;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Screens;

namespace Farshot.Game.Features.Headshot;

/// <summary>Navigation through the event's screens. Schedules them when no other popup is open, and grants the prizes at the end.</summary>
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
    Wardrobe wardrobe,
    HeadshotAnalyticService analytics)
{
    private const UILayer Layer = UILayer.MiddlePopup;

    private int announced; // the rank for which the tower has opened by itself

    private int Rank => scores.Model.GetRankFromScore(scores.Score);

    /// <summary>Item prize of the first place, besides money.</summary>
    public NonOwnedReward FirstPrize
    {
        get
        {
            var config = configs.LocalConfigV2;
            return new(save.SaveData.HasEpicRewardsRemoved ? [] : config.RewardsIds, new CaseReward(config.FallbackPodId));
        }
    }

    /// <summary>Shows the first prize in an image.</summary>
    /// <param name="lean">Angle in degrees at which a weapon sticks in the heap of coins. Clothes stand upright.</param>
    public async Task ShowFirstPrize(Image image, float lean = 0)
    {
        var prize = contents.GetNonOwnedRewardId(FirstPrize);
        image.Enabled = false; // until its picture is loaded
        var picture = await contents.GetNonOwnedRewardSpriteAsync(FirstPrize);
        image.Enabled = true;
        if (picture is null) return;
        image.Picture = picture;
        var isWorn = wardrobe.Looks.GetValueOrDefault(prize) is { Slot: EquipmentSlotType.Uniform or EquipmentSlotType.Glasses };
        image.Transform.Rotation = Turn.ByAngles(0, 0, isWorn ? 0 : lean);
    }

    /// <summary>Schedules the invitation to a climb that has begun.</summary>
    public async Task ScheduleStart()
    {
        announced = 0;
        ui.HideAllUiElements(typeof(HeadshotWaitScreen));
        await segments.FetchDataTask; // the response may change the prizes
        scores.FillPrizePool();
        save.Save();
        scheduler.ScheduleUnique("HeadshotStartRequired_V2", ScheduleOrder.NormalPriority, Start, GameState.Popup);
    }

    /// <summary>Schedules the tower screen if the player has reached another rank; only once for the same rank, even if it is closed at once.</summary>
    public void ScheduleClimb()
    {
        if (scores.HasRankChanged && Rank > announced)
            scheduler.ScheduleUnique("HeadshotActiveV2_MainScreen", ScheduleOrder.NormalPriority, ShowNews, GameState.Popup);

        Task ShowNews()
        {
            announced = Rank;
            return scores.HasRankChanged ? ShowTower() : Task.CompletedTask; // the player may have opened the tower meanwhile
        }
    }

    public void ScheduleEnd() => scheduler.ScheduleUnique("HeadshotCompleted_V2", ScheduleOrder.NormalPriority, End, GameState.Popup);

    public Task ShowTower() => ui.ShowAwaitableScreen<HeadshotMainScreen>(Layer);

    public Task ShowLesson() => ui.ShowAwaitableScreen<HeadshotLessonScreen>(Layer);

    public Task ShowWaiting() => ui.ShowAwaitableScreen<HeadshotWaitScreen>(Layer);

    /// <summary>Builds the title with the player's place.</summary>
    public static SceneObject BuildTitle(int place)
    {
        var ribbon = Ribbons.Title("Headshot.CompletePlace", HeadshotColors.Violet);
        ribbon.GetInTree<Translator>()!.Values = [place];
        return ribbon;
    }

    /// <summary>Shows the lesson of the new climb and then its tower.</summary>
    public async Task Start()
    {
        if (!controller.IsStartRequired) return; // the event may have ended before the invitation was shown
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

    /// <summary>Shows the result of the climb and grants the prizes.</summary>
    public async Task End()
    {
        if (controller.State is not EventState.CompleteRequired) return;
        if (scores.HasNonProcessedScore) await ShowTower();
        var standings = scores.GetStandings();
        await ui.ShowAwaitableScreen<HeadshotFinishScreen>(Layer, prepare: screen => screen.Object.Require<HeadshotEnding>().Show(standings));
        var place = standings.ToList().FindIndex(static climber => climber.IsPlayer);
        var firstPrize = contents.GetNonOwnedRewardId(FirstPrize);
        // evaluated now: the prize is shown after it was granted
        ItemReward[] won = [new(Constants.Currencies.Money, standings[place].Money), .. place == 0 ? contents.GetContents(FirstPrize) : []];
        save.SaveData.HasFinished = true; // saved first, so that the prizes are granted only once
        save.Save();
        rewards.TryReceive(won, new(Placements.HeadshotEventFinish));
        analytics.Report("screen_rewards_popup", ("Place", $"{place}"), ("RewardValue", $"{standings[place].Money}"),
            ("FirstPlaceRewardId", firstPrize));
        analytics.SendFinishEvent();
        controller.CheckState();
        await presentation.Show(won, BuildTitle(place + 1), isCalm: !GoodPlaces.Include(place + 1));
        if (controller.State is not EventState.Inactive) return; // there is nothing to wait for
        await Wait.Seconds(1);
        await ShowWaiting();
    }
}
