using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.App.Sharing;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core;
using Farshot.Game.Core.Formulas;
using Farshot.Game.Core.Scheduling;
using Farshot.Game.Items;
using Farshot.Game.Items.Rewards;
using Farshot.Game.Match.Progress;
using Farshot.Game.Modes;
using Farshot.Game.Publisher;
using Farshot.Game.UI;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Icons;

namespace Farshot.Game.Features.Survey;

/// <summary>Invites players to a survey on the web. The reward is paid when the player returns to the game; the answers are not checked.</summary>
public sealed class SurveyManager(
    SurveySaveManager saves,
    RemoteConfigsManager configs,
    GameplayManager games,
    GameStateManager states,
    SchedulerSystem scheduler,
    Dialogs dialogs,
    PageOpener browser,
    RewardsHelper contents,
    IRewardsManager rewards,
    FormulaCalculator formulas) : IInitialize, ISurveyManager
{
    private const string PopupAssetName = "SurveyPopup";
    private const float RewardHeight = 130;

    private bool isPopupPending;

    private SurveyRemoteConfig Config => configs.Get<SurveyRemoteConfig>();
    private SurveySaveData Save => saves.SaveData;

    public void Initialize()
    {
        if (Save.PendingReward is not null) GrantReward(TransactionPayload.Default); // the game was closed while the player was at the survey
        if (!Config.IsActive) return;
        states.OnMainMenuEntered += HandleMainMenuEntered;
    }

    public void SchedulePopup() => isPopupPending = Config.IsActive;

    private void HandleMainMenuEntered()
    {
        if (!isPopupPending) return;
        isPopupPending = false;
        scheduler.ScheduleUnique(PopupAssetName, ScheduleOrder.LowPriority, TryShowPopup, GameState.Popup);
    }

    private async Task TryShowPopup()
    {
        if (Save.LastSeenCampaignId != Config.CampaignId)
        {
            Save.Reset();
            Save.LastSeenCampaignId = Config.CampaignId!;
            saves.Save();
        }
        if (!IsDue()) return;
        SurveySaveData.Promise reward = new(Config.ItemId!, formulas.GetAmount(Config.Formula, Config.Amount));
        var picture = await contents.GetSpriteAsync(reward.ItemId)
            ?? throw new InvalidDataException($"The survey's reward {reward.ItemId} is unknown");
        if (await dialogs.Ask(CreateInvitation(picture, reward.Amount))) await TakeSurvey(picture, reward);
        else
        {
            Save.DismissCount++;
            Save.LevelAtLastDismiss = games.GlobalGamesWon;
            Save.PermanentlyStopped = Save.DismissCount >= Config.MaxDismissals;
            saves.Save();
        }
    }

    private bool IsDue() => !Save.PermanentlyStopped && games.GlobalGamesWon >= Config.MinimumLevelRequirement
        && (Save.DismissCount == 0 || games.GlobalGamesWon - Save.LevelAtLastDismiss >= Config.RetriggerThreshold);

    private async Task TakeSurvey(Picture picture, SurveySaveData.Promise reward)
    {
        if (!browser.Open(Config.SurveyURL))
        {
            Log.Error($"The survey cannot be opened: {Config.SurveyURL}");
            return;
        }
        Save.PendingReward = reward;
        saves.Save();
        await dialogs.Ask(CreateThanks(picture, reward.Amount)); // opens behind the browser and waits until the player returns
        GrantReward(new(Placements.SurveyReward));
    }

    private void GrantReward(TransactionPayload payload)
    {
        var (item, amount) = Save.PendingReward!;
        Save.PermanentlyStopped = true;
        if (rewards.TryReceive(new ItemReward(item, amount), payload)) Save.PendingReward = null;
        else Log.Error($"The reward for a survey could not be given, and is tried again at the next start: {amount} {item}");
        saves.Save();
    }

    public static Question CreateInvitation(Picture picture, int amount) =>
        new("Survey.Title", "Survey.Message", "Survey.Take")
        {
            No = Constants.Localization.RATE_US_POSTPONE,
            Mood = TrainerMood.Greets,
            Topic = SignIcons.Pen,
            Content = BuildReward(picture, amount),
            ContentHeight = RewardHeight,
        };

    private static Question CreateThanks(Picture picture, int amount) =>
        new("Rate.Us.Thanks", "Survey.Reward", "Survey.Collect")
        {
            Mood = TrainerMood.Cheers,
            Topic = SignIcons.Heart,
            Content = BuildReward(picture, amount),
            ContentHeight = RewardHeight,
        };

    private static SceneObject BuildReward(Picture picture, int amount) => Counters.Pill(picture, $"{amount:N0}", 110).Hang(0.5f, 0, 0, 225);
}
