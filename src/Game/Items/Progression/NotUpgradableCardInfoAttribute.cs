namespace Farshot.Game.Items.Progression;

/// <summary>Lets an item show characteristics that stay as they are.</summary>
public sealed class NotUpgradableCardInfoAttribute : UpgradableInfosAttribute
{
    public NotUpgradableCardInfoAttribute() { }

    public NotUpgradableCardInfoAttribute(string mainCharacteristic, CardUpgradableInfo info) : base(mainCharacteristic, info) { }
}
