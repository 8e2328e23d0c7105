using Farshot.Engine;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core.Scheduling;
using Farshot.Game.Items.Rewards;
using Farshot.Game.Items.Rewards.Tables;
using Farshot.Game.Publisher;

namespace Farshot.Game.Items.Chests;

/// <summary>
/// Queue of the player's chests: opens them one after the other on any page of the main menu. Unopened chests are saved and wait
/// for the next start of the game.
/// </summary>
public sealed class CasesManager(
    CasesConfig config,
    NotClaimedCases notClaimed,
    RewardsManager rewards,
    ChestGuarantee guarantee,
    ChestOdds odds,
    ICasesPresentation presentation,
    GameStateManager states,
    SchedulerSystem scheduler,
    RemoteConfigsManager configs) : IStart, IPopupObstacle
{
    private readonly Dictionary<string, TransactionPayload> sources = [];
    private bool isInMenu;

    /// <summary>Whether a chest is being opened or its contents are still shown.</summary>
    public bool IsOpening { get; private set; }

    bool IPopupObstacle.IsInTheWay => IsOpening;

    public void Start()
    {
        states.OnMainMenuEntered += () => isInMenu = true;
        states.OnGameStateChanged += (state, _) => isInMenu &= state is not (GameState.Match or GameState.Login);
        if (HasUnclaimedCases()) ScheduleOpening("CasesStartupCheckManager");
    }

    public IReadOnlyList<string> GetAllCasesIds() => [.. config.CasesConfigs.Select(static chest => chest.Id)];

    public bool IsCase(string id) => config.IsCase(id);

    public CaseConfig? GetCaseConfig(string id) => config.GetCaseConfig(id);

    /// <summary>The reward table of a chest; null for one that is not sold.</summary>
    public RewardTable? GetRemoteChestData(string id) => configs.Get<ChestsRemoteConfigs>().TableOf(id);

    public int GetCardsAmount(string id) => odds.CountCards(id);

    /// <summary>Gives the player chests and opens them at once if possible. Returns false for an unknown chest.</summary>
    public bool ReceiveCasesGroup(string id, int amount, TransactionPayload payload)
    {
        if (!IsCase(id) || amount <= 0)
        {
            Log.Error($"{amount} of the chest {id} cannot be given");
            return false;
        }
        sources[id] = payload;
        notClaimed.Add(id, amount);
        OpenNext();
        return true;
    }

    /// <summary>Opens a chest that the player has just bought. Returns false while another one is open.</summary>
    public bool TryOpenPurchasedCase(string id, TransactionPayload payload) => !IsOpening && ReceiveCasesGroup(id, 1, payload);

    public bool HasUnclaimedCases() => notClaimed.GetNext(config) is not null;

    /// <summary>Opens all waiting chests. Completes when the player has seen the last one.</summary>
    public async Task FinishUnfinishedCases()
    {
        OpenNext();
        await Wait.While(() => IsOpening);
    }

    /// <summary>Grants the contents of a chest and shows them. Returns false while another one is open.</summary>
    /// <param name="consume">Removes the chest itself from the inventory. It runs in the same step, so that no save contains both
    /// the chest and its contents.</param>
    /// <param name="canDouble">A rewarded video may double the money and gems. Only small chests are worth no more than other videos.</param>
    public bool TryOpen(CaseConfig chest, IReadOnlyList<ItemReward> contents, TransactionPayload payload, Action consume, bool canDouble = false)
    {
        if (IsOpening) return false;
        Open(chest, contents, payload, consume, canDouble).Forget();
        return true;
    }

    private async Task Open(CaseConfig chest, IReadOnlyList<ItemReward> contents, TransactionPayload payload, Action consume, bool canDouble)
    {
        IsOpening = true;
        try
        {
            consume();
            rewards.TryReceive(new ComplexReward(contents), payload with { LootboxId = chest.Id }); // the rest of an offer shares the payload
            await presentation.Show(new(chest, contents, HasUnclaimedCases, canDouble ? payload.Placement : null));
        }
        catch (Exception error)
        {
            Log.Error($"The chest {chest.Id} could not be shown", error);
            await Wait.NextFrame();
        }
        finally { IsOpening = false; }
        OpenNext();
    }

    private void ScheduleOpening(string id) => scheduler.ScheduleUnique(id, ScheduleOrder.HighPriority, FinishUnfinishedCases, GameState.RewardSequence);

    private void OpenNext()
    {
        if (IsOpening || notClaimed.GetNext(config) is not { } chest) return;
        if (!isInMenu)
        {
            ScheduleOpening("CasesGroupRestore");
            return;
        }
        var contents = guarantee.Draw(chest.Id);
        if (contents.Count == 0)
        {
            var isUnknown = GetRemoteChestData(chest.Id) is null;
            Log.Error($"{RewardRoller.EmptyChest}TryOpenPurchasedCase caseId='{chest.Id}' chestRewardsNull={isUnknown} chestRewardsCount={(isUnknown ? -1 : 0)}");
        }
        TryOpen(chest, contents.Count > 0 ? contents : [ItemReward.StubReward], sources.GetValueOrDefault(chest.Id) ?? new(), () =>
        {
            notClaimed.TakeOne(chest.Id);
            guarantee.Count(chest.Id);
        });
    }
}
