using Farshot.Engine;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core;
using Farshot.Game.Core.Texts;
using Farshot.Game.Feedback.Audio;
using Farshot.Game.Feedback.Haptics;
using Farshot.Game.Items;
using Farshot.Game.Items.Inventory;
using Farshot.Game.Items.Progression;
using Farshot.Game.Items.Views;
using Farshot.Game.Menu;
using Farshot.Game.Menu.GetMore;
using Farshot.Game.UI;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Icons;
using Farshot.Game.UI.Popups;
using Farshot.Game.UI.Screens;

namespace Farshot.Game.Features.Armory;

/// <summary>Controller of the item window: upgrades levels and stars, equips the item, or refunds its levels.</summary>
public sealed class ChosenCard : Component
{
    private const string LevelKey = "Inventory.Lvl";

    [Inject] private readonly InventoryManager inventory = null!;
    [Inject] private readonly RankUpService stars = null!;
    [Inject] private readonly ItemLevelRefundService refunds = null!;
    [Inject] private readonly ItemCardDataProvider cards = null!;
    [Inject] private readonly GearForecast forecast = null!;
    [Inject] private readonly Shortage shortage = null!;
    [Inject] private readonly RemoteConfigsManager configs = null!;
    [Inject] private readonly TinyMessagePopup messages = null!;
    [Inject] private readonly Localization texts = null!;
    [Inject] private readonly SoundManager sounds = null!;
    [Inject] private readonly VibrationManager vibrations = null!;

    private string id = "";
    private bool isStarPage;
    private bool isStale;

    public required ChosenCardWindow Window { get; set; }
    public required RefundPopupView RefundPopup { get; set; }

    public void Open(string itemId)
    {
        (id, isStarPage) = (itemId, false);
        Object.Active = true;
        Refresh().Forget();
    }

    public void Close() => Entrance.Leave(Object, () => Object.Active = false);

    protected override void OnCreate()
    {
        Window.LevelTab.Object.Require<Button>().OnPointerClick += () => TurnTo(isStars: false);
        Window.StarTab.Object.Require<Button>().OnPointerClick += () => TurnTo(isStars: true);
        Window.UpgradeButton.OnPointerClick += () => With(isStarPage ? BuyStar : BuyLevel);
        Window.EquipButton.OnPointerClick += () => With(Equip);
        Window.RefundButton.OnPointerClick += () => With(AskForRefund);
        Window.CloseButton.OnPointerClick += Close;
    }

    protected override void OnEnable()
    {
        inventory.OnUpdated += Expire;
        texts.LanguageChanged += Expire;
    }

    protected override void OnDisable()
    {
        inventory.OnUpdated -= Expire;
        texts.LanguageChanged -= Expire;
        RefundPopup.Object.Active = false;
    }

    protected override void OnUpdate()
    {
        if (isStale) Refresh().Forget();
    }

    private void Expire() => isStale = true;

    private void TurnTo(bool isStars)
    {
        isStarPage = isStars;
        Refresh().Forget();
    }

    private async Task Refresh()
    {
        isStale = false;
        var look = await cards.GetGear(id);
        if (look.ItemId != id || inventory.GetItem(id) is not { } item) return; // another card was opened meanwhile
        Window.RefundButton.Object.Active = refunds.IsEnabled;
        var isCapped = configs.Get<GlobalItemConfig>().IsLevelCapByStarsEnabled; // levels and stars then have to be bought in turn
        if (isCapped) isStarPage = item.IsAtStarLevelCap || item is { IsOnMaxLevel: true, IsMaxStars: true };
        var level = !isCapped ? texts.Format(LevelKey, item.Level)
            : isStarPage ? texts.Format(Constants.Localization.RANK_PROGRESS_FORMAT, item.Stars, item.Item.MaxStars)
            : texts.Format(Constants.Localization.LEVEL_PROGRESS_FORMAT, item.Level, item.EffectiveMaxLevel);
        Window.Show(item.Item, look, level, item.IsEquipped, canLevel: inventory.CheckUpgradeAvailability(item) is UpgradeAvailability.Possible,
            canStar: stars.ShouldShowRankUpNotification(item));
        Window.ShowGrowth(isStarPage ? forecast.OfNextStar(item) : forecast.OfNextLevel(item), isStarPage, hasChoice: !isCapped);
    }

    private void With(Action<IEquipmentReadonly> act)
    {
        if (inventory.GetItem(id) is { } item) act(item);
    }

    private void BuyLevel(IEquipmentReadonly item)
    {
        if (inventory.TryUpgrade(id, force: false)) Celebrate(isUpgrade: true);
        else if (!item.IsOnMaxLevel) shortage.Tell(CurrencyType.Money, leadsToStore: false);
    }

    private void BuyStar(IEquipmentReadonly item)
    {
        switch (stars.GetRankUpStatus(item))
        {
            case RankUpStatus.NotEnoughCards:
                shortage.Tell(texts.GetTranslation(Constants.Localization.TINY_MESSAGE_CARDS), CurrencyIcons.Card);
                break;
            case RankUpStatus.NotEnoughGems:
                shortage.Tell(CurrencyType.Gems, leadsToStore: false);
                break;
            case RankUpStatus.Ready:
                if (stars.TryRankUp(id)) Celebrate(isUpgrade: true);
                break;
        }
    }

    private void Equip(IEquipmentReadonly item)
    {
        if (item.IsEquipped)
        {
            messages.ShowMessage(texts.GetTranslation(Constants.Localization.TINY_MESSAGE_ITEM_EQUIPPED));
            return;
        }
        if (inventory.GetEquippedItemByType(item.SlotType) is { } worn) inventory.UnEquipItem(worn.Id);
        inventory.EquipItem(id);
        Close();
    }

    private void AskForRefund(IEquipmentReadonly item)
    {
        if (refunds.IsUnlockedFor(item)) RefundPopup.ShowPopup(refunds.RefundPercentage, refunds.PreviewRefund(id), Refund);
        else shortage.Tell(texts.Format(Constants.Localization.TINY_MESSAGE_LEVEL_UP_REFUND_LOCKED, refunds.LevelThreshold));
    }

    private void Refund()
    {
        if (refunds.TryRefund(id)) Celebrate(isUpgrade: false);
    }

    private void Celebrate(bool isUpgrade)
    {
        sounds.Play("upgrade");
        vibrations.PlayMedium();
        Window.Celebrate(isUpgrade);
    }
}
