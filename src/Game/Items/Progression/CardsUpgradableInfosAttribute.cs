namespace Farshot.Game.Items.Progression;

/// <summary>Makes an item one that can be upgraded.</summary>
public sealed class CardsUpgradableInfosAttribute : UpgradableInfosAttribute
{
    public CardsUpgradableInfosAttribute() { }

    public CardsUpgradableInfosAttribute(string mainCharacteristic, CardUpgradableInfo info, ItemSkill skill) : base(mainCharacteristic, info) =>
        SkillWithChance = skill;

    /// <summary>What the item may do besides, now and then.</summary>
    public ItemSkill SkillWithChance { get; private set; }

    protected override void TakeOver(UpgradableInfosAttribute other)
    {
        base.TakeOver(other);
        SkillWithChance = ((CardsUpgradableInfosAttribute)other).SkillWithChance;
    }
}
