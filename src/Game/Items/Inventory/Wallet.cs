using Farshot.Engine;
using Farshot.Game.Publisher;

namespace Farshot.Game.Items.Inventory;

/// <summary>The player's balance of one currency.</summary>
/// <param name="most">More than this the wallet does not hold.</param>
/// <param name="record">Saves a change and tells the inventory's listeners.</param>
public sealed class Wallet(string id, long balance, long most, Action<ItemChange> record)
{
    public long Balance { get; private set; } = Math.Clamp(balance, 0, most);

    /// <summary>Raised after the inventory's own events, when the change is already on its way to the disk.</summary>
    public event Action<ItemChange>? BalanceChanged;

    public void Add(long amount, TransactionPayload payload)
    {
        if (IsNegative(amount)) return;
        Change(Balance + Math.Min(amount, most - Balance), payload);
    }

    /// <summary>Takes an amount, or nothing and false when there is less.</summary>
    public bool TryRemove(long amount, TransactionPayload payload)
    {
        if (IsNegative(amount) || Balance < amount) return false;
        Change(Balance - amount, payload);
        return true;
    }

    public void Set(long value) => Change(Math.Clamp(value, 0, most), TransactionPayload.Default);

    private void Change(long value, TransactionPayload payload)
    {
        ItemChange change = new(id, value, value - Balance, payload);
        Balance = value;
        record(change);
        BalanceChanged.Raise(change, this);
    }

    private bool IsNegative(long amount)
    {
        if (amount < 0) Log.Error($"{amount} {id} is no amount to add or take");
        return amount < 0;
    }
}
