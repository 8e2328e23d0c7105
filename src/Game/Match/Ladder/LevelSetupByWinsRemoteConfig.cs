using Farshot.Game.Config.Remote;
using Newtonsoft.Json;

namespace Farshot.Game.Match.Ladder;

/// <summary>
/// Leads new players from one weapon to the next: with what they fight, and what they win, by the matches that they have won.
/// Switched off, the arenas decide.
/// </summary>
public sealed class LevelSetupByWinsRemoteConfig : JsonRemoteConfig
{
    public override string MinVersion => "0.55.0.0";

    public override string BuiltInJsonText => """
        {
          "IsEnabled": false,
          "W": { "0": ["Bow"], "4": ["Spear"], "5": ["Bow"], "6": ["Bow", "Spear"], "8": ["Axe"], "9": ["Axe", "Bow", "Spear"] },
          "R": { "3": [{ "a": false, "b": "LifeguardSpear", "c": 1 }], "7": [{ "a": false, "b": "LifeguardAxe", "c": 1 }] }
        }
        """;

    /// <summary>Each row holds up to the next.</summary>
    [JsonProperty("W")] public IReadOnlyDictionary<int, IReadOnlyList<string?>?>? WeaponByWins { get; set; }

    /// <summary>Won by the next match when the player has won exactly so many.</summary>
    [JsonProperty("R")] public IReadOnlyDictionary<int, IReadOnlyList<ItemRewardData?>?>? RewardsByWins { get; set; }
}
