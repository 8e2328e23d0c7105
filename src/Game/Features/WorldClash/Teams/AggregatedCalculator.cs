using Farshot.Game.Events;
using Farshot.Game.Features.WorldClash.Config;
using MathNet.Numerics;

namespace Farshot.Game.Features.WorldClash.Teams;

/// <summary>
/// Knows what everybody has scored at any moment of the competition, from 0 to 1. Nothing of it is kept: it follows from the teams and
/// from what the player has won. Again and again the teams race for a boost. The first one that fills the pool wins it, or the better
/// one when the time is over; until the next race its members' points count more.
/// </summary>
public sealed class AggregatedCalculator
{
    private const int Halvings = 20; // to find the moment at which the pool was full
    private const int MinScore = 30; // who has less has not really begun

    private readonly BothTeams<TeamData> teams;
    private readonly BothTeams<int[]> curves;
    private readonly DistributionSetting[] shapes;
    private readonly PlayerData? player;
    private readonly WorldClashBoostConfig boost;
    private readonly BoostPeriod[] periods;
    private readonly List<Race> races = []; // that are over: what is scored later changes nothing about them

    public AggregatedCalculator(BothTeams<TeamData> teams, PlayerData? player, WorldClashMainConfig main, WorldClashBoostConfig boost)
    {
        (this.teams, this.player, this.boost) = (teams, player, boost);
        shapes = [.. teams.First.Bots.Concat(teams.Second.Bots).Select(static bot => bot.Setting).Distinct()];
        curves = new(CurvesOf(teams.First), CurvesOf(teams.Second));
        var race = boost.BoostScoreTimer / (float)main.DurationSec;
        var period = race + boost.BoostActiveTimer / (float)main.DurationSec;
        periods = [.. Enumerable.Range(0, (int)MathF.Ceiling(1 / period - 1e-4f)).Select(i => new BoostPeriod(i * period, i * period + race, (i + 1) * period))];

        int[] CurvesOf(TeamData team) => [.. team.Bots.Select(bot => shapes.IndexOf(bot.Setting))];
    }

    public BothTeams<TeamScoreState> CalculateState(float position)
    {
        var scores = GetScores(position);
        BothTeams<int> gains = default;
        bool? boosted = null;
        for (var i = 0; i < periods.Length && periods[i].ScoreStart <= position; i++)
        {
            var race = FindRace(i, position);
            gains = race?.Gains ?? GetGains(periods[i].ScoreStart, position);
            boosted = race is not null && position <= race.Period.ActiveEnd ? race.IsFirstWinner : null;
            if (race is not null) AddBoost(scores[race.IsFirstWinner], race, position);
        }
        return new(CreateState(true), CreateState(false));

        TeamScoreState CreateState(bool isFirst)
        {
            var bots = teams[isFirst].Bots;
            return new([.. scores[isFirst].Select((score, i) => new MemberScore(i < bots.Count ? bots[i].Id : PlayerData.Id, score))], gains[isFirst], boosted == isFirst);
        }
    }

    /// <summary>All periods that have begun by a moment. A race ends early when the pool is full.</summary>
    public IEnumerable<BoostPeriod> GetPeriods(float position) =>
        periods.TakeWhile(period => period.ScoreStart <= position).Select((period, i) => FindRace(i, position)?.Period ?? period);

    /// <summary>Null while the race runs.</summary>
    private Race? FindRace(int number, float position)
    {
        if (number < races.Count) return position > races[number].Period.ScoreEnd ? races[number] : null;
        var period = periods[number];
        var end = MathF.Min(position, period.ScoreEnd);
        if (IsFull(end)) end = FindEnd(period.ScoreStart, end);
        else if (position <= period.ScoreEnd) return null;
        var gains = GetGains(period.ScoreStart, end);
        races.Add(new(period with { ScoreEnd = end }, gains, gains.First > gains.Second));
        return races[number];

        bool IsFull(float at) => GetGains(period.ScoreStart, at) is var (first, second) && Math.Max(first, second) >= boost.BoostPointsPool;

        float FindEnd(float before, float after)
        {
            for (var i = 0; i < Halvings; i++)
            {
                var middle = (before + after) / 2;
                if (IsFull(middle)) after = middle;
                else before = middle;
            }
            return after;
        }
    }

    private void AddBoost(int[] scores, Race race, float position)
    {
        var boosted = position > race.Period.ActiveEnd ? race.WholeBoost ??= GetBoost(race, race.Period.ActiveEnd) : GetBoost(race, position);
        for (var i = 0; i < scores.Length; i++) scores[i] += boosted[i];
    }

    /// <summary>What the boost has brought to each member of the better team.</summary>
    private int[] GetBoost(Race race, float until)
    {
        var before = GetScores(race.Period.ScoreEnd)[race.IsFirstWinner];
        var after = GetScores(until)[race.IsFirstWinner];
        return [.. after.Zip(before, (now, then) => (int)((boost.BaseBoostModifier - 1) * (now - then)))];
    }

    /// <summary>What each team has scored between two moments, without any boost.</summary>
    private BothTeams<int> GetGains(float from, float to)
    {
        var (before, after) = (GetScores(from), GetScores(to));
        return new(after.First.Sum() - before.First.Sum(), after.Second.Sum() - before.Second.Sum());
    }

    /// <summary>What the bots of each team have at a moment without any boost, and after them the player.</summary>
    private BothTeams<int[]> GetScores(float position)
    {
        var reached = Array.ConvertAll(shapes, shape => (float)SpecialFunctions.BetaRegularized(shape.Alpha, shape.Beta, Math.Clamp(position, 0, 1)));
        return new(ScoresOf(true), ScoresOf(false));

        int[] ScoresOf(bool isFirst)
        {
            var (bots, shapesOfBots) = (teams[isFirst].Bots, curves[isFirst]);
            var scores = new int[bots.Count + (player?.OnFirstTeam == isFirst ? 1 : 0)];
            for (var i = 0; i < bots.Count; i++)
            {
                var score = (int)(bots[i].InitialFinalScore * reached[shapesOfBots[i]]);
                scores[i] = score < MinScore ? 0 : score;
            }
            if (scores.Length > bots.Count) scores[^1] = player!.ScoreEntries.Where(entry => entry.ProgressPoint <= position).Sum(static entry => entry.Score);
            return scores;
        }
    }

    /// <param name="Gains">What the teams had scored when it was over.</param>
    private sealed record Race(BoostPeriod Period, BothTeams<int> Gains, bool IsFirstWinner)
    {
        /// <summary>Known when the boost is over.</summary>
        public int[]? WholeBoost { get; set; }
    }
}
