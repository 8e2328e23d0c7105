using System.Globalization;

namespace Farshot.Game.Publisher;

/// <summary>
/// The way to send analytics events: <see cref="Send"/> adds the common context (how far the player has come),
/// <see cref="SendCustomEvent"/> is for events that bring their own.
/// </summary>
public sealed class AnalyticsManager(IPublisher publisher, Lazy<Core.IGameplayManager> games)
{
    /// <summary>Number of wins on the ladder.</summary>
    public string LevelNumber => games.Value.GlobalGamesWon.ToString(CultureInfo.InvariantCulture);

    /// <summary>The common properties, in a new dictionary to add to.</summary>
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

    /// <summary>Sends an event with these properties only.</summary>
    public void SendCustomEvent(string eventName, params ReadOnlySpan<(string Name, object Value)> properties)
    {
        Dictionary<string, object> own = [];
        foreach (var (name, value) in properties) own[name] = value;
        publisher.TrackCustomEventWithContext(eventName, own);
    }

    /// <summary>Sends an event without properties to one receiver only.</summary>
    public void SendTo(AnalyticsProvider receiver, string eventName) => publisher.TrackCustomEventWithContext(eventName, only: receiver);

    /// <summary>Reports a change of a currency or an item, except for short-lived currencies.</summary>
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
