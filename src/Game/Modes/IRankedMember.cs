using Farshot.Game.Core.Attributes;

namespace Farshot.Game.Modes;

/// <summary>Somebody who takes part in a tourney or a survival: the player or an opponent.</summary>
public interface IRankedMember;

/// <summary>On a fighter, under the dynamics tag: for whom he fights.</summary>
public sealed class RankedMemeberAttribute : ValueAttribute<IRankedMember?>
{
    public void SetValue(IRankedMember? member)
    {
        if (!ReferenceEquals(member, Value)) Store(member);
    }

    public override void SetInstance(IAttribute? attribute)
    {
        if (attribute is RankedMemeberAttribute other) SetValue(other.Value);
    }
}
