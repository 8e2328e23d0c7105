using Farshot.Game.Core.Attributes;

namespace Farshot.Game.Match.Ladder;

/// <summary>The number of an arena. Whoever looks for one takes any: they all count as the same.</summary>
public sealed class TournamentNumberAttribute : IntAttribute
{
    public override bool Equals(object? other) => other is TournamentNumberAttribute;
    public override int GetHashCode() => nameof(TournamentNumberAttribute).GetHashCode(StringComparison.Ordinal);
}
