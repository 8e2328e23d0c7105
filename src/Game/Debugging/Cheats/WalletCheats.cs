using Farshot.Game.Items.Inventory;
using Farshot.Game.Publisher;

namespace Farshot.Game.Debugging.Cheats;

internal static class WalletCheats
{
    extension(Wallet wallet)
    {
        /// <summary>Adds an amount; a negative one is limited to the present balance.</summary>
        public void AddOrTake(long amount)
        {
            if (amount >= 0) wallet.Add(amount, TransactionPayload.Cheats);
            else wallet.TryRemove(Math.Min(-Math.Max(amount, -long.MaxValue), wallet.Balance), TransactionPayload.Cheats);
        }
    }
}
