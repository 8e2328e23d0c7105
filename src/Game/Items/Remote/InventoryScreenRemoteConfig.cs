namespace Farshot.Game.Items.Remote;

/// <summary>Served settings of the armory's page.</summary>
public sealed record InventoryScreenRemoteConfig
{
    /// <summary>Whether the fighter also reacts to a tap outside the main menu.</summary>
    public bool IsCharacterAnimationOnTapEnabled { get; init; }

    /// <summary>Whether an item is marked when only gems are missing for its next star.</summary>
    public bool ShowNotificationWhenNotEnoughGems { get; init; }
}
