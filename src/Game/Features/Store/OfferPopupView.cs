using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.UI.Kit;

namespace Farshot.Game.Features.Store;

/// <summary>View of an offer's large card.</summary>
public sealed class OfferPopupView : Component
{
    public required SceneObject Window { get; set; }

    /// <summary>The contents before their landscape.</summary>
    public required SceneObject Stage { get; set; }
    public required Button YesButton { get; set; }
    public required Button NoButton { get; set; }

    /// <summary>Null where only <see cref="NoButton"/> closes the card.</summary>
    public Button? CloseButton { get; set; }
}
