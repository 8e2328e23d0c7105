namespace Farshot.Game.Features.WorldClash.Teams;

/// <summary>The same of both teams. The first is the one on the left where they are chosen.</summary>
public readonly record struct BothTeams<T>(T First, T Second)
{
    public T this[bool isFirst] => isFirst ? First : Second;
}
