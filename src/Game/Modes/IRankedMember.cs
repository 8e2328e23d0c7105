using Farshot.Engine.Canvas;
using Farshot.Game.Combat.Opponent;
using Farshot.Game.Core.Attributes;
using Farshot.Game.Items;

namespace Farshot.Game.Modes;

/// <summary>A participant of a tourney or a survival: the player or an opponent.</summary>
public interface IRankedMember
{
    string Nickname { get; }
    Picture? Avatar { get; }
    bool IsPlayer { get; }

    /// <summary>The opponent's name and equipment; null for the player.</summary>
    EnemyData? EnemyData { get; }

    /// <summary>The opponent's equipment of the last round; null before the first.</summary>
    BattleItemsSet? Worn { get; set; }
}

/// <summary>On a fighter, under the dynamics tag: the participant whom it represents.</summary>
public sealed class RankedMemberAttribute : ValueAttribute<IRankedMember?>
{
    public RankedMemberAttribute() { }

    public RankedMemberAttribute(IRankedMember member) => Value = member;

    public void SetValue(IRankedMember? member)
    {
        if (!ReferenceEquals(member, Value)) Store(member);
    }

    public override void SetInstance(IAttribute? attribute)
    {
        if (attribute is RankedMemberAttribute other) SetValue(other.Value);
    }
}
