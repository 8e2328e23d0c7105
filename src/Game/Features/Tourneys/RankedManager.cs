using Farshot.Engine;
using Farshot.Engine.Storage;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core;
using Farshot.Game.Core.Formulas;
using Farshot.Game.Features.Tourneys.Config;
using Farshot.Game.Features.Tourneys.Saves;
using Farshot.Game.Items.Persons;
using Farshot.Game.Items.Rewards;
using Farshot.Game.Modes;
using Farshot.Game.Quests;
using Farshot.Game.Shop.Popups;

namespace Farshot.Game.Features.Tourneys;

/// <summary>Manager of the Ring Cup: eight fighters, three rounds, and a prize of money and a token for the winner.</summary>
public sealed class RankedManager(
    RankedSave save,
    RankedMembers members,
    RingAttempts attempts,
    RingTokens tokens,
    RemoteConfigsManager configs,
    Preferences preferences,
    FormulaCalculator formulas,
    PostRankedNoAdsSource cupOffers,
    RandomSource random) : BaseRankedManager(members, PersonsUsagePlace.Rudiro, random), IRankedManager, IRudiroUnlock
{
    public const string Id = "Rudiro Tourney";

    private const string CountKey = "RudiroMatchesCount";
    private const int MoneyStep = 5;

    public RankedMatchData MatchData { get; } = new(Id, new RudiroTournamentUnlockCondition(), new RankedStageData(StageRecord.RudiroStageId));

    public int UnlockLevel => Config.UnlockLevel;
    public bool IsTutorial { get; private set; }
    public int CurrentRound => Bracket?.Round ?? 0;
    public bool IsFinalRound => CurrentRound == Rounds - 1;
    public int RemainingMembers => Bracket?.Alive.Count ?? 0;
    public bool HasEliminatedMembers => Bracket is { Eliminated.Count: > 0 };
    public float PowerMultiplier => Difficulty + Config.DifficultySettings.RoundPowerIncrease * CurrentRound;

    public ItemReward RewardForLose => GetRewardForRound(CurrentRound);
    public ItemReward RewardForWin => GetRewardForRound(Rounds);

    public override IReadOnlyList<string> Prizes =>
        tokens.Reward is { } token ? [$"{RewardForWin.Amount:N0}", $"+{token.Amount}"] : [$"{RewardForWin.Amount:N0}"];

    private RudiroRemoteConfig Config => configs.Get<RudiroRemoteConfig>();

    private int CompletedTourneys
    {
        get => preferences.Get(CountKey, save.SaveData.FormerCount);
        set => preferences.Set(CountKey, value);
    }

    /// <summary>The power of opponents in the first round, relative to that of the player's level; it follows the results of the last cups.</summary>
    public float Difficulty => Clamp(save.SaveData.PowerMultiplier);

    /// <summary>Spends an attempt and draws the members. False if no attempt is left.</summary>
    public bool TryEnter()
    {
        if (!attempts.TrySpend()) return false;
        Begin();
        return true;
    }

    /// <summary>Returns the attempt of a tourney that could not be started.</summary>
    public void GiveAttemptBack()
    {
        MatchIsRunning = false;
        attempts.GiveBack();
    }

    public override void StartAtRound(int round)
    {
        Begin();
        while (Bracket!.Round < Math.Min(round, Rounds) - 1)
        {
            SettleOtherDuels();
            MarkMemberEliminated(Opponent!);
            Bracket.ProceedToNextRound();
        }
    }

    /// <summary>Ends the tourney when the player leaves it early. The attempt stays spent.</summary>
    public void Abandon() => MatchIsRunning = false;

    public void CompleteMatch(bool isWin)
    {
        MatchIsRunning = false;
        cupOffers.NotifyRankedMatchEnded(CompletedTourneys++);
        var step = Config.DifficultySettings.EventDifficultyAdjustment;
        save.SaveData.PowerMultiplier = Clamp(Difficulty + (isWin ? step : -step));
        save.Save();
    }

    protected override void Begin()
    {
        base.Begin();
        IsTutorial = CompletedTourneys == 0;
    }

    /// <summary>The lower limit comes first: served limits may be the wrong way round.</summary>
    private float Clamp(float multiplier)
    {
        var (least, most) = (Config.DifficultySettings.MinPowerMultiplier, Config.DifficultySettings.MaxPowerMultiplier);
        return multiplier < least ? least : Math.Min(multiplier, most);
    }

    /// <summary>Money, rounded to amounts that look like prizes.</summary>
    private ItemReward GetRewardForRound(int round) =>
        new(Constants.Currencies.Money, (int)Math.Round(formulas.GetPayment(Config.RoundRewards[round]) / MoneyStep) * MoneyStep);
}
