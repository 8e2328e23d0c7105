using Farshot.Engine;
using Farshot.Game.Core;
using Farshot.Game.Core.Events;
using Farshot.Game.Core.Scheduling;
using Farshot.Game.Items.Views;
using Farshot.Game.Menu;
using Farshot.Game.Menu.GetMore;
using Farshot.Game.Publisher;
using Farshot.Game.UI.Screens;
using Newtonsoft.Json;

namespace Farshot.Game.Features.DailyTasks;

/// <summary>Navigation to the place where a task is done.</summary>
public interface IBehaviour
{
    Task Execute();
}

/// <summary>Navigation that can close the screen which the player leaves.</summary>
public abstract class HideScreenBehaviour : IBehaviour
{
    [Inject] private readonly UiManager screens = null!;

    [JsonProperty("_isHideScreen")] public bool IsHideScreen { get; init; }

    /// <summary>Qualified name of the screen's class.</summary>
    [JsonProperty("_hideScreenType")] public string? HideScreenType { get; init; }

    public abstract Task Execute();

    protected void HideScreen()
    {
        if (IsHideScreen && typeof(HideScreenBehaviour).Assembly.GetType($"{HideScreenType?.Split(',')[0]}") is { } type) screens.HideAllUiElements(type);
    }
}

/// <summary>Opens the lobby, where duels on the ladder begin.</summary>
public sealed class OpenTournamentPageBehaviour : HideScreenBehaviour
{
    [Inject] private readonly IMainMenuTabManager pages = null!;

    /// <summary>Saved, but without effect: the lobby shows the arena that the player has chosen.</summary>
    [JsonProperty("_exactTournament")] public bool ExactTournament { get; init; }
    [JsonProperty("_tournamentId")] public string? TournamentId { get; init; }

    public override Task Execute()
    {
        HideScreen();
        return pages.SwitchToTab(GameState.MainMenu);
    }
}

/// <summary>Opens a page of the menu.</summary>
public sealed class OpenUIScreenBehaviour : HideScreenBehaviour
{
    [Inject] private readonly IMainMenuTabManager pages = null!;

    /// <summary>The page, see <see cref="GameStateHelper.FindPage"/>. An unknown one opens nothing.</summary>
    [JsonProperty("_screenId")] public string ScreenId { get; init; } = "";

    public override Task Execute()
    {
        HideScreen();
        return GameStateHelper.FindPage(ScreenId) is { } page ? pages.SwitchToTab(page) : Task.CompletedTask;
    }
}

/// <summary>Opens the page of the Ring Cup.</summary>
public sealed class OpenRudiroRankedScreenBehaviour : HideScreenBehaviour
{
    [Inject] private readonly IReadOnlyList<GetMoreSource> places = null!;
    [Inject] private readonly UIService ui = null!;

    /// <summary>Does not queue the page: queued pages wait for the lobby, and the player is on the page of the tasks.</summary>
    public override async Task Execute()
    {
        HideScreen();
        using var _ = ui.Block();
        await places.First(static place => place.Kind is FeatureId.RudiroTournament).NavigateAsync();
    }
}

/// <summary>Opens the store at the free gift.</summary>
public sealed class OpenStoreScreenOnGiftBehaviour : HideScreenBehaviour
{
    [Inject] private readonly MainMenuTabManager pages = null!;

    public override Task Execute() => pages.ProceedToStore(new(CurrencyType.Money));
}

/// <summary>Shows a rewarded video directly.</summary>
public sealed class WatchRewardedVideoBehaviour : IBehaviour
{
    [Inject] private readonly IAdvertisementsManager videos = null!;
    [Inject] private readonly EventsManager events = null!;

    public async Task Execute()
    {
        if (await videos.ShowRewarded(Constants.AdPlacements.TaskShowVideo)) events.Fire(new RewardedTaskVideoWatchedEvent());
    }
}
