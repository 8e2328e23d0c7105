namespace Farshot.Game.Items.Progression;

/// <summary>Marks an item as upgradable.</summary>
public sealed class CardsUpgradableInfosAttribute : UpgradableInfosAttribute
{
    public CardsUpgradableInfosAttribute() { }

    public CardsUpgradableInfosAttribute(string mainCharacteristic, CardUpgradableInfo info, ItemSkill skill) : base(mainCharacteristic, info) =>
        SkillWithChance = skill;

    /// <summary>Random side effect of the item.</summary>
    public ItemSkill SkillWithChance { get; private set; }

    protected override void TakeOver(UpgradableInfosAttribute other)
    {
        base.TakeOver(other);
        SkillWithChance = ((CardsUpgradableInfosAttribute)other).SkillWithChance;
    }
}
