using Farshot.Game.Core.Attributes;

namespace Farshot.Game.Items.Progression;

/// <summary>Characteristics of an item. The derived type determines whether they can be upgraded.</summary>
public abstract class UpgradableInfosAttribute : ValueAttribute<CardUpgradableInfo?>
{
    protected UpgradableInfosAttribute() { }

    protected UpgradableInfosAttribute(string mainCharacteristic, CardUpgradableInfo info) => (MainCharName, Value) = (mainCharacteristic, info);

    /// <summary>The item's most important characteristic.</summary>
    public string MainCharName { get; private set; } = "";

    public CardUpgradableInfo? UpgradableInfo => Value;

    public override void SetInstance(IAttribute? attribute)
    {
        if (attribute?.GetType() != GetType()) return;
        TakeOver((UpgradableInfosAttribute)attribute);
        RaiseChanged();
    }

    public override IAttribute CopyInstance()
    {
        var copy = (UpgradableInfosAttribute)base.CopyInstance();
        copy.TakeOver(this);
        return copy;
    }

    protected virtual void TakeOver(UpgradableInfosAttribute other) => (MainCharName, Value) = (other.MainCharName, other.Value);
}
