using Farshot.Game.Core.Attributes;

namespace Farshot.Game.Items.Progression;

/// <summary>Makes an item one that can be upgraded.</summary>
public sealed class CardsUpgradableInfosAttribute : ValueAttribute<CardUpgradableInfo?>
{
    public CardsUpgradableInfosAttribute() { }

    public CardsUpgradableInfosAttribute(string mainCharacteristic, CardUpgradableInfo info, ItemSkill skill) =>
        (MainCharName, Value, SkillWithChance) = (mainCharacteristic, info, skill);

    /// <summary>The characteristic that the item is known for.</summary>
    public string MainCharName { get; private set; } = "";

    public CardUpgradableInfo? UpgradableInfo => Value;

    /// <summary>What the item may do besides, now and then.</summary>
    public ItemSkill SkillWithChance { get; private set; }

    public override void SetInstance(IAttribute? attribute)
    {
        if (attribute is not CardsUpgradableInfosAttribute other) return;
        (MainCharName, SkillWithChance) = (other.MainCharName, other.SkillWithChance);
        Store(other.Value);
    }

    public override IAttribute CopyInstance() => new CardsUpgradableInfosAttribute { MainCharName = MainCharName, Value = Value, SkillWithChance = SkillWithChance };
}
