using Farshot.Game.Core.Formulas;
using Farshot.Game.Core.Time;
using Farshot.Game.Events;
using Farshot.Game.Items.Inventory;
using Farshot.Game.Items.Persons;

namespace Farshot.Game.Features.Headshot;

/// <summary>The climb that runs, or has just ended: who stands where, and what there is to win.</summary>
public sealed class HeadshotScoreManager(
    HeadshotConfigsProvider configs,
    HeadshotSaveDataManager save,
    InventoryManager inventory,
    TimeService time,
    FormulaCalculator formulas,
    IPersonsProvider persons)
{
    private (int Seed, int Pool, HeadshotCalculatedData Data)? known;

    public int Score => (int)inventory.HeadshotScoreWallet.Balance;

    /// <summary>There are points that the player has not seen on the tower yet.</summary>
    public bool HasNonProcessedScore => Data.ProcessedScore < Score;

    /// <summary>He has reached another rank since he last looked.</summary>
    public bool HasRankChanged => Model.GetRankFromScore(Data.ProcessedScore) < Model.GetRankFromScore(Score);

    public EventSchedule Schedule
    {
        get
        {
            var config = configs.EventRemoteConfigV2;
            return new(Data.PreviousEventStartTimestamp, unchecked((int)Data.FirstLoginTimestamp), config.DurationSec, config.DelayBetweenIterationsMin,
                config.DelayBetweenIterationsMax);
        }
    }

    /// <summary>When the climb in which the player takes part is over.</summary>
    public long End => Data.PreviousEventStartTimestamp + configs.EventRemoteConfigV2.DurationSec;

    public HeadshotCalculatedData Model
    {
        get
        {
            var (seed, pool) = (SettingsHash, Data.PrizePool);
            if (known is not { } made || (made.Seed, made.Pool) != (seed, pool))
                known = made = (seed, pool, new(configs.EventRemoteConfigV2, configs.LocalConfigV2, configs.TargetHeadshotCorrelation, pool));
            return made.Data;
        }
    }

    /// <summary>Identifies the settings from which ranks and rivals are made.</summary>
    public int SettingsHash =>
        HeadshotCalculatedData.GetSettingsHash(configs.EventRemoteConfigV2, configs.LocalConfigV2, configs.TargetHeadshotCorrelation);

    /// <summary>Grows with every rank that anybody climbs.</summary>
    public int PrizePool => Model.GetPrizePool(Elapsed(time.CurrentTimeStamp), Score);

    private HeadshotSaveData Data => save.SaveData;

    public void AddScore(int damage, string placement) => inventory.HeadshotScoreWallet.Add(damage, new(placement));

    /// <summary>Everybody starts from the foot of the tower, with a new pool.</summary>
    public void ResetScore()
    {
        inventory.HeadshotScoreWallet.Set(0);
        (Data.ProcessedScore, Data.ProcessedPrizePool) = (0, 0);
    }

    public bool IsPrizePoolFilled => Data.PrizePool > 0;

    /// <summary>Settles what there will be to win in the climb that begins.</summary>
    public void FillPrizePool() => Data.PrizePool = (int)Math.Clamp(formulas.GetValue(configs.TargetHeadshotCorrelation.PrizePool), 1, int.MaxValue);

    /// <summary>Invites other people than the last time.</summary>
    public void GenerateBots() =>
        Data.BotDatas = [.. persons.GetPersonsHolder(PersonsUsagePlace.Headshot).GetRandomIds(configs.EventRemoteConfigV2.BotsCount)
            .Select(static id => new HeadshotBotData(id))];

    /// <summary>From the first place to the last. Of equals, the player stands last.</summary>
    public IReadOnlyList<HeadshotParticipantData> GetStandings()
    {
        var (now, model) = (Elapsed(time.CurrentTimeStamp), Model);
        var people = Climbers(model, now, Elapsed(Data.LastUpdateTimestamp)).OrderByDescending(static climber => climber.Score).ToList();
        var pool = PrizePool;
        return [.. people.Select((climber, place) => climber with { Share = model.PlaceShares[place], Money = (int)(model.PlaceShares[place] * pool) })];
    }

    /// <summary>From 0.</summary>
    public int GetPlayerPlace()
    {
        var (elapsed, model, score, place) = (Elapsed(time.CurrentTimeStamp), Model, Score, 0);
        for (var i = 0; i < model.BotDatas.Count; i++)
            if (model.GetBotScore(i, elapsed) >= score) place++;
        return place;
    }

    private IEnumerable<HeadshotParticipantData> Climbers(HeadshotCalculatedData model, long now, long seen)
    {
        for (var i = 0; i < model.BotDatas.Count; i++)
            yield return new(Data.BotDatas?.ElementAtOrDefault(i)?.PersonId, model.GetBotScore(i, now), model.GetBotScore(i, seen));
        yield return new(null, Score, Data.ProcessedScore, IsPlayer: true);
    }

    /// <summary>A climb that is over stands still, however late somebody looks at it.</summary>
    private long Elapsed(long now) => Math.Clamp(now - Data.PreviousEventStartTimestamp, 0, configs.EventRemoteConfigV2.DurationSec);
}

/// <summary>Somebody who climbs.</summary>
/// <param name="PersonId">Null for the player, and for a rival whose name nobody knows yet.</param>
/// <param name="Processed">The score with which the player last saw him.</param>
/// <param name="Share">The part of the pool that his place gets.</param>
public sealed record HeadshotParticipantData(int? PersonId, int Score, int Processed, bool IsPlayer = false, decimal Share = 0, int Money = 0);
