using Farshot.Game.Core.Attributes;

namespace Farshot.Game.Items.Progression;

/// <summary>What an item brings. Its kind tells whether that can grow.</summary>
public abstract class UpgradableInfosAttribute : ValueAttribute<CardUpgradableInfo?>
{
    protected UpgradableInfosAttribute() { }

    protected UpgradableInfosAttribute(string mainCharacteristic, CardUpgradableInfo info) => (MainCharName, Value) = (mainCharacteristic, info);

    /// <summary>The characteristic that the item is known for.</summary>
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
