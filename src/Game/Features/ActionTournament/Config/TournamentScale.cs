namespace Farshot.Game.Features.ActionTournament.Config;

/// <summary>
/// Balancing constants of the built-in tournaments. Thresholds, rivals, shards and costumes are counted in wins, so that they stay in
/// proportion when the points of a win change. In the two days of a tournament an average player wins about eight duels, a dedicated one
/// with videos up to twenty. The benchmark "tournaments" prints the results.
/// </summary>
public static class TournamentScale
{
    /// <summary>Points of an average win, in both tournament types.</summary>
    public const int PointsOfWin = 25;

    /// <summary>A win gives one shard; the best rival's points give nearly a whole costume.</summary>
    public const int PointsOfShard = PointsOfWin;
    public const int PointsOfBestRival = 30 * PointsOfWin;

    /// <summary>Shards for a card of a costume: 27 for all five parts.</summary>
    public const int ShardsOfWeapon = 5;
    public const int ShardsOfClothes = 6;

    /// <summary>Points for each of the rewards: an average player reaches half of them, a dedicated one all.</summary>
    public static IReadOnlyList<int> Thresholds { get; } = [.. new[] { 1, 2, 3, 5, 7, 9, 11, 13, 15, 18 }.Select(static wins => wins * PointsOfWin)];
}
