using Farshot.Engine;
using Farshot.Game.Combat.Equipment;
using Farshot.Game.Core;
using Farshot.Game.Core.Texts;
using Farshot.Game.Features.ActionTournament.Config;
using Farshot.Game.Feedback.Audio;
using Farshot.Game.Items;
using Farshot.Game.Items.Inventory;
using Farshot.Game.Items.Views;
using Farshot.Game.Modes;
using Farshot.Game.UI;
using Farshot.Game.UI.Screens;

namespace Farshot.Game.Features.ActionTournament.Screens;

/// <summary>Controller of the costume store: sells the parts for shards, and exchanges new points for shards whenever it opens.</summary>
public sealed class ActionTournamentStoreViewController(
    ActionTournamentViewControllerDependencies dependencies,
    ActionTournamentStoreModel store,
    ActionTournamentConfigsProvider configs,
    ActionTournamentScoringModel scoring,
    ActionsTournamentEventBus bus,
    InventoryManager inventory,
    ItemCardDataProvider items,
    Lazy<ICharacterPreviewService> preview,
    TinyMessagePopup messages,
    SoundManager sounds,
    Localization texts)
    : ActionTournamentViewControllerBase<ActionTournamentStoreView>(dependencies)
{
    private EquipmentSlotType weapon = EquipmentSlotType.Axe;
    private int shardsToCome; // the bar's animation has not added them yet

    public override ActionTournamentViewType ViewType => ActionTournamentViewType.Store;
    public override UILayer UILayer => UILayer.FrontPopup;

    /// <summary>Whether the player has left the store for the leaderboard, not for the lobby.</summary>
    public bool ExitToLeaderboardPressed { get; private set; }

    /// <summary>Whether the tournament is over and a participant's costume is not complete.</summary>
    public bool NeedToOpenEndShop => store.IsFinalOffer && scoring.CurrentPlayerScore > 0 && !store.AreAllItemsMaxedOut;

    protected override async Task ConfigureView(ActionTournamentStoreView view)
    {
        var costume = store.Costume ?? throw new InvalidOperationException("This tournament has no store.");
        ExitToLeaderboardPressed = false;
        view.Title.Key = costume.NameKey;
        if (store.IsFinalOffer) view.ShowFinalOffer();
        foreach (var card in view.Cards) card.Button.OnPointerClick += () => bus.Press(() => Use(view, card).Forget());
        view.PreviewButton.OnPointerClick += () => bus.Press(() => preview.Value.ShowCostume(costume.NameKey, costume.Look).Forget());
        view.TableButton.OnPointerClick += () =>
        {
            ExitToLeaderboardPressed = true;
            Close();
        };
        Exchange(view);
        await Task.WhenAll(Refresh(view), ShowFigure(view));
    }

    protected override void OnViewShown(ActionTournamentStoreView view)
    {
        HideCoveredLobby(view).Forget();
        view.Exchange.Play();
    }

    /// <summary>Keeps the lobby hidden when the leaderboard covers it.</summary>
    protected override void BeforeClose()
    {
        SetLobbyVisible(!ExitToLeaderboardPressed);
        store.MarkShown();
    }

    /// <summary>Exchanges points for shards at once; the animation adds them one after the other.</summary>
    private void Exchange(ActionTournamentStoreView view)
    {
        var exchange = configs.ActionTournamentStoreConfig.PointsExchange;
        view.Exchange.Object.Active = exchange.PointsAmount > 0;
        var (had, score) = (store.CurrentShardsAmount, scoring.CurrentPlayerScore);
        var before = store.GiveShards(score);
        shardsToCome = store.CurrentShardsAmount - had;
        if (exchange.PointsAmount > 0) view.Exchange.Prepare(before, score, exchange.PointsAmount, exchange.CurrencyAmount);
        view.Exchange.OnFull += () =>
        {
            shardsToCome = Math.Max(0, shardsToCome - exchange.CurrencyAmount);
            ShowShards(view);
        };
    }

    private async Task Use(ActionTournamentStoreView view, ActionTournamentStoreCard card)
    {
        var use = store.UseShards(card.Slot);
        if (use is ShardsUse.Refused)
        {
            sounds.Play("refused");
            messages.ShowMessage(texts.GetTranslation("TINY_MESSAGE_AT_POINTS"), 2);
            return;
        }
        shardsToCome = Math.Min(shardsToCome, store.CurrentShardsAmount); // shards already spent are not animated
        using var untouched = use is ShardsUse.Allocated ? null : bus.Block(); // prevents a second tap, which would buy the next card
        await Refresh(view);
        if (use is ShardsUse.Allocated || view.IsDestroyed) return;
        sounds.Play("purchase");
        if (use is ShardsUse.Unlocked)
        {
            if (EquipmentProvider.WeaponSlotTypes.Contains(card.Slot)) weapon = card.Slot;
            card.Celebrate();
        }
        await view.PlayCardAnimation(card, () => ShowFigure(view).Forget());
    }

    private async Task Refresh(ActionTournamentStoreView view)
    {
        ShowShards(view);
        foreach (var card in view.Cards)
        {
            var item = store.GetCardConfig(card.Slot);
            var gear = await items.GetGear(item.ItemName);
            if (view.IsDestroyed) return;
            // the part may have become cheaper than what was spent on it
            var (given, price) = (Math.Min(item.ShardsAllocated, item.UnlockPrice), Math.Max(0, store.GetCost(item)));
            ActionTournamentStoreCard.State state = new(
                item.Unlocked || item.IsOnMaxStars, given, item.UnlockPrice, price, gear.Level, gear.Power, item.IsOnMaxStars);
            card.Show(ItemPicture.PathOf(item.ItemName), state, store.CurrentShardsAmount);
        }
    }

    private void ShowShards(ActionTournamentStoreView view) => view.Shards.Follow(store.CurrentShardsAmount - shardsToCome);

    private Task ShowFigure(ActionTournamentStoreView view)
    {
        var worn = store.Dress(weapon);
        string[] missing = [.. new[] { worn.Weapon!.ItemId, worn.Glasses!.ItemId, worn.Uniform!.ItemId }.Where(item => !inventory.HasItem(item))];
        return view.Figure.Show("robin", $"{weapon}".ToLowerInvariant() + "_aim", worn, missing: missing);
    }
}
