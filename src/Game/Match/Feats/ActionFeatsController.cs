using Farshot.Engine;
using Farshot.Game.Combat.Cameras;
using Farshot.Game.Core;
using Farshot.Game.Core.Registry;
using Farshot.Game.Match.Feats.Sensors;
using Farshot.Game.Match.Hud;
using Farshot.Game.Modes;

namespace Farshot.Game.Match.Feats;

/// <summary>
/// Detects feats after each shot of the player. Feats pay money, are shown over the duel, and shake the camera or start slow
/// motion when several are achieved at once.
/// </summary>
public sealed class ActionFeatsController(
    ActionFeatsModel model,
    ActionFeatsHolder feats,
    GameplayViewController hud,
    ActionFeatsAnalyticsService analytics,
    ITutorialManager tutorials,
    DataManager registry,
    FrameTime time)
{
    /// <summary>A flying target in some levels.</summary>
    public const string Angel = "Angel";

    private DamageSensorController? playerSensor;
    private DamageSensorController? enemySensor;
    private bool isLevelOver;

    /// <summary>Raised with the feats of a shot, the rarest first.</summary>
    public event Action<IReadOnlyList<ActionFeatData>>? OnActionsCompleted;

    public ActionFeatsModel Model => model;

    /// <summary>Feats are being celebrated: the next turn and the result wait for it.</summary>
    public bool RewardsInProgress { get; private set; }

    public bool IsEnabled => model.IsArenaEnabled && tutorials.IsFirstLoadSequenceComplete;

    /// <summary>Starts a match. The duel's screen must exist already.</summary>
    public void StartLevel()
    {
        (RewardsInProgress, isLevelOver) = (false, false);
        model.StartGame();
        enemySensor?.MeasureFromHere(); // the match has placed the opponent by now
        hud.SetActionFeatEarnedAmount(IsEnabled, model.TotalFeatReward);
    }

    /// <summary>Ends the count of feats and sends their analytics. Call it before the match is paid: later hits earn nothing.</summary>
    public void EndLevel()
    {
        isLevelOver = true;
        if (IsEnabled) analytics.SendMatchEndEvent();
    }

    /// <summary>Listens to a fighter's damage sensor, in place of the previous one.</summary>
    public void RegisterDamageSensor(DamageSensorController sensor)
    {
        var before = sensor.IsPlayer ? playerSensor : enemySensor;
        if (before is not null) UnregisterSensor(before);
        if (!sensor.IsPlayer)
        {
            enemySensor = sensor;
            sensor.OnDamageReceived += HandleEnemyDamaged;
            return;
        }
        playerSensor = sensor;
        sensor.OnDamageReceived += HandlePlayerDamaged;
        if (sensor.Shots is not { } shots) return;
        shots.OnShotMissed += HandleShotMissed;
        shots.OnHittableHit += HandleHittableHit;
    }

    /// <summary>Stops listening to a sensor; does nothing if another one has replaced it.</summary>
    public void UnregisterSensor(DamageSensorController sensor)
    {
        if (sensor == enemySensor)
        {
            sensor.OnDamageReceived -= HandleEnemyDamaged;
            enemySensor = null;
        }
        if (sensor != playerSensor) return;
        sensor.OnDamageReceived -= HandlePlayerDamaged;
        if (sensor.Shots is { } shots)
        {
            shots.OnShotMissed -= HandleShotMissed;
            shots.OnHittableHit -= HandleHittableHit;
        }
        playerSensor = null;
    }

    /// <summary>Debugging: achieves a feat without a shot.</summary>
    public void DebugAddFeat(ActionFeat feat)
    {
        if (!IsEnabled || model.MatchStatistics is null)
        {
            Log.Warning($"[ActionFeats] Can't add {feat} - action feats disabled or no match running");
            return;
        }
        if (feats.Find(feat) is not { } data)
        {
            Log.Warning($"[ActionFeats] {feat} not found in {nameof(ActionFeatsHolder)}");
            return;
        }
        model.RecordFeatReward(data, model.GetActionReward(feat));
        hud.SetActionFeatEarnedAmount(IsEnabled, model.TotalFeatReward);
    }

    private void HandleEnemyDamaged(DamageReportDTO report)
    {
        if (!IsEnabled) return;
        model.MatchStatistics?.HandleEnemyDamage(report, enemySensor!.GetRemainingHealthPercent());
        TryGetRewards(isHit: true).Forget();
    }

    private void HandlePlayerDamaged(DamageReportDTO report)
    {
        if (IsEnabled) model.MatchStatistics?.HandlePlayerDamage(report, playerSensor!.GetRemainingHealthPercent());
    }

    private void HandleShotMissed()
    {
        if (!IsEnabled) return;
        model.MatchStatistics?.HandlePlayerMiss();
        TryGetRewards(isHit: false).Forget();
    }

    private void HandleHittableHit(string hittableName)
    {
        if (!IsEnabled || hittableName != Angel) return;
        model.MatchStatistics?.HandleHitHittableObject(hittableName);
        TryGetRewards(isHit: false).Forget();
    }

    /// <param name="isHit">Whether the shot hit the opponent.</param>
    private async Task TryGetRewards(bool isHit)
    {
        if (RewardsInProgress || isLevelOver || model.MatchStatistics is not { } statistics) return;
        List<ActionFeatData> earned =
        [
            .. feats.ActionFeats.Where(feat => model.IsActionEnabled(feat.ActionFeatName) && feat.IsRequirementMet(statistics))
                .OrderByDescending(static feat => feat.EpicLevel),
        ];
        List<int> money = [];
        foreach (var feat in earned)
        {
            money.Add(model.GetActionReward(feat.ActionFeatName));
            model.RecordFeatReward(feat, money[^1]);
        }
        var epicLevel = RateBatch(earned);
        if (isHit) enemySensor?.EnemyHitEffects?.PlayEffect(epicLevel);
        if (earned.Count == 0) return;

        RewardsInProgress = true;
        try
        {
            OnActionsCompleted.Raise(earned, this);
            statistics.SampleMultiFeats(earned, money);
            PlayEffect(earned.Count, epicLevel);
            await hud.ShowActionFeatRewards(earned, money);
        }
        finally { RewardsInProgress = false; }
    }

    /// <summary>The rarity of the rarest feat; higher when several were achieved at once.</summary>
    private static ActionEpicLevel RateBatch(IReadOnlyList<ActionFeatData> feats) => feats switch
    {
        [] => ActionEpicLevel.Cool,
        [var only] => only.EpicLevel,
        [{ EpicLevel: not ActionEpicLevel.Epic }, _] => ActionEpicLevel.Great,
        _ => ActionEpicLevel.Epic,
    };

    private void PlayEffect(int count, ActionEpicLevel epicLevel)
    {
        if (count > 3) UseSlowMotion(ActionFeatsConstants.ThreeIconsSlowMotion).Forget();
        else if (count == 3) UseSlowMotion(ActionFeatsConstants.TwoIconsSlowMotion).Forget();
        else ShakeCamera(ActionFeatsConstants.CameraShake[epicLevel]);
    }

    private void ShakeCamera((float Amplitude, float Duration) shake) =>
        registry.GetData<CamerasController>(CamerasController.Id)?.DoCameraShake(shake.Amplitude, shake.Duration);

    private async Task UseSlowMotion((float Rate, float Duration) slow)
    {
        using var slowed = time.RequestScale(slow.Rate);
        await Wait.Seconds(slow.Duration, Clock.Unscaled);
    }
}
