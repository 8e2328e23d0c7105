using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.Combat.Previews;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core;
using Farshot.Game.Core.Texts;
using Farshot.Game.Items;
using Farshot.Game.Items.Inventory;
using Farshot.Game.Items.Progression;
using Farshot.Game.Items.Views;
using Farshot.Game.Match.Progress;
using Farshot.Game.Quests.Tutorials;
using Farshot.Game.UI;
using Farshot.Game.UI.Effects;
using Farshot.Game.UI.Kit;

namespace Farshot.Game.Features.Armory;

/// <summary>The equipment page of the menu: the player's fighter, the worn items, and a list of all others.</summary>
public sealed class ArmoryPage : Component
{
    private const string Outgrown = "Armory.Outgrown";

    [Inject] private readonly InventoryManager inventory = null!;
    [Inject] private readonly StatService stats = null!;
    [Inject] private readonly GameplayManager games = null!;
    [Inject] private readonly ItemCardDataProvider cards = null!;
    [Inject] private readonly ItemLevelRefundService refunds = null!;
    [Inject] private readonly TutorialManager tutorials = null!;
    [Inject] private readonly RemoteConfigsManager configs = null!;
    [Inject] private readonly Canvas canvas = null!;
    [Inject] private readonly TinyMessagePopup tinyMessages = null!;
    [Inject] private readonly Localization texts = null!;

    private bool isStale;
    private EquipmentSlotType? outgrown; // its card is marked for the lesson about refunds
    private bool isSeen; // pages are created before they are opened

    public required InputField PlayerName { get; set; }
    public required SimpleTextAnim TotalPower { get; set; }
    public required PlayerInteractableRotator Fighter { get; set; }

    /// <summary>A card for each equipment slot; hidden while the slot is empty.</summary>
    public required IReadOnlyDictionary<EquipmentSlotType, GearCard> Worn { get; set; }

    /// <summary>The columns of these slots on both sides of the fighter; the total power is in the second one.</summary>
    public required IReadOnlyList<VerticalGroup> WornColumns { get; set; }

    /// <summary>The owned items that are not worn.</summary>
    public required GearGrid Shelf { get; set; }

    public required ScrollView List { get; set; }

    /// <summary>The window of the selected item.</summary>
    public required ChosenCard ChosenCard { get; set; }

    protected override void OnCreate()
    {
        foreach (var card in Worn.Values)
        {
            card.Object.Require<Button>().OnPointerClick += () => ChosenCard.Open(card.Look!.ItemId);
            card.Object.Parent!.Require<Button>().OnPointerClick += () =>
            {
                if (!card.Object.Active) tinyMessages.ShowMessage(texts.GetTranslation("Armory.Empty"));
            };
        }
        Shelf.Chosen += ChosenCard.Open;
        PlayerName.Submitted += Rename;
        if (configs.Get<InventoryCompactLayoutRemoteConfig>() is { IsEnabled: true } compact) InventoryCompactLayout.Apply(this, compact, canvas.Size.Y);
    }

    protected override void OnEnable()
    {
        inventory.OnUpdated += Expire;
        inventory.OnItemEquipped += Greet;
        PlayerName.Text = games.PlayerName;
        Show(isNew: true);
        List.Progress = new(0, 1);
    }

    protected override void OnDisable()
    {
        inventory.OnUpdated -= Expire;
        inventory.OnItemEquipped -= Greet;
        ChosenCard.Object.Active = false;
        if (isSeen) cards.ForgetNews();
        isSeen = false;
    }

    protected override void OnUpdate()
    {
        isSeen = true;
        if (isStale) Show(isNew: false);
    }

    /// <summary>Marks the page for a refresh, so that several changes in one action cause a single update.</summary>
    private void Expire() => isStale = true;

    private void Greet(string item)
    {
        Fighter.RaiseHand();
        if (inventory.GetItem(item)!.SlotType == outgrown) tutorials.CompleteSequence("LevelRefund"); // it would call the new item outgrown
    }

    private void Show(bool isNew)
    {
        isStale = false;
        foreach (var (kind, card) in Worn)
        {
            var item = inventory.GetEquippedItemByType(kind);
            card.Object.Active = item is not null;
            if (item is null) continue;
            card.Show(item.Id).Forget();
            if (outgrown is not null || !IsOutgrown(item)) continue;
            outgrown = kind; // a lesson points to one object only
            card.Object.Add(new Landmark { Name = Outgrown });
        }
        var power = inventory.GetItems().Where(static item => item.IsEquipped)
            .Sum(item => stats.GetValueFromEquipment(item, Constants.Characteristics.CombatPower));
        TotalPower.SetValue(power, animate: !isNew, static number => $"{number}");
        Shelf.Show([.. inventory.GetItemsSorted().Where(static item => !item.IsEquipped).Select(static item => item.Id)], keepsOrder: !isNew);
    }

    /// <summary>Whether the player owns an item of the same kind that the refund of this one's levels would make stronger than it.</summary>
    private bool IsOutgrown(IEquipmentReadonly worn)
    {
        if (!refunds.IsEnabled || !refunds.IsUnlockedFor(worn)) return false;
        var refund = refunds.PreviewRefund(worn.Id);
        var power = stats.GetValueFromEquipment(worn, Constants.Characteristics.CombatPower);
        return inventory.GetItems().Any(item => item.SlotType == worn.SlotType && !item.IsEquipped
            && stats.GetValueAtStarLevel(item.Item, Constants.Characteristics.CombatPower, LevelAfterSpending(refund, item), item.Stars) > power);
    }

    private static int LevelAfterSpending(int money, IEquipmentReadonly item)
    {
        var level = item.Level;
        if (item.Item.CardUpgradableInfo is not { } info) return level;
        while (level < info.GetEffectiveMaxLevel(item.Stars) && (money -= info.GetMoneyUpgradePrice(level, item.Item.Rarity)) >= 0) level++;
        return level;
    }

    private void Rename(string written)
    {
        var name = written.Trim();
        if (name.Length > 0 && name != games.PlayerName) games.SetPlayerName(name);
        PlayerName.Text = games.PlayerName;
    }
}
