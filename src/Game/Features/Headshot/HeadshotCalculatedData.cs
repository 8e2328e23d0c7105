using Farshot.Engine;
using Farshot.Game.Core;
using Farshot.Game.Features.Headshot.Config;

namespace Farshot.Game.Features.Headshot;

/// <summary>
/// Precalculated model of one climb: the ranks of the tower, the speed of each rival, and the prize of every place. Nothing is saved, since
/// the same settings always give the same climb.
/// </summary>
public sealed class HeadshotCalculatedData
{
    private const double Bottom = 0.3f; // most rivals end at this part of the tower's height
    private const double Spread = 0.1f; // minimum weight of each rank, so that some rivals end on every one

    private readonly int duration;
    private readonly float startPool;

    /// <param name="pool">The full prize pool, when all participants have climbed as high as possible.</param>
    public HeadshotCalculatedData(HeadshotV2RemoteConfig remote, HeadshotV2LocalConfig local, HeadshotLevelCorrelation row, int pool)
    {
        duration = remote.DurationSec;
        var stretch = 1 + local.LastRankIncreasePercent / 100f;
        RankDatas = CreateRanks(remote, local, row.EventTarget, stretch);
        BotDatas = CreateBots(remote, stretch, new(GetSettingsHash(remote, local, row)));
        PlaceShares = Share(remote.FirstPlacesPrizePercents, remote.BotsCount + 1, local.PrizeDistributionCoefficient);
        startPool = remote.PoolSizeOnStartPercent * pool / 100;
        var ups = RankDatas.Select(static (rank, i) => i * rank.BotsPerRank).Sum();
        PrizePerUp = ups == 0 ? 0 : (pool - (int)MathF.Round(startPool)) / ups;
    }

    /// <summary>From the lowest to the highest.</summary>
    public IReadOnlyList<HeadshotRankData> RankDatas { get; }

    /// <summary>The fastest comes first.</summary>
    public IReadOnlyList<HeadshotCalculatedBotData> BotDatas { get; }

    /// <summary>Each place's part of the pool, from the first place on.</summary>
    public IReadOnlyList<decimal> PlaceShares { get; }

    /// <summary>Money added to the pool whenever a participant reaches the next rank.</summary>
    public int PrizePerUp { get; }

    /// <summary>The rank of a score, from 0. Scores above the tower belong to the last rank.</summary>
    public int GetRankFromScore(int score)
    {
        for (var i = 0; i < RankDatas.Count - 1; i++)
            if (score <= RankDatas[i].EndScore) return i;
        return RankDatas.Count - 1;
    }

    /// <summary>Progress of a score within its rank, from 0 to 1.</summary>
    public float GetRankProgress(int score)
    {
        var rank = RankDatas[GetRankFromScore(score)];
        return Math.Clamp((score - rank.StartScore) / (float)Math.Max(1, rank.EndScore - rank.StartScore), 0, 1);
    }

    /// <summary>Height of a score on the tower, in ranks.</summary>
    public float GetHeight(int score) => GetRankFromScore(score) + GetRankProgress(score);

    /// <param name="elapsed">Seconds since the start.</param>
    public int GetBotScore(int index, long elapsed)
    {
        var bot = BotDatas[index];
        return Math.Min((int)(bot.Speed * duration), (int)(bot.Speed * Math.Clamp(elapsed, 0, duration) + bot.StartingScore));
    }

    /// <summary>The prize pool at a moment.</summary>
    public int GetPrizePool(long elapsed, int playerScore)
    {
        var ups = GetRankUps(elapsed) + GetRankFromScore(playerScore);
        return (int)Math.Min(int.MaxValue, startPool + (double)PrizePerUp * ups);
    }

    /// <summary>Number of ranks that all rivals together have climbed at a moment.</summary>
    public int GetRankUps(long elapsed) => Enumerable.Range(0, BotDatas.Count).Sum(i => GetRankFromScore(GetBotScore(i, elapsed)));

    /// <summary>Hash of all settings that define the climb.</summary>
    public static int GetSettingsHash(HeadshotV2RemoteConfig remote, HeadshotV2LocalConfig local, HeadshotLevelCorrelation row) => unchecked(
        remote.DurationSec + remote.BotsCount + row.EventTarget + remote.RanksCount + row.FromLevel + StableHash.Of(row.PrizePool) + remote.MaxBotStartRank
        + BitConverter.SingleToInt32Bits(remote.PoolSizeOnStartPercent) + local.LastRankIncreasePercent
            + BitConverter.SingleToInt32Bits(local.RankGrowCoefficient));

    /// <summary>Each rank is wider than the one below. The last is stretched, so that the player can overtake the best rival.</summary>
    private static HeadshotRankData[] CreateRanks(HeadshotV2RemoteConfig remote, HeadshotV2LocalConfig local, int target, float stretch)
    {
        var (count, grow) = (remote.RanksCount, local.RankGrowCoefficient);
        var bots = CountBots(count, remote.BotsCount);
        var ranks = new HeadshotRankData[count];
        var top = 0;
        for (var i = 0; i < count; i++)
        {
            var start = i == 0 ? 0 : top + 1;
            var size = (int)MathF.Ceiling(MathF.Pow(grow, count - 1 - i) * ((1 - grow) * target / (1 - MathF.Pow(grow, count))));
            top += size;
            ranks[i] = new(start, i == count - 1 ? (int)(stretch * top) : top, bots[i], size);
        }
        return ranks;
    }

    /// <summary>Number of rivals for each final rank: a bell curve with its middle in the lower half of the tower.</summary>
    private static int[] CountBots(int ranks, int bots)
    {
        double middle = ranks * Bottom + (1 - Bottom), width = ranks / 6.0;
        double[] weights = [.. Enumerable.Range(1, ranks)
            .Select(rank => Math.Exp(-Math.Pow(rank - middle, 2) / (2 * width * width)) / (width * Math.Sqrt(2 * Math.PI)) + Spread)];
        var sum = weights.Sum();
        int[] counts = [.. weights.Select(weight => (int)Math.Round(weight / sum * bots))];
        while (counts.Sum() != bots) counts[counts.IndexOf(counts.Max())] += Math.Sign(bots - counts.Sum()); // corrects the rounding error
        return counts;
    }

    private HeadshotCalculatedBotData[] CreateBots(HeadshotV2RemoteConfig remote, float stretch, RandomSource random)
    {
        const int Margin = 5; // minimum distance of final scores from the rank's limits

        List<float> speeds = [];
        for (var i = 0; i < RankDatas.Count; i++)
        {
            var rank = RankDatas[i];
            var end = i == RankDatas.Count - 1 ? (int)(rank.EndScore / stretch) : rank.EndScore;
            for (var bot = 0; bot < rank.BotsPerRank; bot++) speeds.Add(random.Range(rank.StartScore + Margin, end - Margin) / (float)duration);
        }
        speeds = [.. speeds.OrderDescending()];
        speeds[0] = RankDatas[^1].EndScore / stretch / duration;
        return [.. speeds.Select(speed => new HeadshotCalculatedBotData(speed,
            random.Range(0, RankDatas[Math.Min(GetRankFromScore((int)(speed * duration)), remote.MaxBotStartRank)].EndScore)))];
    }

    /// <summary>The first places get their served shares; the others share the rest, with more for better places.</summary>
    private static decimal[] Share(IReadOnlyList<float> first, int places, float evenness)
    {
        var shares = first.Take(places).Select(static percent => (decimal)(percent / 100)).ToList();
        var rest = Math.Max(0, 1 - (double)shares.Sum(static share => Math.Round(share, 3)));
        var weights = Enumerable.Range(1, places - shares.Count).Select(place => Math.Pow(1.0 / place, evenness)).ToList();
        shares.AddRange(weights.Select(weight => (decimal)Math.Round(weight * rest / weights.Sum(), 3)));
        return [.. shares];
    }
}

/// <summary>Lowest and highest score of a rank, and the number of rivals who end there.</summary>
/// <param name="RankSize">Width of the rank before the last one is stretched.</param>
public sealed record HeadshotRankData(int StartScore, int EndScore, int BotsPerRank, int RankSize);

/// <param name="Speed">Points per second.</param>
/// <param name="StartingScore">Score at the start of the climb.</param>
public sealed record HeadshotCalculatedBotData(float Speed, int StartingScore);
