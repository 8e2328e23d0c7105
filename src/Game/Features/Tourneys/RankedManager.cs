using Farshot.Engine;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core;
using Farshot.Game.Core.Formulas;
using Farshot.Game.Core.Time;
using Farshot.Game.Items.Chests;
using Farshot.Game.Items.Inventory;
using Farshot.Game.Items.Persons;
using Farshot.Game.Items.Rewards;
using Farshot.Game.Modes;
using Farshot.Game.Publisher;
using Farshot.Game.Shop;
using Farshot.Game.Shop.Popups;
using Farshot.Game.Shop.Prices;

namespace Farshot.Game.Features.Tourneys;

/// <summary>
/// The tourney of the ring: eight fighters, three rounds, one winner. It can be entered a few times a day; every tourney won
/// brings a token, and tokens bring chests.
/// </summary>
public sealed class RankedManager : ITourney, IRankedManager, IRudiroUnlock
{
    public const string Id = "Rudiro Tourney";
    public const int Rounds = 3;

    private const string Token = Constants.Currencies.RudiroToken;
    private const int SecondsOfDay = 24 * 60 * 60;
    private const int MoneyStep = 5;

    private readonly RankedSave save;
    private readonly RankedMembers members;
    private readonly RemoteConfigsManager configs;
    private readonly TimeService time;
    private readonly FormulaCalculator formulas;
    private readonly InventoryManager inventory;
    private readonly Lazy<IOffersManager> offers;
    private readonly PostRankedNoAdsSource cupOffers;
    private readonly RandomSource random;

    public RankedManager(
        RankedSave save, RankedMembers members, RemoteConfigsManager configs, TimeService time, FormulaCalculator formulas, CasesConfig chests,
        InventoryManager inventory, Lazy<IOffersManager> offers, PostRankedNoAdsSource cupOffers, RandomSource random)
    {
        this.cupOffers = cupOffers;
        (this.save, this.members, this.configs, this.time, this.formulas, this.inventory, this.offers, this.random) =
            (save, members, configs, time, formulas, inventory, offers, random);
        Milestones =
        [
            .. Config.MilestoneRewards.Select((milestone, i) => new OfferData($"ring-milestone-{i + 1}", () => new ItemPrice(Token, milestone.Price),
                () => Unfold(milestone.Reward, chests))
            {
                Type = OfferType.NonConsumable,
            }),
        ];
    }

    /// <summary>What tokens bring, from the first on. They are reached, not paid.</summary>
    public IReadOnlyList<OfferData> Milestones { get; }

    public int UnlockLevel => Config.UnlockLevel;

    private RudiroRemoteConfig Config => configs.Get<RudiroRemoteConfig>();
    private RankedSave.Record Data => save.SaveData;
    private long Now => time.CurrentTimeStamp;

    // The tourney that is held.

    public Bracket? Bracket { get; private set; }
    public bool MatchIsRunning { get; private set; }
    public bool IsInRing => MatchIsRunning;
    public int CurrentRound => Bracket?.Round ?? 0;
    public bool IsFinalRound => CurrentRound == Rounds - 1;
    public int RemainingMembers => Bracket?.Alive.Count ?? 0;
    public bool HasEliminatedMembers => Bracket is { Eliminated.Count: > 0 };
    public IRankedMember? Opponent => MatchIsRunning ? Bracket!.Pairs.FirstOrDefault()?[^1] : null;
    public float PowerMultiplier => Difficulty + Config.DifficultySettings.RoundPowerIncrease * CurrentRound;

    /// <summary>The money for feats of this tourney that the player has got already: what they earn is counted over all rounds.</summary>
    public int PaidForFeats { get; set; }

    public ItemReward RewardForLose => GetRewardForRound(CurrentRound);
    public ItemReward RewardForWin => GetRewardForRound(Rounds);

    private float Difficulty => Clamp(Data.PowerMultiplier);

    public IReadOnlyList<string> Prizes => TokenReward is null ? [$"{RewardForWin.Amount:N0}"] : [$"{RewardForWin.Amount:N0}", $"+{TokenReward.Amount}"];

    public void MarkMemberEliminated(IRankedMember member) => Bracket?.Eliminate(member);

    /// <summary>Spends an attempt and brings the fighters together. False when there is none left.</summary>
    public bool TryEnter()
    {
        if (AttemptsLeft < 1) return false;
        Data.AttemptsLeft = AttemptsLeft - 1;
        if (Data.AttemptsLeft == 0) Data.AttemptsReturn = Now + SecondsOfDay;
        save.Save();
        Begin();
        return true;
    }

    /// <summary>The tourney that was entered has not come about.</summary>
    public void GiveAttemptBack()
    {
        MatchIsRunning = false;
        Data.AttemptsLeft = Math.Min(AttemptsLeft + 1, MostAttempts);
        save.Save();
    }

    /// <summary>Begins without an attempt, in a later round if need be: for trying things out.</summary>
    public void Rehearse(int round)
    {
        Begin();
        while (Bracket!.Round < Math.Min(round, Rounds) - 1)
        {
            SettleOtherDuels();
            MarkMemberEliminated(Opponent!);
            Bracket.ProceedToNextRound();
        }
    }

    /// <summary>Decides the duels that are still fought beside the player's.</summary>
    public void SettleOtherDuels()
    {
        foreach (var pair in Bracket!.Pairs.Skip(1)) Bracket.Eliminate(random.Pick(pair)); // who has won already stays
    }

    /// <summary>The player has left before the end. It has cost him the attempt.</summary>
    public void Abandon() => MatchIsRunning = false;

    public void CompleteMatch(bool isWin)
    {
        MatchIsRunning = false;
        cupOffers.NotifyRankedMatchEnded(Data.TourneysCompleted++);
        var step = Config.DifficultySettings.EventDifficultyAdjustment;
        Data.PowerMultiplier = Clamp(Difficulty + (isWin ? step : -step));
        save.Save();
    }

    private float Clamp(float multiplier) =>
        Math.Max(Config.DifficultySettings.MinPowerMultiplier, Math.Min(Config.DifficultySettings.MaxPowerMultiplier, multiplier));

    private void Begin()
    {
        Bracket = members.Draw(PersonsUsagePlace.Rudiro, Rounds);
        PaidForFeats = 0;
        MatchIsRunning = true;
    }

    /// <summary>Money, in steps that look like prizes.</summary>
    private ItemReward GetRewardForRound(int round) =>
        new(Constants.Currencies.Money, (int)Math.Round(formulas.GetPayment(Config.RoundRewards[round]) / MoneyStep) * MoneyStep);

    // Attempts.

    public int MostAttempts => Config.DailyAttempts;

    public int AttemptsLeft
    {
        get
        {
            if (Data.AttemptsLeft is null || Data.AttemptsLeft < 1 && Now >= Data.AttemptsReturn) Data.AttemptsLeft = MostAttempts;
            return Math.Min(Data.AttemptsLeft.Value, MostAttempts);
        }
    }

    /// <summary>Until all attempts come back, once none is left.</summary>
    public TimeSpan TimeToAttempts => TimeSpan.FromSeconds(Math.Max(0, Data.AttemptsReturn - Now));

    public int MostRefills => Config.RvRechargeCount;

    /// <summary>How often a video still brings all attempts back today.</summary>
    public int RefillsLeft
    {
        get
        {
            if (Data.RefillsLeft is null || Now >= Data.RefillsReturn) (Data.RefillsLeft, Data.RefillsReturn) = (MostRefills, Now + SecondsOfDay);
            return Math.Min(Data.RefillsLeft.Value, MostRefills);
        }
    }

    /// <summary>The player has watched a video for his attempts.</summary>
    public void Refill()
    {
        if (RefillsLeft < 1) return;
        Data.RefillsLeft = RefillsLeft - 1;
        if (Data.RefillsLeft == 0) Data.RefillsReturn = Now + SecondsOfDay;
        Data.AttemptsLeft = MostAttempts;
        save.Save();
    }

    // Tokens.

    public int Tokens => int.CreateSaturating(inventory.GetItemAmount(Token));

    /// <summary>What the next tourney brings beside money; null for somebody who has all that there is.</summary>
    public ItemReward? TokenReward => HasReachedMaxProgress ? null : new(Token, 1);

    /// <summary>The player has won a token, and has not yet seen it arrive.</summary>
    public bool HasNewToken
    {
        get => Data.HasNewToken;
        set
        {
            Data.HasNewToken = value;
            save.Save();
        }
    }

    public bool IsResetOn => Config.EnableProgressResetFeature;

    /// <summary>Until tokens and chests begin anew. Asking for it has them do so when the time has come.</summary>
    public TimeSpan TimeToReset
    {
        get
        {
            if (!IsResetOn) return default;
            if (Data.ProgressReset == 0) StartProgress();
            else if (Now >= Data.ProgressReset) ResetProgress();
            return TimeSpan.FromSeconds(Data.ProgressReset - Now);
        }
    }

    private bool HasReachedMaxProgress => IsResetOn && Config.DisableRingRewardAtMaxProgress && Tokens >= Config.MilestoneRewards[^1].Price;

    /// <summary>How full the way to the chests is, from 0 to 1. Each chest ends a piece of its own, and all pieces are alike.</summary>
    public float GetProgress(int tokens)
    {
        var prices = Config.MilestoneRewards;
        var reached = prices.TakeWhile(milestone => milestone.Price <= tokens).Count();
        if (reached == prices.Count) return 1;
        var from = reached == 0 ? 0 : prices[reached - 1].Price;
        return (reached + (tokens - from) / (float)Math.Max(1, prices[reached].Price - from)) / prices.Count;
    }

    // For trying things out.

    public void DebugResetStageAttempts()
    {
        Data.AttemptsLeft = MostAttempts;
        save.Save();
    }

    public void DebugRefreshAttemptsAmount()
    {
        Data.RefillsLeft = null;
        save.Save();
    }

    public void DebugMoveRudiroProgressResetCloser(TimeSpan by)
    {
        if (Data.ProgressReset == 0) StartProgress();
        Data.ProgressReset -= (long)by.TotalSeconds;
        save.Save();
    }

    public void DebugForceResetRudiroProgress() => ResetProgress();

    private void ResetProgress()
    {
        if (Tokens > 0) inventory.TryRemoveItem(Token, Tokens, TransactionPayload.Default);
        foreach (var milestone in Milestones) offers.Value.ResetOfferExecution(milestone.Id);
        StartProgress();
    }

    private void StartProgress()
    {
        Data.ProgressReset = Now + Math.Max(1, Config.ProgressResetIntervalHours) * 3600L;
        save.Save();
    }

    private IReward Unfold(SimpleReward reward, CasesConfig chests)
    {
        var (id, amount, _) = reward.Unfold(formulas);
        return chests.IsCase(id) ? new CasesGroupReward(id, amount) : new ItemReward(id, amount);
    }
}
