using Farshot.Game.Core;
using Farshot.Game.Items.Inventory;
using Newtonsoft.Json.Linq;

namespace Farshot.Benchmarks.Simulation;

/// <summary>Audit of all currencies: the transactions reported by the game must add up to the player's balance.</summary>
/// <param name="folder">The folder of the reports. Processed ones are deleted.</param>
internal sealed class CurrencyAudit(DirectoryInfo folder, PlayerStatistics diary)
{
    private readonly Dictionary<string, long> balances = [];

    /// <param name="isFirst">The initial balance of a new player is not reported.</param>
    public void Audit(InventoryManager inventory, bool isFirst = false)
    {
        foreach (var report in folder.EnumerateFiles("events*.jsonl").ToList())
        {
            foreach (var line in File.ReadLines(report.FullName).Select(JObject.Parse).Where(static line => (string?)line["event"] == "item_transaction"))
            {
                var (item, units) = ((string)line["itemName"]!, (long)line["nbUnits"]!);
                balances[item] = balances.GetValueOrDefault(item) + ((string?)line["transactionType"] == "In" ? units : -units);
            }
            report.Delete();
        }
        foreach (var currency in Constants.Currencies.Values.Except(Constants.Currencies.ItemsToIgnoreInAnalytics))
        {
            var balance = inventory.GetItemAmount(currency);
            var surplus = balance - balances.GetValueOrDefault(currency);
            if (surplus != 0 && !isFirst) diary.Note($"{currency}: {surplus} more than was reported, on day {diary.Days.Count}");
            balances[currency] = balance;
        }
    }
}
