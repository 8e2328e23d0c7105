using Farshot.Game.Combat;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core;
using Farshot.Game.Items;
using Farshot.Game.Items.Inventory;

namespace Farshot.Game.Features.QuickUpgrade;

/// <summary>Chooses the worn item to upgrade next: one with a low level that can be upgraded now.</summary>
public sealed class QuickUpgradeChoice(
    InventoryManager inventory, ITournamentsManager ladder, QuickUpgradeDataStorage storage, RemoteConfigsManager configs)
{
    /// <summary>Returns null if no worn item can be upgraded.</summary>
    /// <param name="shown">The item on offer now. It is kept unless another one is clearly better.</param>
    public IEquipmentReadonly? Choose(IEquipmentReadonly? shown)
    {
        var worn = inventory.GetItems().Where(static item => item.IsEquipped).ToList();
        var open = worn.FindAll(item => inventory.CheckUpgradeAvailability(item) is UpgradeAvailability.Possible or UpgradeAvailability.NoMoney);
        if (open.Count == 0) return null;
        var affordable = open.FindAll(CanPay);
        var best = Lowest(storage.VideosLeft > 0 || affordable.Count == 0 ? open : affordable);
        if (shown is null) return affordable.Count == 0 || CanPay(best) ? best : Cheapest(affordable);
        if (open.Find(item => item.Id == shown.Id) is not { } current) return best;
        if (current.Level - best.Level >= configs.Get<QuickUpgradeConfig>().LowestLevelItemPriorityStep) return best;
        if (CanPay(current)) return current;
        if (affordable.Count > 0) return Lowest(affordable);
        return storage.VideosLeft > 0 ? current : best;
    }

    private bool CanPay(IEquipmentReadonly item) => inventory.CheckUpgradeAvailability(item) is UpgradeAvailability.Possible;

    private IEquipmentReadonly Lowest(List<IEquipmentReadonly> items) => First(items, static item => item.Level);

    private IEquipmentReadonly Cheapest(List<IEquipmentReadonly> items) => First(items, item => inventory.GetItemUpgradePrice(item.Id));

    private IEquipmentReadonly First(List<IEquipmentReadonly> items, Func<IEquipmentReadonly, int> measure) =>
        items.OrderBy(measure).ThenBy(item => RankOf(item.SlotType)).ThenBy(static item => item.Id, StringComparer.Ordinal).First();

    private int RankOf(EquipmentSlotType slot) => slot switch
    {
        _ when slot == ladder.NextWeapon => 0,
        EquipmentSlotType.Uniform => 2,
        EquipmentSlotType.Glasses => 3,
        _ => 1,
    };
}
