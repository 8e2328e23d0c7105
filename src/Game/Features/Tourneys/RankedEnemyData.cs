using Farshot.Engine.Canvas;
using Farshot.Game.Combat.Opponent;
using Farshot.Game.Items;
using Farshot.Game.Items.Persons;
using Farshot.Game.Modes;

namespace Farshot.Game.Features.Tourneys;

/// <summary>Somebody whom the player may meet in a tourney.</summary>
/// <param name="person">Who he is.</param>
/// <param name="fighter">How he fights, and with what.</param>
public sealed class RankedEnemyData(PersonInfo person, EnemyData fighter) : IRankedMember
{
    public string Nickname => person.Name;
    public Picture? Avatar => person.Avatar;
    public EnemyData EnemyData { get; } = fighter with { Name = person.Name, Body = person.Body };
    public int? Score { get; init; }
    public BattleItemsSet? Worn { get; set; }
}
