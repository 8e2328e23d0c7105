using Farshot.Game.Config.Remote;

namespace Farshot.Game.Features.Armory;

/// <summary>Served settings of the armory's compact layout, with distances in canvas units.</summary>
[PartOf("FtueLobbyRemoteConfig", "Inventory")]
public sealed record InventoryCompactLayoutRemoteConfig : BaseRemoteConfig
{
    /// <summary>Between the worn items of a column.</summary>
    public float SlotSpacing { get; init; } = 16;

    /// <summary>Between the lowest worn item and the list.</summary>
    public float PanelGap { get; init; } = 10;

    /// <summary>From the edge of the list to its first cards; the heading lies in between.</summary>
    public float ListTopInset { get; init; } = 110;

    /// <summary>Of the picture that is shown while all owned items are worn.</summary>
    public float EmptyImageScale { get; init; } = 1.2f;
    public float EmptyImageAlpha { get; init; } = 1;
}
