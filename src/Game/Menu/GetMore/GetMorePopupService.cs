using Farshot.Engine;
using Farshot.Game.Core;
using Farshot.Game.Core.Scheduling;
using Farshot.Game.Core.Texts;
using Farshot.Game.Items.Views;
using Farshot.Game.UI.Kit.Icons;
using Farshot.Game.UI.Screens;

namespace Farshot.Game.Menu.GetMore;

/// <summary>Finds the available sources of a missing currency, shows them in a popup, and navigates to the selected one.</summary>
public sealed class GetMorePopupService(
    UIService uiService, Localization texts, IReadOnlyList<GetMoreSource> sources, Lazy<IMainMenuTabManager> pages, SchedulerSystem scheduler)
{
    // In display order.
    private static readonly FeatureId[] MoneySources = [FeatureId.PlayMatch, FeatureId.Headshot, FeatureId.ShopMoney];
    private static readonly FeatureId[] GemsSources = [FeatureId.DailyTasks, FeatureId.ShopGems];
    private static readonly FeatureId[] CommonSources = [FeatureId.RudiroTournament, FeatureId.DamageDealer, FeatureId.BullseyeBlitz, FeatureId.WorldClash];

    private bool isShowing;

    /// <summary>Completes when the popup is closed; at once when one is already open.</summary>
    public async Task ShowAsync(CurrencyType currency)
    {
        if (isShowing) return;
        isShowing = true;
        using var _ = scheduler.DelayPopups(); // they would open behind this one
        try
        {
            var popup = uiService.CreateScreen<GetMorePopupController>(GetMorePopupController.AssetName);
            var isGems = currency is CurrencyType.Gems;
            FeatureId[] kinds = [.. isGems ? GemsSources : MoneySources, .. CommonSources];
            popup.Initialize(
                texts.GetTranslation(isGems ? Constants.Localization.GET_MORE_HEADER_GEMS : Constants.Localization.GET_MORE_HEADER_MONEY),
                [.. kinds.SelectMany(kind => sources.Where(source => source.Kind == kind && source.IsOpen())).Select(source => CreateRow(source, popup))]);
            uiService.ShowScreen(popup, UILayer.Overlay);
            await popup.WaitWhileActive;
        }
        finally { isShowing = false; }
    }

    private GetMoreRowModel CreateRow(GetMoreSource source, GetMorePopupController popup)
    {
        var name = source.Kind switch
        {
            FeatureId.ShopMoney or FeatureId.ShopGems => "Shop",
            FeatureId.RudiroTournament => "Rudiro",
            _ => $"{source.Kind}",
        };
        return new(
            IconTable.FindFeature($"{source.Kind}") ?? FeatureIcons.PlayMatch,
            texts.GetTranslation($"GetMore.{name}Name"),
            texts.GetTranslation($"GetMore.{name}Desc"),
            () => Go(source, popup).Forget());
    }

    private async Task Go(GetMoreSource source, GetMorePopupController popup)
    {
        using var _ = scheduler.DelayPopups(); // they would cover the chosen page
        uiService.DestroyScreen(popup);
        await Wait.NextFrame();
        if (source.IsInLobby) await pages.Value.SwitchToTab(GameState.MainMenu);
        await source.NavigateAsync();
    }
}
