using System.Globalization;

namespace Farshot.Game.Publisher;

/// <summary>Sends what features report, with what is worth knowing about every event: how far the player has come.</summary>
public sealed class AnalyticsManager(IPublisher publisher, Lazy<Core.IGameplayManager> games)
{
    /// <summary>The wins on the ladder.</summary>
    public string LevelNumber => games.Value.GlobalGamesWon.ToString(CultureInfo.InvariantCulture);

    /// <summary>A new set of properties to add to.</summary>
    public Dictionary<string, object> GetCommonContextProperties() => new()
    {
        ["LevelNumber"] = LevelNumber,
        ["TotalWinNumber"] = games.Value.TotalGamesWon.ToString(CultureInfo.InvariantCulture),
    };

    public void Send(string eventName, params ReadOnlySpan<(string Name, object Value)> properties)
    {
        var all = GetCommonContextProperties();
        foreach (var (name, value) in properties) all[name] = value;
        publisher.TrackCustomEventWithContext(eventName, all);
    }

    /// <summary>Reports a change of the player's holdings. Some currencies only count for a moment and are not worth it.</summary>
    public void SendTransaction(string item, double balance, double delta, TransactionPayload payload)
    {
        if (delta == 0 || payload.SuppressAnalytics || Core.Constants.Currencies.IgnoredInAnalytics.Contains(item)) return;
        var context = GetCommonContextProperties();
        context["from_lootbox"] = $"{payload.LootboxId.Length > 0}";
        foreach (var (name, value) in new[]
        {
            ("lootbox_type", payload.LootboxId), ("ranked_context", payload.RankedContext), ("armory_context", payload.ArmoryContext),
            ("weapon_rarity", payload.WeaponRarity), ("weapon_type", payload.WeaponType), ("weapon_name", payload.WeaponName),
        })
        {
            if (value.Length > 0) context[name] = value;
        }
        publisher.OnItemTransaction(new(item, Math.Abs(delta), delta > 0, balance, LevelNumber, PlacementOf(payload.Placement), payload.SubPlacement, context));
    }

    public static string PlacementOf(string? placement) => string.IsNullOrEmpty(placement) ? Placements.Undefined : placement;
}
