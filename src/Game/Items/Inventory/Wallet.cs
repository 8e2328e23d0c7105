using Farshot.Engine;
using Farshot.Game.Publisher;

namespace Farshot.Game.Items.Inventory;

/// <summary>The player's balance of one currency.</summary>
/// <param name="most">Upper limit of the balance.</param>
/// <param name="record">Saves a change and notifies the inventory's listeners.</param>
public sealed class Wallet(string id, long balance, long most, Action<ItemChange> record)
{
    public long Balance { get; private set; } = Math.Clamp(balance, 0, most);

    /// <summary>Raised after the inventory's own events, when the change is already queued for saving.</summary>
    public event Action<ItemChange>? BalanceChanged;

    public void Add(long amount, TransactionPayload payload)
    {
        if (IsNegative(amount)) return;
        Change(Balance + Math.Min(amount, most - Balance), payload);
    }

    /// <summary>Removes an amount. Returns false and removes nothing when there is less.</summary>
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
        if (amount < 0) Log.Error($"{amount} {id}: negative amounts cannot be added or removed");
        return amount < 0;
    }
}
