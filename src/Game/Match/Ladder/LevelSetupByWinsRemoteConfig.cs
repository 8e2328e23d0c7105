using Farshot.Game.Config.Remote;
using Newtonsoft.Json;

namespace Farshot.Game.Match.Ladder;

/// <summary>
/// Served settings that introduce new players to the weapons: weapons and rewards by the number of won matches. While this is off,
/// the arenas determine both.
/// </summary>
public sealed record LevelSetupByWinsRemoteConfig : JsonRemoteConfig
{
    public override string MinVersion => "0.55.0.0";
    public override bool HasSwitchBesideText => true;

    public override string BuiltInJsonText =>
        """{"IsEnabled":false,"W":{"0":["Bow"],"4":["Spear"],"5":["Bow"],"6":["Bow","Spear"],"8":["Axe"],"9":["Axe","Bow","Spear"]},"R":"""
        + """{"3":[{"a":false,"b":"LifeguardSpear","c":1}],"7":[{"a":false,"b":"LifeguardAxe","c":1}]}}""";

    /// <summary>Each row applies up to the next one.</summary>
    [JsonProperty("W")] public IReadOnlyDictionary<int, IReadOnlyList<string?>?>? WeaponByWins { get; init; }

    /// <summary>Rewards of the next win, for exactly this number of won matches.</summary>
    [JsonProperty("R")] public IReadOnlyDictionary<int, IReadOnlyList<ItemRewardData?>?>? RewardsByWins { get; init; }
}
