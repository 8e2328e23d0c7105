using Farshot.Game.Core;

namespace Farshot.Game.Modes;

/// <summary>Each feature that opens some day registers one: whoever announces it finds it by itself.</summary>
/// <param name="Wins">The wins on the ladder that open it; null while it is switched off.</param>
public sealed record FeatureUnlock(FeatureId Feature, Func<int?> Wins);
