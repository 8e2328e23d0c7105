using Farshot.Engine;
using Farshot.Game.Combat;
using Farshot.Game.Core;
using Farshot.Game.Core.Events;
using Farshot.Game.Events;
using Farshot.Game.Features.Survival;
using Farshot.Game.Features.Tourneys;
using Farshot.Game.Items.Rewards;
using Farshot.Game.Match.Ladder;
using Farshot.Game.Match.Progress;
using Farshot.Game.Publisher;
using Farshot.Game.Shop;

namespace Farshot.Benchmarks.Simulation;

/// <summary>Simulated matches of a player in the Ring Cup and on the pillars; entry, scores and rewards are those of the game.</summary>
internal sealed class Cups(Scope services, Skill skill)
{
    private readonly GameplayManager games = services.Get<GameplayManager>();

    /// <summary>In all rounds of the player.</summary>
    public int Shots { get; private set; }

    public bool IsWon { get; private set; }

    /// <returns>False if the player cannot enter now.</returns>
    public bool FightInRing()
    {
        var (ring, tokens) = (services.Get<RankedManager>(), services.Get<RingTokens>());
        if (games.GlobalGamesWon < ring.UnlockLevel || !ring.TryEnter()) return false;
        SimulatedDuel duel;
        TemporaryLevelInfo match;
        while (Fight(ring, skill with { Hits = skill.HitsInRing[ring.CurrentRound] }, out match, out duel))
        {
            ring.SettleOtherDuels();
            ring.MarkMemberEliminated(ring.Opponent!);
            ring.Bracket!.ProceedToNextRound();
            if (ring.RemainingMembers == 1) break;
        }
        IsWon = duel.IsWon;
        var (money, token) = IsWon ? (ring.RewardForWin, tokens.Reward) : (ring.RewardForLose, null);
        if (IsWon) games.AddWin(match.WeaponTypeAttribute, RankedManager.Id, duel.HealthLeft, duel.Shots, GameType.Rudiro);
        else games.AddLose(match.WeaponTypeAttribute, RankedManager.Id, GameType.Rudiro);
        ring.CompleteMatch(IsWon);
        if (token is not null && Receive(token)) tokens.HasNew = true;
        if (money.Amount > 0 && Receive(money)) services.Get<EventsManager>().Fire(new ReceiveWinMoneyEvent(money.Amount));
        return true;
    }

    /// <returns>The number of chests opened with the player's tokens.</returns>
    public async Task<int> ClaimTokens()
    {
        var opened = 0;
        foreach (var milestone in services.Get<RingTokens>().Milestones)
            if (await services.Get<OffersManager>().TryExecuteRankedOffer(milestone, new(Placements.MainMenu))) opened++;
        return opened;
    }

    /// <returns>False if the player cannot enter now.</returns>
    public bool FightOnPillars()
    {
        var (survival, energy) = (services.Get<SurvivalRankedManager>(), services.Get<SurvivalEnergyManager>());
        if (services.Get<SurvivalEventLifecycleController>().State is not EventState.Active || !energy.TrySpendEnergy(energy.EntryCost)) return false;
        survival.StartAtRound(1);
        SimulatedDuel duel;
        TemporaryLevelInfo match;
        while (Fight(survival, skill, out match, out duel))
        {
            survival.SettleOtherDuels();
            survival.MarkMemberEliminated(survival.Opponent!);
            (survival.PlayerLastHealth, survival.PlayerMaxHealth) = (duel.HealthLeft, 100);
            survival.ProceedToNextRound();
            if (survival.Bracket!.Round == SurvivalRankedManager.Rounds) break;
        }
        if (!duel.IsWon) survival.MarkMemberEliminated(survival.Bracket!.Members[0]);
        var place = survival.PlaceIndex;
        IsWon = place == 0;
        if (place is null) games.AddLose(match.WeaponTypeAttribute, SurvivalRankedManager.Id, GameType.Survival);
        if (place == 0) games.AddWin(match.WeaponTypeAttribute, SurvivalRankedManager.Id, duel.HealthLeft, duel.Shots, GameType.Survival);
        survival.CompleteMatch();
        if (place is { } paid && survival.GetRewardForPlace(paid) is { } prize)
            services.Get<IRewardsManager>().TryReceive(prize, new(Placements.BattleFinish));
        return true;
    }

    private bool Fight(BaseRankedManager tourney, Skill shown, out TemporaryLevelInfo match, out SimulatedDuel duel)
    {
        match = services.Get<TournamentsManager>().ComputeTemporaryLevelInfo(services.Get<MatchWeapons>().DrawOwned());
        duel = new(services, match, shown, tourney);
        Shots += duel.Shots;
        duel.Score(services);
        if (duel.IsWon) services.Get<EventsManager>().Fire(new PlayerCompleteMatchEvent());
        return duel.IsWon;
    }

    private bool Receive(ItemReward prize) => services.Get<IRewardsManager>().TryReceive(prize, new(Placements.BattleFinish));
}
