using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.UI.Popups;

namespace Farshot.Gallery;

/// <summary>The confirmation dialog for resetting an item to its first level.</summary>
internal sealed class RefundSheet : Component
{
    public static SceneObject Build() => new("Refund")
    {
        Components = { Placement.Fill(), new RefundSheet() },
        Children = { MenuSheet.Build(), RefundPopupView.Build() },
    };

    protected override void OnStart() => Object.Find("Refund popup")!.Require<RefundPopupView>().ShowPopup(0.8m, 2720, null);
}
