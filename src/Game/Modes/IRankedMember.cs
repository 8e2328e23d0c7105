using Farshot.Engine.Canvas;
using Farshot.Game.Combat.Opponent;
using Farshot.Game.Core.Attributes;
using Farshot.Game.Items;

namespace Farshot.Game.Modes;

/// <summary>Somebody who takes part in a tourney or a survival: the player or an opponent.</summary>
public interface IRankedMember
{
    string Nickname => "";
    Picture? Avatar => null;
    bool IsPlayer => false;

    /// <summary>The points that a rival has in the ranking of the tourney; null where there is none.</summary>
    int? Score => null;

    /// <summary>Who he is in a duel, and with what he may come. Null for the player, who brings his own.</summary>
    EnemyData? EnemyData => null;

    /// <summary>What he came with the last time; null before.</summary>
    BattleItemsSet? Worn { get => null; set { } }
}

/// <summary>On a fighter, under the dynamics tag: for whom he fights.</summary>
public sealed class RankedMemeberAttribute : ValueAttribute<IRankedMember?>
{
    public RankedMemeberAttribute() { }

    public RankedMemeberAttribute(IRankedMember member) => Value = member;

    public void SetValue(IRankedMember? member)
    {
        if (!ReferenceEquals(member, Value)) Store(member);
    }

    public override void SetInstance(IAttribute? attribute)
    {
        if (attribute is RankedMemeberAttribute other) SetValue(other.Value);
    }
}
