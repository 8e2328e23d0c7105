using Farshot.Game.Events;
using Farshot.Game.Features.WorldClash.Config;
using MathNet.Numerics;

namespace Farshot.Game.Features.WorldClash.Teams;

/// <summary>
/// Calculates the scores of both teams at any moment of the competition, from 0 to 1. Nothing is saved: scores follow from the teams and
/// from the player's points. The teams race for a boost repeatedly. The first team that fills the pool wins it, or the better one when the
/// time is over; until the next race its members' points are multiplied.
/// </summary>
public sealed class AggregatedCalculator
{
    private const int Halvings = 20; // steps of the binary search for the moment at which the pool was full
    private const int MinScore = 30; // lower scores count as 0

    private readonly BothTeams<(int Id, float FinalScore, int Curve)[]> teams;
    private readonly DistributionSetting[] curves;
    private readonly PlayerData? player;
    private readonly WorldClashBoostConfig settings;
    private readonly BoostPeriod[] periods;
    private readonly List<Race> races = []; // finished races; later points do not change them

    public AggregatedCalculator(BothTeams<TeamData> teams, PlayerData? player, WorldClashMainConfig main, WorldClashBoostConfig boost)
    {
        (this.player, settings) = (player, boost);
        curves = [.. teams.First.Bots.Concat(teams.Second.Bots).Select(static bot => bot.Setting).Distinct()];
        this.teams = new(Prepare(teams.First), Prepare(teams.Second));
        var race = boost.BoostScoreTimer / (float)main.DurationSec;
        var period = race + boost.BoostActiveTimer / (float)main.DurationSec;
        periods = [.. Enumerable.Range(0, (int)MathF.Ceiling(1 / period - 1e-4f))
            .Select(i => new BoostPeriod(i * period, i * period + race, (i + 1) * period))];

        (int, float, int)[] Prepare(TeamData team) => [.. team.Bots.Select(bot => (bot.Id, (float)bot.InitialFinalScore, curves.IndexOf(bot.Setting)))];
    }

    public BothTeams<TeamScoreState> CalculateState(float position)
    {
        var scores = GetScores(position);
        BothTeams<int> gains = default;
        bool? boosted = null;
        for (var i = 0; i < periods.Length && periods[i].ScoreStart <= position; i++)
        {
            var race = GetRace(i, position);
            (gains, boosted) = (race.Gains, null);
            if (position <= race.Period.ScoreEnd) break;
            if (position <= race.Period.ActiveEnd) boosted = race.IsFirstWinner;
            var boost = boosted is null ? race.WholeBoost ??= GetBoost(race, race.Period.ActiveEnd) : GetBoost(race, position);
            for (var member = 0; member < boost.Length; member++) scores[race.IsFirstWinner][member] += boost[member];
        }
        return new(CreateState(true), CreateState(false));

        TeamScoreState CreateState(bool isFirst)
        {
            var bots = teams[isFirst];
            return new([.. scores[isFirst].Select((score, i) => new MemberScore(i < bots.Length ? bots[i].Id : player!.Id, score))], gains[isFirst],
                boosted == isFirst);
        }
    }

    /// <summary>All periods that have begun by a moment. A race ends early when the pool is full.</summary>
    public IEnumerable<BoostPeriod> GetPeriods(float position) =>
        periods.TakeWhile(period => period.ScoreStart <= position).Select((_, number) => GetRace(number, position).Period);

    private Race GetRace(int number, float position)
    {
        if (number < races.Count) return races[number];
        var period = periods[number];
        var before = GetPoints(MathF.BitDecrement(period.ScoreStart)); // points of the first moment belong to the race
        if (IsFull(MathF.Min(position, period.ScoreEnd))) period = period with { ScoreEnd = FindEnd(period.ScoreStart, MathF.Min(position, period.ScoreEnd)) };
        var gains = GetGains(MathF.Min(position, period.ScoreEnd));
        Race race = new(period, gains, gains.First > gains.Second);
        if (position > period.ScoreEnd) races.Add(race);
        return race;

        BothTeams<int> GetGains(float until)
        {
            var (first, second) = GetPoints(until);
            return new(first - before.First, second - before.Second);
        }

        bool IsFull(float at)
        {
            var (first, second) = GetGains(at);
            return Math.Max(first, second) >= settings.BoostPointsPool;
        }

        float FindEnd(float open, float full)
        {
            for (var i = 0; i < Halvings; i++)
            {
                var middle = (open + full) / 2;
                if (IsFull(middle)) full = middle;
                else open = middle;
            }
            return full;
        }
    }

    /// <summary>Bonus points from the boost for each member of the winning team.</summary>
    private int[] GetBoost(Race race, float until)
    {
        var before = GetScores(race.Period.ScoreEnd)[race.IsFirstWinner];
        var after = GetScores(until)[race.IsFirstWinner];
        return [.. after.Zip(before, (now, then) => (int)((settings.BaseBoostModifier - 1) * (now - then)))];
    }

    /// <summary>Both teams' points at a moment, without any boost.</summary>
    private BothTeams<int> GetPoints(float position)
    {
        var reached = GetReached(position);
        return new(PointsOf(true), PointsOf(false));

        int PointsOf(bool isFirst)
        {
            var points = player?.OnFirstTeam == isFirst ? GetPlayerScore(position) : 0;
            foreach (var bot in teams[isFirst]) points += ScoreOf(bot, reached);
            return points;
        }
    }

    /// <summary>Scores of each team's bots at a moment, without any boost; the player is the last entry.</summary>
    private BothTeams<int[]> GetScores(float position)
    {
        var reached = GetReached(position);
        return new(ScoresOf(true), ScoresOf(false));

        int[] ScoresOf(bool isFirst)
        {
            var bots = teams[isFirst];
            var scores = new int[bots.Length + (player?.OnFirstTeam == isFirst ? 1 : 0)];
            for (var i = 0; i < bots.Length; i++) scores[i] = ScoreOf(bots[i], reached);
            if (scores.Length > bots.Length) scores[^1] = GetPlayerScore(position);
            return scores;
        }
    }

    /// <summary>Progress of each distribution curve at a moment, from 0 to 1.</summary>
    private float[] GetReached(float position) =>
        Array.ConvertAll(curves, curve => (float)SpecialFunctions.BetaRegularized(curve.Alpha, curve.Beta, Math.Clamp(position, 0, 1)));

    private static int ScoreOf((int Id, float FinalScore, int Curve) bot, float[] reached)
    {
        var score = (int)(bot.FinalScore * reached[bot.Curve]);
        return score < MinScore ? 0 : score;
    }

    private int GetPlayerScore(float position) => player!.ScoreEntries.Where(entry => entry.ProgressPoint <= position).Sum(static entry => entry.Score);

    /// <param name="Gains">The teams' points at the end of the race.</param>
    private sealed record Race(BoostPeriod Period, BothTeams<int> Gains, bool IsFirstWinner)
    {
        /// <summary>The complete bonus, cached when the boost is over.</summary>
        public int[]? WholeBoost { get; set; }
    }
}
