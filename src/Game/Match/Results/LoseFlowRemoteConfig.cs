using Farshot.Game.Config.Remote;

namespace Farshot.Game.Match.Results;

/// <summary>Served settings of the result screen after a defeat: a delay of the exit button, so that the offers above it are read.</summary>
public sealed record LoseFlowRemoteConfig : BaseRemoteConfig
{
    /// <summary>In seconds, from 0 to 5.</summary>
    public float DismissHoldDuration { get; init => field = float.IsNaN(value) ? 0 : Math.Clamp(value, 0, 5); } = 1.5f;
}
