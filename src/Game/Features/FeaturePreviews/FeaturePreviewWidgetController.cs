using Farshot.Engine;
using Farshot.Game.Core.Scheduling;
using Farshot.Game.Menu.Lobby;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Icons;
using Farshot.Game.UI.Screens;

namespace Farshot.Game.Features.FeaturePreviews;

/// <summary>Lobby button that opens the list of upcoming features. Hidden when all are unlocked and their gifts claimed.</summary>
public sealed class FeaturePreviewWidgetController : Component, ILobbyWidget
{
    [Inject] private readonly FeaturePreviewSystem previews = null!;
    [Inject] private readonly SchedulerSystem scheduler = null!;
    [Inject] private readonly UIService ui = null!;

    public required SceneObject Badge { get; set; }

    public static SceneObject Build()
    {
        var button = Buttons.Place(PlaceIcons.Gift, "", Tone.Violet);
        button.Translate("FeaturePreview.Button");
        var badge = Badges.OnCorner("!");
        button.Children.Add(badge);
        button.Add(new FeaturePreviewWidgetController { Badge = badge });
        return button;
    }

    public void InitializeSelf()
    {
        previews.OnStateChanged += Show;
        previews.Evaluate();
    }

    public void DisposeSelf() => previews.OnStateChanged -= Show;

    protected override void OnCreate() =>
        Object.Require<Button>().OnPointerClick += () =>
            scheduler.ScheduleUnique("FeaturePreview_Popup", ScheduleOrder.ImmediatePriority, Open, GameState.Popup);

    private void Show()
    {
        Object.Active = previews.HasUnclaimedEntries;
        Badge.Active = previews.HasReadyToClaim;
    }

    private Task Open()
    {
        if (!previews.HasUnclaimedEntries) return Task.CompletedTask;
        var popup = ui.CreateScreen<FeaturePreviewPopupViewController>(nameof(FeaturePreviewPopupViewController));
        ui.ShowScreen(popup, UILayer.MiddlePopup);
        return popup.WaitWhileActive;
    }
}
