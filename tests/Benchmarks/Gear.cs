using Farshot.Engine;
using Farshot.Game.Core;
using Farshot.Game.Features.QuickUpgrade;
using Farshot.Game.Items;
using Farshot.Game.Items.Inventory;
using Farshot.Game.Items.Progression;

namespace Farshot.Benchmarks;

/// <summary>Simulated equipment choices: wears the best items available and spends the money on upgrades.</summary>
internal sealed class Gear(Scope services)
{
    public static readonly IReadOnlyList<EquipmentSlotType> Slots =
        [EquipmentSlotType.Bow, EquipmentSlotType.Spear, EquipmentSlotType.Axe, EquipmentSlotType.Uniform, EquipmentSlotType.Glasses];

    private const float WorthIt = 1.15f; // some of the money is lost with each change

    private readonly InventoryManager inventory = services.Get<InventoryManager>();

    /// <returns>The number of changes.</returns>
    public int Improve()
    {
        var done = Slots.Count(WearTheBest);
        while (UpgradeSomething()) done++;
        return done;
    }

    /// <summary>Upgrades an item for a video if the player cannot pay for it. The number of videos per day is limited.</summary>
    public bool ImproveForVideo()
    {
        var videos = services.Get<QuickUpgradeDataStorage>();
        if (videos.VideosLeft == 0 || services.Get<QuickUpgradeChoice>().Choose(null) is not { } next || !inventory.TryUpgrade(next.Id, force: true)) return false;
        videos.CountVideo();
        return true;
    }

    /// <summary>Changes to an item that would be stronger with the money invested in the present one, if most of that is refunded.</summary>
    private bool WearTheBest(EquipmentSlotType slot)
    {
        var worn = inventory.GetEquippedItemByType(slot);
        if (worn is null) return false;
        var best = inventory.GetItems().Where(item => item.SlotType == slot).MaxBy(item => PowerOf(item, worn.Level))!;
        if (PowerOf(best, worn.Level) < PowerOf(worn, worn.Level) * WorthIt) return false;
        var refund = services.Get<ItemLevelRefundService>();
        if (PowerOf(worn, worn.Level) > PowerOf(best, best.Level) && !refund.IsUnlockedFor(worn)) return false;
        refund.TryRefund(worn.Id);
        inventory.UnEquipItem(worn.Id);
        inventory.EquipItem(best.Id);
        return true;
    }

    private bool UpgradeSomething()
    {
        if (inventory.GetItems().Any(item => services.Get<RankUpService>().TryRankUp(item.Id))) return true;
        var worn = Slots.Select(inventory.GetEquippedItemByType).OfType<IEquipmentReadonly>();
        return worn.Where(item => inventory.CheckUpgradeAvailability(item) is UpgradeAvailability.Possible).MinBy(static item => item.Level) is { } next
            && inventory.TryUpgrade(next.Id, force: false);
    }

    private int PowerOf(IEquipmentReadonly item, int level) =>
        services.Get<StatService>().GetValueAtStarLevel(item.Item, Constants.Characteristics.CombatPower, level, item.Stars);
}
