namespace Farshot.Game.Events;

/// <summary>
/// Served settings of the curves along which simulated rivals collect points. Some start fast: after an hour they have won a duel or two,
/// so that a single duel of the player does not decide the first races for a boost.
/// </summary>
public sealed record DistributionSettingHolder
{
    public IReadOnlyList<DistributionSetting> DistributionParameters { get; init => field = value is [_, ..] ? value : field; } =
        [new(1, 1), new(1, 2), new(1, 3), new(1, 4), new(2, 1), new(2, 2), new(3, 2)];
}

/// <summary>Shape of a Beta distribution: a larger alpha delays the points, a larger beta brings them earlier.</summary>
public sealed record DistributionSetting(int Alpha, int Beta);
