namespace Farshot.Game.Features.ActionTournament.Config;

/// <summary>
/// The scale of the built-in tournaments: thresholds, rivals, shards and costumes are counted in wins, so that they stay in proportion when a win brings
/// other points. In the two days of a tournament a middling player wins about eight duels, a keen one with videos as much as twenty. The benchmark
/// "tournaments" prints what follows from it.
/// </summary>
public static class TournamentScale
{
    /// <summary>The points of an average win, in both kinds of tournament.</summary>
    public const int PointsOfWin = 25;

    /// <summary>A win brings a shard, and the best rival nearly a costume.</summary>
    public const int PointsOfShard = PointsOfWin;
    public const int PointsOfBestRival = 30 * PointsOfWin;

    /// <summary>The shards for a card of a costume: 27 for all five parts.</summary>
    public const int ShardsOfWeapon = 5;
    public const int ShardsOfClothes = 6;

    /// <summary>The points for each of the rewards on the way: half of them for a middling player, all for a keen one.</summary>
    public static IReadOnlyList<int> Thresholds { get; } = [.. new[] { 1, 2, 3, 5, 7, 9, 11, 13, 15, 18 }.Select(static wins => wins * PointsOfWin)];
}
