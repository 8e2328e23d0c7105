namespace Farshot.Game.Items.Progression;

/// <summary>Marks an item with characteristics that cannot be upgraded.</summary>
public sealed class NotUpgradableCardInfoAttribute : UpgradableInfosAttribute
{
    public NotUpgradableCardInfoAttribute() { }

    public NotUpgradableCardInfoAttribute(string mainCharacteristic, CardUpgradableInfo info) : base(mainCharacteristic, info) { }
}
