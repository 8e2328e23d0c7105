using Farshot.Game.Config.Remote;

namespace Farshot.Game.Features.Rating;

/// <summary>Served settings for the rating request.</summary>
public sealed record AppRaterRemoteConfig : BaseRemoteConfig
{
    /// <summary>The numbers of won matches after which to ask.</summary>
    public IReadOnlyList<int> TriggerLevels { get; init; } = [5, 10, 15];

    /// <summary>The shortest pause after "later".</summary>
    public int PostponeCooldownInSeconds { get; init; } = 10;
}
