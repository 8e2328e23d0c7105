namespace Farshot.Game.Features.WorldClash.Config;

/// <summary>The curves along which simulated rivals collect their points: some hurry at first, others at the end.</summary>
public sealed class DistributionSettingHolder
{
    public IReadOnlyList<DistributionSetting> DistributionParameters { get; set => field = value is [_, ..] ? value : field; } =
        [new(2, 2), new(2, 3), new(3, 2), new(3, 3), new(3, 4), new(4, 3), new(4, 4)];
}

/// <summary>The shape of a Beta distribution: a larger alpha puts off, a larger beta hurries.</summary>
public sealed record DistributionSetting(int Alpha, int Beta);
