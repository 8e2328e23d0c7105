namespace Farshot.Game.Items.Remote;

public sealed class InventoryScreenRemoteConfig
{
    /// <summary>The fighter answers to a tap outside the main menu, too.</summary>
    public bool IsCharacterAnimationOnTapEnabled { get; set; }

    /// <summary>A star for which only gems are missing is worth a mark.</summary>
    public bool ShowNotificationWhenNotEnoughGems { get; set; }
}
