using Farshot.Game.Config.Remote;
using Farshot.Game.Core;
using Farshot.Game.Core.Formulas;
using Farshot.Game.Core.Time;
using Farshot.Game.Features.Tourneys.Config;
using Farshot.Game.Features.Tourneys.Saves;
using Farshot.Game.Items.Chests;
using Farshot.Game.Items.Inventory;
using Farshot.Game.Items.Rewards;
using Farshot.Game.Publisher;
using Farshot.Game.Shop;
using Farshot.Game.Shop.Prices;

namespace Farshot.Game.Features.Tourneys;

/// <summary>Token progress of the Ring Cup: each won tourney gives a token, and tokens unlock chests. Served settings can reset it periodically.</summary>
public sealed class RingTokens
{
    private const string Token = Constants.Currencies.RudiroToken;

    private readonly RankedSave save;
    private readonly RemoteConfigsManager configs;
    private readonly TimeService time;
    private readonly InventoryManager inventory;
    private readonly Lazy<OffersManager> offers;

    public RingTokens(RankedSave save, RemoteConfigsManager configs, TimeService time, FormulaCalculator formulas, CasesConfig chests,
        InventoryManager inventory, Lazy<OffersManager> offers)
    {
        this.save = save;
        this.configs = configs;
        this.time = time;
        this.inventory = inventory;
        this.offers = offers;
        Milestones =
        [
            .. Config.MilestoneRewards.Select((milestone, i) =>
                new OfferData($"ring-milestone-{i + 1}", () => new ItemPrice(Token, milestone.Price), () => Unfold(milestone.Reward))
                {
                    Type = OfferType.NonConsumable,
                }),
        ];

        IReward Unfold(SimpleReward reward)
        {
            var (id, amount, _) = reward.Unfold(formulas);
            return chests.IsCase(id) ? new CasesGroupReward(id, amount) : new ItemReward(id, amount);
        }
    }

    /// <summary>Rewards in order, with their prices. Tokens are counted towards them, not spent.</summary>
    public IReadOnlyList<OfferData> Milestones { get; }

    public int Count => int.CreateSaturating(inventory.GetItemAmount(Token));

    /// <summary>The token for the next won tourney; null when all chests are unlocked.</summary>
    public ItemReward? Reward => HasReachedMaxProgress ? null : new(Token, 1);

    /// <summary>A token was won, but its arrival has not been shown yet.</summary>
    public bool HasNew
    {
        get => Data.HasNewToken;
        set
        {
            Data.HasNewToken = value;
            save.Save();
        }
    }

    public bool IsResetOn => Config.EnableProgressResetFeature;

    /// <summary>The time until tokens and chests are reset.</summary>
    public TimeSpan TimeToReset => TimeSpan.FromSeconds(IsResetOn ? Math.Max(0, Data.ProgressReset - Now) : 0);

    private RudiroRemoteConfig Config => configs.Get<RudiroRemoteConfig>();
    private StageProgressData Data => save.SaveData;
    private long Now => time.CurrentTimeStamp;
    private long NextReset => Now + Config.ProgressResetIntervalHours * 3600L;
    private bool HasReachedMaxProgress => IsResetOn && Config.DisableRingRewardAtMaxProgress && Count >= Config.MilestoneRewards[^1].Price;

    /// <summary>Fill of the token bar, from 0 to 1. Each chest ends a segment, and all segments have the same length.</summary>
    public float GetProgress(int tokens)
    {
        var prices = Config.MilestoneRewards;
        var reached = prices.TakeWhile(milestone => milestone.Price <= tokens).Count();
        if (reached == prices.Count) return 1;
        var from = reached == 0 ? 0 : prices[reached - 1].Price;
        return (reached + (tokens - from) / (float)Math.Max(1, prices[reached].Price - from)) / prices.Count;
    }

    /// <summary>Performs a reset that is due, once all unlocked chests have been claimed. Call it before showing the progress.</summary>
    public void Refresh()
    {
        if (!IsResetOn) return;
        if (Data.ProgressReset == 0 || Data.ProgressReset > NextReset) StartProgress(); // the clock may have been ahead when it was set
        else if (Now >= Data.ProgressReset && !Milestones.Any(CanBeClaimed)) Reset();
    }

    public void Reset()
    {
        if (Count > 0) inventory.TryRemoveItem(Token, Count, TransactionPayload.Default);
        foreach (var milestone in Milestones) offers.Value.ResetOfferExecution(milestone.Id);
        StartProgress();
    }

    public void DebugMoveRudiroProgressResetCloser(TimeSpan by)
    {
        if (Data.ProgressReset == 0) StartProgress();
        Data.ProgressReset -= (long)by.TotalSeconds;
        save.Save();
    }

    private bool CanBeClaimed(OfferData milestone) =>
        offers.Value.GetPriceStatus(milestone) is { IsAvailableToPurchase: true } && !offers.Value.GetOfferExecution(milestone);

    private void StartProgress()
    {
        Data.ProgressReset = NextReset;
        save.Save();
    }
}
