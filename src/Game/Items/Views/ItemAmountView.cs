using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.Items.Inventory;

namespace Farshot.Game.Items.Views;

/// <summary>Label with the amount that the player has of a currency or an item. It follows the inventory.</summary>
public class ItemAmountView : Component
{
    private const string Retired = "Tribe Coins"; // a currency that is no longer shown

    [Inject] private readonly InventoryManager inventory = null!;

    public required string ItemId { get; set; }
    public required Label AmountText { get; set; }
    public string Prefix { get; set; } = "";
    public string Postfix { get; set; } = "";

    /// <summary>Adds a maximum after a slash.</summary>
    public ItemAmountProvider? MaxAmountProvider { get; set; }

    /// <summary>False writes the amount only when the view appears.</summary>
    public bool UpdateOnValueChange { get; set; } = true;

    /// <summary>Writes 1500 as "1.5K".</summary>
    public bool RoundToK { get; set; }

    protected int Amount => int.CreateSaturating(inventory.GetItemAmount(ItemId));

    /// <summary>Shows the present amount.</summary>
    public virtual void UpdateState() => SetInstantValue(Amount);

    public void SetInstantValue(int amount) => Write(amount, RoundToK && amount > 999);

    protected void Write(int amount, bool isShort)
    {
        var text = $"{Prefix}{(isShort ? Shorten(amount) : $"{amount}")}{Postfix}";
        AmountText.Text = MaxAmountProvider is null ? text : $"{text}/{MaxAmountProvider.Provide()}";
    }

    protected override void OnEnable()
    {
        if (ItemId == Retired)
        {
            Object.Active = false;
            return;
        }
        inventory.OnStateChanged += HandleInventoryStateChanged;
        UpdateState();
    }

    protected override void OnDisable() => inventory.OnStateChanged -= HandleInventoryStateChanged;

    /// <summary>The hundreds are cut, not rounded.</summary>
    private static string Shorten(int amount) => amount % 1000 / 100 is > 0 and var hundreds ? $"{amount / 1000}.{hundreds}K" : $"{amount / 1000}K";

    private void HandleInventoryStateChanged(ItemChange change)
    {
        if (UpdateOnValueChange && change.Id == ItemId) UpdateState();
    }
}
