using Farshot.Game.Core.Formulas;
using Farshot.Game.Core.Logging;
using Farshot.Game.Core.Time;
using Farshot.Game.Events;
using Farshot.Game.Features.Headshot.Saves;
using Farshot.Game.Items.Inventory;
using Farshot.Game.Items.Persons;

namespace Farshot.Game.Features.Headshot;

/// <summary>Scores, places and prize pool of the running climb, or of the one that has just ended.</summary>
public sealed class HeadshotScoreManager(
    HeadshotConfigsProvider configs,
    HeadshotSaveDataManager save,
    InventoryManager inventory,
    TimeService time,
    FormulaCalculator formulas,
    IPersonsProvider persons,
    Debugger log)
{
    private (int Seed, int Pool, HeadshotCalculatedData Data)? known;

    public int Score => (int)inventory.HeadshotScoreWallet.Balance;

    /// <summary>Whether there are points that the tower has not shown to the player yet.</summary>
    public bool HasNonProcessedScore => Data.ProcessedScore < Score;

    /// <summary>Whether the player has reached another rank since the tower was last shown.</summary>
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

    /// <summary>End of the climb in which the player takes part.</summary>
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

    /// <summary>Grows with every rank that a participant reaches.</summary>
    public int PrizePool => Model.GetPrizePool(Elapsed(time.CurrentTimeStamp), Score);

    private HeadshotSaveData Data => save.SaveData;

    public void AddScore(int damage, string placement) => inventory.HeadshotScoreWallet.Add(damage, new(placement));

    /// <summary>Resets all scores and the prize pool.</summary>
    public void ResetScore()
    {
        inventory.HeadshotScoreWallet.Set(0);
        (Data.ProcessedScore, Data.ProcessedPrizePool) = (0, 0);
    }

    public bool IsPrizePoolFilled => Data.PrizePool > 0;

    /// <summary>Fixes the full prize pool of a new climb.</summary>
    public void FillPrizePool() => Data.PrizePool = (int)Math.Clamp(formulas.GetValue(configs.TargetHeadshotCorrelation.PrizePool), 1, int.MaxValue);

    /// <summary>Selects new rivals at random.</summary>
    public void GenerateBots()
    {
        Data.GenerationHash = SettingsHash;
        Data.BotDatas = [.. persons.GetPersonsHolder(PersonsUsagePlace.Headshot).GetRandomIds(configs.EventRemoteConfigV2.BotsCount)
            .Select(static id => new HeadshotBotData(id))];
    }

    /// <summary>From the first place to the last. Among equals, the player comes last.</summary>
    public IReadOnlyList<HeadshotParticipantData> GetStandings()
    {
        var (now, model) = (Elapsed(time.CurrentTimeStamp), Model);
        var people = Climbers(model, now, Elapsed(Data.LastUpdateTimestamp)).OrderByDescending(static climber => climber.Score).ToList();
        var pool = PrizePool;
        log.Log($"Target prize pool {Data.PrizePool}", DebugContext.HeadshotV2);
        log.Log($"current Prize pool {pool} total bot ranks up {model.GetRankUps(now)} prize per up {model.PrizePerUp}", DebugContext.HeadshotV2);
        return [.. people.Select((climber, place) => climber with { Share = model.PlaceShares[place], Money = (int)(model.PlaceShares[place] * pool) })];
    }

    /// <summary>From 0.</summary>
    public int GetPlayerPlace()
    {
        var elapsed = Elapsed(time.CurrentTimeStamp);
        var model = Model;
        var score = Score;
        var place = 0;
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

    /// <summary>Limited to the duration, so that scores do not change after the end.</summary>
    private long Elapsed(long now) => Math.Clamp(now - Data.PreviousEventStartTimestamp, 0, configs.EventRemoteConfigV2.DurationSec);
}

/// <summary>A participant of the climb.</summary>
/// <param name="PersonId">Null for the player, and for a rival whose person is not chosen yet.</param>
/// <param name="Processed">The score last shown to the player.</param>
/// <param name="Share">The place's part of the pool.</param>
public sealed record HeadshotParticipantData(int? PersonId, int Score, int Processed, bool IsPlayer = false, decimal Share = 0, int Money = 0);
