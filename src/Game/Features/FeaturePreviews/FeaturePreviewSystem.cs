using Farshot.Engine;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core;
using Farshot.Game.Items.Rewards;
using Farshot.Game.Match.Progress;
using Farshot.Game.Modes;
using Farshot.Game.Publisher;

namespace Farshot.Game.Features.FeaturePreviews;

/// <summary>Tracks unlocked and upcoming features, and pays a gift for each, once.</summary>
public sealed class FeaturePreviewSystem(
    FeaturePreviewSaveDataManager save,
    IReadOnlyList<FeatureUnlock> unlocks,
    GameplayManager games,
    IRewardsManager rewards,
    IFeaturePreviewAnalytics analytics,
    RemoteConfigsManager configs) : IPostInitialize
{
    public const int RewardAmount = 50;

    /// <summary>Raised when a feature was unlocked or its gift claimed.</summary>
    public event Action? OnStateChanged;

    public IReadOnlyList<FeaturePreviewEntryInfo> Entries { get; private set; } = [];

    public bool HasUnclaimedEntries => Entries.Any(static entry => entry.State is not FeaturePreviewEntryState.Claimed);
    public bool HasReadyToClaim => Entries.Any(static entry => entry.State is FeaturePreviewEntryState.ReadyToClaim);

    private bool IsEnabled => configs.Get<FeaturePreviewConfiguration>().IsEnabled;

    public void PostInitialize()
    {
        if (!IsEnabled) return;
        games.OnGlobalGamesWonChanged += _ =>
        {
            if (IsEnabled) Evaluate();
        };
        Evaluate();
    }

    public void Evaluate()
    {
        var record = save.SaveData;
        var known = IsEnabled
            ? unlocks.Where(static unlock => unlock.Wins() is not null).OrderBy(static unlock => unlock.Feature).ToList() : [];
        if (known.Count > 0 && !record.IsPermanentlyDisabled && Update(record, known)) save.Save();
        if (record.IsPermanentlyDisabled) known = [];
        Entries =
        [
            .. from unlock in known
               let wins = unlock.Wins()!.Value
               let state = record.ClaimedEntries.GetValueOrDefault(unlock.Feature) ? FeaturePreviewEntryState.Claimed
                   : games.GlobalGamesWon >= wins ? FeaturePreviewEntryState.ReadyToClaim
                   : FeaturePreviewEntryState.Upcoming
               select new FeaturePreviewEntryInfo(unlock.Feature, state, wins),
        ];
        OnStateChanged.Raise(this);
    }

    /// <summary>
    /// Adds new features to the record. A player who has unlocked all of them before the first gift gets none. Returns whether the
    /// record has changed.
    /// </summary>
    private bool Update(FeaturePreviewSaveDataManager.FeaturePreviewSaveData record, List<FeatureUnlock> known)
    {
        var claimed = record.ClaimedEntries;
        var isUntouched = !record.Initialized
            || record.LedgerBoundToGameplayStats is false && !known.Exists(unlock => claimed.GetValueOrDefault(unlock.Feature));
        record.IsPermanentlyDisabled = isUntouched && known.All(unlock => unlock.Wins() <= games.GlobalGamesWon);
        var hasChanged = record.IsPermanentlyDisabled || !record.Initialized || record.LedgerBoundToGameplayStats is null;
        if (hasChanged) (record.Initialized, record.LedgerBoundToGameplayStats) = (true, true);
        foreach (var unlock in known)
        {
            hasChanged |= claimed.TryAdd(unlock.Feature, false);
            claimed[unlock.Feature] |= record.IsPermanentlyDisabled;
        }
        return hasChanged;
    }

    /// <summary>
    /// Claims a feature's gift; returns whether it was paid. It is marked first, and unmarked if the payment fails, so that it is
    /// never paid twice.
    /// </summary>
    public bool ClaimEntry(FeatureId feature)
    {
        if (Entries.FirstOrDefault(entry => entry.Feature == feature) is not { State: FeaturePreviewEntryState.ReadyToClaim }) return false;
        var claimed = save.SaveData.ClaimedEntries;
        if (claimed.GetValueOrDefault(feature)) return false;
        Mark(true);
        var (isGiven, name) = (false, $"{feature}".ToLowerInvariant());
        try { isGiven = rewards.TryReceive(new ItemReward(Constants.Currencies.Gems, RewardAmount), new(Placements.EventUnlockPopup, name)); }
        catch (Exception error) when (error is not OperationCanceledException) { Log.Error($"The gift for {feature} could not be given", error); }
        if (!isGiven)
        {
            Mark(false);
            return false;
        }
        analytics.SendEventUnlock(name);
        Evaluate();
        return true;

        void Mark(bool isClaimed)
        {
            claimed[feature] = isClaimed;
            save.Save();
        }
    }
}
