using Farshot.Game.Core;

namespace Farshot.Game.Modes;

/// <summary>Unlock rule of a feature. Register one instance for each; the feature preview collects them.</summary>
/// <param name="Wins">Wins on the ladder that unlock it; null while the feature is switched off.</param>
public sealed record FeatureUnlock(FeatureId Feature, Func<int?> Wins)
{
    /// <summary>Whether the lobby announces the locked feature.</summary>
    public Func<bool> IsAnnounced { get; init; } = static () => true;
}
