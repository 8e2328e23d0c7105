using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.Combat.Opponent;
using Farshot.Game.Core;
using Farshot.Game.Items;
using Farshot.Game.Items.Persons;
using Farshot.Game.Modes;

namespace Farshot.Game.Features.Tourneys;

/// <summary>A bot as a member of a tourney.</summary>
/// <param name="person">Name and portrait.</param>
/// <param name="fighter">Equipment and skill.</param>
public sealed class RankedEnemyData(PersonInfo person, EnemyData fighter) : IRankedMember
{
    public string Nickname => person.Name;
    public Picture? Avatar => Photograph ?? person.Avatar;
    public bool IsPlayer => false;
    public EnemyData EnemyData { get; } = fighter with { Name = person.Name, Body = person.Body };

    /// <summary>A portrait in the clothes of the first round; null until it is taken.</summary>
    public Picture? Photograph { get; set; }

    public BattleItemsSet? Worn { get; set; }

    /// <summary>Draws the clothes for the whole tourney.</summary>
    public void Dress(RandomSource random) =>
        Worn = new(null, EnemyData.Draw(EquipmentSlotType.Glasses, random), EnemyData.Draw(EquipmentSlotType.Uniform, random));
}
