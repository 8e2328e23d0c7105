using Farshot.Engine;
using Farshot.Game.Core.Events;
using Farshot.Game.Features.ActionTournament;
using Farshot.Game.Features.DailyTasks;
using Farshot.Game.Features.Leagues;
using Farshot.Game.Features.Store;
using Farshot.Game.Modes;
using Farshot.Game.Publisher;
using Farshot.Game.Shop;
using Farshot.Game.Shop.Providers;

namespace Farshot.Benchmarks.Lives;

/// <summary>What a player does in the menus between his duels: he takes what there is to take, and spends his money on what he wears.</summary>
internal sealed class Errands(Evening evening, Lobby lobby)
{
    private readonly HeadlessGame game = evening.Game;
    private readonly bool isEager = evening.Gamer.IsEager;

    /// <summary>Comes back to the lobby, and notes whether there was something to claim or to improve.</summary>
    public void LookAround(bool isAfterDuel = true)
    {
        lobby.Return();
        var (diary, today, done) = (evening.Diary, evening.Diary.Today, 0);
        game.Play(async () =>
        {
            done = await ClaimTasks() + await ClaimLeague() + await OpenCostume();
            if (!Get<IFtueLocks>().IsInventoryLocked) done += new Gear(game.Host.Services).Improve();
        });
        lobby.Return();
        var chests = SeenChests.CountIn(evening);
        var isIdle = done + lobby.Prizes == 0 && chests == today.Chests; // a chest on the way home is something, too
        (lobby.Prizes, today.Chests) = (0, chests);
        if (!isIdle) diary.IdleDuels = 0;
        if (!isAfterDuel) return;
        if (isIdle) diary.IdleDuels++;
        else today.Fruitful++;
        today.Returns++;
        today.Idle = Math.Max(today.Idle, diary.IdleDuels);
    }

    /// <summary>Takes every gift, and buys chests for his gems, and gems when money is of no other use.</summary>
    public void VisitStore() => game.Play(async () =>
    {
        if (Get<IFtueLocks>().IsStoreLocked) return;
        var (cashier, offers) = (Get<Cashier>(), Get<IOffersManager>());
        foreach (var gift in Get<OfferProviders>().Gifts.Where(static gift => gift is { IsOffered: true, IsResting: false }).ToList())
            await cashier.Sell(gift.Offer, new(Placements.Store), game.World.Persistent);
        if (evening.Inventory.GetItems().All(static item => !item.IsEquipped || item.IsOnMaxLevel)) await BuyAll(OfferLists.Gems);
        await BuyAll(OfferLists.Chests);

        async Task BuyAll(string list)
        {
            foreach (var offer in Get<OffersConfig>().GetOffers(list).Reverse())
                while (offers.GetPriceStatus(offer) is { IsAvailableToPurchase: true }
                    && await cashier.Sell(offer, new(Placements.Store), game.World.Persistent)) { }
        }
    });

    private T Get<T>() where T : class => evening.Get<T>();

    private async Task<int> ClaimTasks()
    {
        var (tasks, done) = (Get<DailyTasksManager>(), 0);
        if (tasks.ActualTasksConfig is not { } day) return 0;
        if (isEager) Get<EventsManager>().Fire(new RewardedTaskVideoWatchedEvent());
        foreach (var task in day.Tasks) done += tasks.TryClaimTask(task) ? 1 : 0;
        foreach (var points in day.ClaimedRewards.Keys.ToList()) done += await tasks.TryClaimReward(points, game.World.Persistent) ? 1 : 0;
        return done;
    }

    /// <summary>Puts the shards of the tournament into its costume, a part after the other.</summary>
    /// <returns>How many cards they have brought.</returns>
    private async Task<int> OpenCostume()
    {
        var (store, cards) = (Get<ActionTournamentStoreModel>(), 0);
        if (store.Costume is null || !Get<ActionTournamentScoringModel>().EventInProgress) return 0;
        store.GiveShards(Get<ActionTournamentScoringModel>().CurrentPlayerScore);
        while (store.CurrentShardsAmount > 0 && !store.AreAllItemsMaxedOut)
        {
            var closed = ActionTournamentStoreModel.Slots.Select(slot => (slot, State: store.GetCardConfig(slot)))
                .Where(static part => !part.State.IsOnMaxStars);
            var use = await store.UseShards(closed.MaxBy(static part => part.State.Unlocked ? -1 : part.State.ShardsAllocated).slot);
            if (use is ShardsUse.Refused) break;
            if (use is not ShardsUse.Allocated) cards++;
        }
        return cards;
    }

    private async Task<int> ClaimLeague()
    {
        var (rewards, done) = (Get<LeagueRewardsManager>(), 0);
        if (!Get<LeaguesSystem>().IsUnlocked) return 0;
        for (var milestone = 0; milestone < rewards.LeagueMilestonesAmount - 1; milestone++) done += await rewards.TryClaim(milestone, isRv: isEager) ? 1 : 0;
        if (!Get<LeaguesExperienceManager>().IsPromotionOpen) return done;
        await Get<LeaguesPromotePipelineController>().ExecutePromotePipeline();
        return done + 1;
    }
}
