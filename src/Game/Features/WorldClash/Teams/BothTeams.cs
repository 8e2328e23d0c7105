namespace Farshot.Game.Features.WorldClash.Teams;

/// <summary>Pair of values, one for each team. The first team is the one on the left in the team selection.</summary>
public readonly record struct BothTeams<T>(T First, T Second)
{
    public T this[bool isFirst] => isFirst ? First : Second;
}
