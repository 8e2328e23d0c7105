using Farshot.Game.Core.Attributes;

namespace Farshot.Game.Combat.Hits;

/// <summary>Record of one hit: damage, weapon, place and skills, as attributes.</summary>
public sealed class DamageData : Attributable
{
    public DamageData() { }

    public DamageData(float damage, bool isPlayers)
    {
        DamageAttribute amount = new();
        amount.SetValue(damage);
        this.AddAttribute<DynamicsTag>(amount);
        if (isPlayers) this.AddAttribute<DynamicsTag, PlayerBelongAttribute>();
    }
}
