using Farshot.Engine;
using Farshot.Game.Core.Events;
using Farshot.Game.Features.ActionTournament;
using Farshot.Game.Features.DailyTasks;
using Farshot.Game.Features.Leagues;
using Farshot.Game.Features.Store;
using Farshot.Game.Features.Survival.Config;
using Farshot.Game.Items.Chests;
using Farshot.Game.Modes;
using Farshot.Game.Publisher;
using Farshot.Game.Shop;
using Farshot.Game.Shop.Providers;

namespace Farshot.Benchmarks.Simulation;

/// <summary>Simulates a player's actions in the menus between duels: claims rewards and spends money on equipment.</summary>
internal sealed class MenuActions(SimulatedSession evening, Lobby lobby)
{
    private readonly HeadlessGame game = evening.Game;
    private readonly bool isEager = evening.Gamer.IsEager;

    /// <summary>Returns to the lobby, and records whether there was something to claim, to open or to upgrade.</summary>
    public void LookAround(bool isAfterDuel = true)
    {
        var (diary, today, done) = (evening.Diary, evening.Diary.Today, 0);
        lobby.Return();
        game.Play(async () => done = await ClaimTasks() + await ClaimLeague() + await OpenCostume() + await SpendKeys() + Improve());
        if (evening.Gamer.Spending is Spending.Shopper && !Get<IFtueLocks>().IsStoreLocked) CompareOffers();
        lobby.Return();
        var isFruitful = HasOpenedChests() || done + lobby.Prizes > 0 || isAfterDuel && CheerUp();
        lobby.Prizes = 0;
        if (isFruitful) diary.IdleDuels = 0;
        if (!isAfterDuel) return;
        if (isFruitful) today.Fruitful++;
        else diary.IdleDuels++;
        today.Returns++;
        today.Idle = Math.Max(today.Idle, diary.IdleDuels);
    }

    /// <summary>Takes every gift. A player who does not compare offers buys chests for gems, and buys gems when money has no other use.</summary>
    public void VisitStore() => game.Play(async () =>
    {
        if (Get<IFtueLocks>().IsStoreLocked) return;
        var offers = Get<OffersManager>();
        foreach (var gift in Get<OfferProviders>().Gifts.Where(static gift => gift is { IsOffered: true, IsResting: false }).ToList())
            await evening.Buy(gift.Offer);
        if (evening.Gamer.Spending is Spending.Shopper) return;
        if (evening.Inventory.GetItems().All(static item => !item.IsEquipped || item.IsOnMaxLevel)) await BuyAll(OfferLists.Gems);
        await BuyAll(OfferLists.Chests);

        async Task BuyAll(string list)
        {
            foreach (var offer in Get<OffersConfig>().GetOffers(list).Reverse())
                while (offers.GetPriceStatus(offer) is { IsAvailableToPurchase: true } && await evening.Buy(offer)) { }
        }
    });

    /// <summary>Buys the best offers one after the other, and evaluates each purchase before the next.</summary>
    private void CompareOffers()
    {
        OfferBuyer shopper = new(evening);
        for (var isBuying = true; isBuying;)
        {
            if (Get<OfferPurchaseFlow>().IsServing) lobby.Return();
            game.Play(async () => isBuying = await shopper.TryBuy());
        }
        game.Loop.Enter(() => Improve());
    }

    private T Get<T>() where T : class => evening.Get<T>();

    private int Improve() => Get<IFtueLocks>().IsInventoryLocked ? 0 : new Gear(game.Host.Services).Improve();

    /// <summary>Whether chests were opened since the last call. Some open automatically on the return to the lobby.</summary>
    private bool HasOpenedChests()
    {
        var (today, before) = (evening.Diary.Today, evening.Diary.Today.Chests);
        today.Chests = SeenChests.CountIn(evening);
        return today.Chests > before;
    }

    /// <summary>
    /// Called after a duel without a reward. Players who watch videos get upgrades for them, as often as allowed. The others wait for
    /// the next duel, and if that brings nothing either, open a chest for saved gems.
    /// </summary>
    private bool CheerUp()
    {
        var isImproved = false;
        if (isEager && !Get<IFtueLocks>().IsInventoryLocked) game.Loop.Enter(() => isImproved = new Gear(game.Host.Services).ImproveForVideo());
        if (isImproved) return true;
        if (evening.Diary.IdleDuels == 0 || Get<IFtueLocks>().IsStoreLocked) return false;
        var chest = Get<OffersConfig>().GetOffers(OfferLists.Chests)[0];
        if (Get<OffersManager>().GetPriceStatus(chest) is not { IsAvailableToPurchase: true }) return false;
        game.Play(async () => await evening.Buy(chest));
        lobby.Return();
        return HasOpenedChests();
    }

    private async Task<int> ClaimTasks()
    {
        var (tasks, done) = (Get<DailyTasksManager>(), 0);
        if (tasks.ActualTasksConfig is not { } day) return 0;
        if (isEager) Get<EventsManager>().Fire(new RewardedTaskVideoWatchedEvent());
        foreach (var task in day.Tasks) done += tasks.TryClaimTask(task) ? 1 : 0;
        foreach (var points in day.DailyTasksRewards.Keys.ToList()) done += await tasks.TryClaimReward(points, game.World.Persistent) ? 1 : 0;
        return done;
    }

    /// <summary>Spends the shards of the tournament on its costume, part by part.</summary>
    /// <returns>The number of cards received.</returns>
    private async Task<int> OpenCostume()
    {
        var (store, cards) = (Get<ActionTournamentStoreModel>(), 0);
        if (store.Costume is null || !Get<ActionTournamentScoringModel>().EventInProgress) return 0;
        store.GiveShards(Get<ActionTournamentScoringModel>().CurrentPlayerScore);
        while (store.CurrentShardsAmount > 0 && !store.AreAllItemsMaxedOut)
        {
            var closed = ActionTournamentStoreModel.Slots.Select(slot => (slot, State: store.GetCardConfig(slot)))
                .Where(static part => !part.State.IsOnMaxStars);
            var use = store.UseShards(closed.MaxBy(static part => part.State.Unlocked ? -1 : part.State.ShardsAllocated).slot);
            if (use is ShardsUse.Refused) break;
            if (use is not ShardsUse.Allocated) cards++;
        }
        return cards;
    }

    /// <summary>Buys the best chests of the pillars for the player's keys.</summary>
    private async Task<int> SpendKeys()
    {
        var (bought, keys) = (0, evening.Inventory.SurvivalKeysWallet);
        foreach (var (chest, price) in Get<SurvivalConfigsProvider>().Shop.Setups.Reverse())
            while (keys.TryRemove(price, new(Placements.SurvivalShop)))
            {
                await Wait.While(() => Get<CasesManager>().IsOpening);
                if (Get<CasesManager>().TryOpenPurchasedCase(chest, new(Placements.SurvivalShop))) bought++;
            }
        return bought;
    }

    private async Task<int> ClaimLeague()
    {
        var (rewards, done) = (Get<LeagueRewardsManager>(), 0);
        if (!Get<LeaguesSystem>().IsUnlocked) return 0;
        for (var milestone = 0; milestone < rewards.LeagueMilestonesAmount - 1; milestone++) done += rewards.TryClaim(milestone, isRv: isEager) ? 1 : 0;
        if (!Get<LeaguesExperienceManager>().IsPromotionOpen) return done;
        await Get<LeaguesPromotePipelineController>().ExecutePromotePipeline();
        return done + 1;
    }
}
