using Farshot.Engine;
using Farshot.Game.Core.Time;
using Farshot.Game.Events;
using Farshot.Game.Features.Survival.Config;
using Farshot.Game.Features.Survival.Saves;
using Farshot.Game.Items.Inventory;
using Farshot.Game.Items.Persons;
using MathNet.Numerics;

namespace Farshot.Game.Features.Survival;

/// <summary>
/// Leaderboard of the event. Each rival collects trophies along a distribution curve; nothing of it is saved, since the same settings
/// always give the same curves.
/// </summary>
public sealed class SurvivalScoreManager(SurvivalConfigsProvider configs, SurvivalSaveDataManager save, InventoryManager inventory, TimeService time,
    IPersonsProvider persons, RandomSource random)
{
    /// <summary>Last place with a prize.</summary>
    public const int LastPaidPlace = 10;

    private const float Steepness = 1.5f; // a few rivals are far ahead
    private const int AlphaScale = 10;
    private const int BetaScale = 18;
    private const int FirstShared = 4; // the places from here to the last paid one have the same prize

    public int Score => (int)inventory.SurvivalTrophyWallet.Balance;

    public EventSchedule Schedule
    {
        get
        {
            var config = configs.PermanentSchedule;
            return new(Data.PreviousEventStartTimestamp, unchecked((int)Data.FirstLoginTimestamp), config.DurationSec, config.DelayBetweenIterationsMin,
                config.DelayBetweenIterationsMax);
        }
    }

    /// <summary>End of the round in which the player takes part.</summary>
    public long End => Data.PreviousEventStartTimestamp + configs.PermanentSchedule.DurationSec;

    private SurvivalSaveData Data => save.SaveData;

    /// <summary>Identifies the settings from which the rivals are made.</summary>
    public int SettingsHash
    {
        get
        {
            var (schedule, rivals) = (configs.PermanentSchedule, configs.MetaSettings.LbBotsCount);
            return unchecked(schedule.DurationSec + rivals + schedule.DelayBetweenIterationsMin + schedule.DelayBetweenIterationsMax
                + BitConverter.SingleToInt32Bits(Steepness));
        }
    }

    /// <summary>Selects the rivals of a new round, with slightly different final scores each time.</summary>
    public void StartRound()
    {
        var config = configs.MetaSettings;
        var apart = random.Fork();
        Data.MinBotScore = apart.Range(config.LbMinBotScore, (int)((1 + config.LbBotScorePercentOffset) * config.LbMinBotScore));
        Data.MaxBotScore = Math.Max(Data.MinBotScore, apart.Range((int)((1 - config.LbBotScorePercentOffset) * config.LbMaxBotScore), config.LbMaxBotScore));
        GenerateBots();
    }

    /// <summary>Selects new persons as rivals at random.</summary>
    public void GenerateBots()
    {
        Data.GenerationHash = SettingsHash;
        Data.BotIds = persons.GetPersonsHolder(PersonsUsagePlace.Survival).GetRandomIds(configs.MetaSettings.LbBotsCount);
    }

    /// <summary>From the first place to the last. Among equals, the player comes first.</summary>
    /// <param name="score">Replaces the player's trophies.</param>
    public IReadOnlyList<SurvivalMember> GetCurrentMemberScores(int? score = null)
    {
        var config = configs.MetaSettings;
        RandomSource starts = new(SettingsHash);
        // scores do not change after the end of the round
        var elapsed = Math.Clamp((time.CurrentTimeStamp - Data.PreviousEventStartTimestamp) / (double)configs.PermanentSchedule.DurationSec, 0, 1);
        List<SurvivalMember> members = [new(null, score ?? Score, IsPlayer: true)];
        for (var i = 0; i < config.LbBotsCount; i++)
        {
            var target = Math.Ceiling((Data.MaxBotScore - Data.MinBotScore) * Math.Pow((config.LbBotsCount - 1.0 - i) / (config.LbBotsCount - 1), Steepness)
                + Data.MinBotScore);
            var start = starts.Range(config.LbMinBotStartingScore, config.LbMaxBotStartingScore + 1);
            var reached = (int)(target * SpecialFunctions.BetaRegularized(ShapeOf(i + 1, AlphaScale), ShapeOf(i + 1, BetaScale), elapsed));
            members.Add(new(Data.BotIds?.ElementAtOrDefault(i), Math.Max(start, reached)));
        }
        return [.. members.OrderByDescending(static member => member.Score)];
    }

    /// <summary>From 1.</summary>
    public int GetPlayerPlace(int? score = null) => GetCurrentMemberScores(score).Index().First(static member => member.Item.IsPlayer).Index + 1;

    /// <summary>Keys for the player's present place.</summary>
    public int OwnPrize => GetPrize(GetPlayerPlace());

    /// <summary>Keys for a place at the end of the round.</summary>
    public int GetPrize(int place)
    {
        var prizes = configs.MetaSettings.LbResultKeysPrizes;
        return place > LastPaidPlace ? 0 : prizes[Math.Min(Math.Min(place, FirstShared), prizes.Count) - 1];
    }

    /// <summary>Pseudo-random shape parameter, always the same for a place.</summary>
    private static int ShapeOf(int place, int scale) => (int)(Math.Abs(MathF.Sin(place) * 1_000_000) % scale + 1);
}

/// <summary>Leaderboard entry.</summary>
/// <param name="PersonId">Null for the player, and for a rival whose person is not chosen yet.</param>
public sealed record SurvivalMember(int? PersonId, int Score, bool IsPlayer = false);
