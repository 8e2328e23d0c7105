using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Storage;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core;
using Farshot.Game.Core.Attributes;
using Farshot.Game.Core.Scheduling;
using Farshot.Game.Menu;
using Farshot.Game.Menu.Config;
using Farshot.Game.Menu.Lobby;
using Farshot.Game.Menu.Pages;
using Farshot.Game.Modes;
using Farshot.Game.Publisher;
using Farshot.Game.Shop;
using Farshot.Game.Shop.Providers;
using Farshot.Game.UI.Effects;
using Farshot.Game.UI.Kit;

namespace Farshot.Game.Features.Store;

/// <summary>
/// The store's offers in the lobby: a column of small stalls, each with its own providers. A click starts the video of a free
/// offer, and opens any other one as a large card.
/// </summary>
public sealed class OffersBehaviour : Component, ILobbyWidget
{
    private const float Width = 150;
    private const float Height = 176;
    private const float Eaves = 14; // height of the awning above the stall

    private static readonly Tone Paper = new(KitColors.PaperTop, KitColors.PaperBottom, KitColors.PaperEdge);

    [Inject] private readonly OfferProviders providers = null!;
    [Inject] private readonly Assortment assortment = null!;
    [Inject] private readonly OfferPurchaseFlow purchases = null!;
    [Inject] private readonly OfferPresenter presenter = null!;
    [Inject] private readonly SchedulerSystem scheduler = null!;
    [Inject] private readonly IGameplayManager games = null!;
    [Inject] private readonly IFtueLocks ftueLocks = null!;
    [Inject] private readonly RemoteConfigsManager configs = null!;
    [Inject] private readonly IMainMenuTabManager tabs = null!;
    [Inject] private readonly StoreTab store = null!;
    [Inject] private readonly Preferences preferences = null!;

    private readonly HashSet<string> news = []; // offers that are new in this visit
    private bool isStale;

    public static SceneObject Build() => new("Offers")
    {
        Components = { new Placement { Fit = Fit.Both }, new VerticalGroup { Spacing = LobbyWidget.Gap }, new OffersBehaviour() },
    };

    /// <summary>Each row shows the first available offer of its providers. Its number is the wins that unlock it.</summary>
    private (int Row, IReadOnlyList<MainMenuOfferProvider> Providers)[] Rows =>
    [
        (0, [providers.Rotating]),
        (1, configs.Get<MainScreenCleanupRemoteConfig>().NoAdsWidgetShow ? [providers.NoAds] : []),
        (2, [providers.Upgrade]),
        (3, [providers.Gems, providers.Money]),
    ];

    public void InitializeSelf()
    {
        foreach (var provider in Rows.SelectMany(static row => row.Providers)) provider.OnOfferChanged += HandleOfferChanged;
        Fill();
    }

    public void DisposeSelf()
    {
        foreach (var provider in Rows.SelectMany(static row => row.Providers)) provider.OnOfferChanged -= HandleOfferChanged;
    }

    protected override void OnUpdate()
    {
        if (isStale) Fill();
    }

    private void HandleOfferChanged(IOfferProvider _) => Object.Active = isStale = true; // an offer may be available again

    private void Fill()
    {
        Object.Clear();
        var cleanup = configs.Get<MainScreenCleanupRemoteConfig>();
        if (!ftueLocks.IsStoreLocked)
        {
            foreach (var (row, choices) in Rows)
                if (cleanup.IsRowUnlocked(row, games.GlobalGamesWon)
                    && choices.Select(static provider => provider.GetOfferData()).FirstOrDefault(static offer => offer is not null) is { } offer)
                    Object.Children.Add(Stall(offer, Object.Children.Count, IsNew(offer, row)));
        }
        Object.Active = Object.Children.Count > 0;
        isStale = false; // reset last, since reading the offers can raise the event
    }

    /// <summary>The daily offer counts as new for the whole visit in which it is first seen, the upgrade offer until the game ends.</summary>
    private bool IsNew(OfferData offer, int row)
    {
        if (row switch { 0 => "LastEpicOffer", 2 => "LastUpgradeOffer", _ => null } is not { } last) return false;
        if (preferences.Get(last, null) != offer.Id)
        {
            news.Add(offer.Id);
            if (row == 2) offer.AddAttribute<EffectsTag, NewEffectAttribute>();
            preferences.Set(last, offer.Id);
        }
        return news.Contains(offer.Id) || offer.ContainAttribute<EffectsTag, NewEffectAttribute>();
    }

    private async Task Take(OfferData offer, SceneObject stall)
    {
        if (offer.Kind is AdsOfferTypeAttribute)
        {
            await purchases.Sell(offer, new(Placements.MainMenu), stall);
            return;
        }
        var isStoreWanted = false;
        await scheduler.ScheduleUnique("LobbyOffer", ScheduleOrder.ImmediatePriority, async () => isStoreWanted = await presenter.ShowTapped(offer), offer.ShownIn)
            .WaitUntilCompleted();
        if (!isStoreWanted) return;
        await tabs.SwitchToTab(GameState.Store);
        (store.Screen as StoreScreen)?.ScrollTo(offer);
    }

    private SceneObject Stall(OfferData offer, int number, bool isNew)
    {
        var ware = assortment.Show(offer);
        var stall = Buttons.Empty(Paper, Width, Height).Hang(0.5f, 1, 0, -Eaves);
        stall.Name = "Offer";
        stall.Button.OnPointerClick += () => Take(offer, stall).Forget();
        var face = stall.Face;
        face.Children.Add(Shelves.PictureOf(ware, ware.Until is null ? Placement.At(0.5f, 0.5f, 0, -2, 100, 100) : Placement.At(0.5f, 0.5f, 0, -24, 80, 80)));
        if (ware.Until is { } end)
        {
            var clock = Parts.Label("Time", assortment.TimeLeft(end), new(28) { MinSize = 18 }, Placement.At(0.5f, 1, 0, -34, 122, 32));
            clock.Add(new OfferClock(end));
            face.Children.Add(clock);
        }
        var shine = FlashAnimation.Build(36);
        var sweep = shine.Require<FlashAnimation>();
        (sweep.StartDelay, sweep.LoopDelay, sweep.Spread) = (1 + 0.4f * number, 4, 0); // one after another
        face.Children.Add(shine);
        stall.Children.Add(Parts.Surface("Awning", new AwningSkin(34, IsRoof: true), Placement.At(0.5f, 1, 0, Eaves, Width + 18, 46)));
        var price = Counters.Pill(ware.Price.Icon, ware.Price.IsKey ? "" : ware.Price.Text, 44);
        if (ware.Price.IsKey) price.Translate(ware.Price.Text);
        price.Require<Placement>().Hang(0.5f, 0, 0, -18);
        stall.Children.Add(price);
        if (isNew)
        {
            var badge = Badges.OnCorner("", 44).Translate("Store.New");
            badge.Require<Placement>().Position = new(16, 14);
            stall.Children.Add(badge);
        }
        return new("Place") { Components = { Placement.Sized(LobbyWidget.Width, LobbyWidget.Height) }, Children = { stall } };
    }
}
