using Farshot.Game.Config.Remote;

namespace Farshot.Game.Features.Armory;

/// <summary>Served settings of the armory's compact layout, with distances in canvas units.</summary>
[PartOf("FtueLobbyRemoteConfig", "Inventory")]
public sealed class InventoryCompactLayoutRemoteConfig : BaseRemoteConfig
{
    /// <summary>Between the worn items of a column.</summary>
    public float SlotSpacing { get; set; } = 16;

    /// <summary>Between the lowest worn item and the list.</summary>
    public float PanelGap { get; set; } = 10;

    /// <summary>From the edge of the list to its first cards; the heading lies in between.</summary>
    public float ListTopInset { get; set; } = 110;

    /// <summary>Of the picture that is shown while all owned items are worn.</summary>
    public float EmptyImageScale { get; set; } = 1.2f;
    public float EmptyImageAlpha { get; set; } = 1;
}
