/*
 * Supplies the interval between win chests and the table their contents are rolled from. The
 * built-in table is written as JSON, assembled by nested helpers: Cards calls Slots, and Entry
 * joins slots under a level condition. It is parsed once, when the type is initialized, so a
 * malformed row fails there.
 */
using Farshot.Game.Config.Remote;
using Farshot.Game.Items.Rewards.Tables;
using Newtonsoft.Json;

namespace Farshot.Game.Items.Chests;

/// <summary>Served settings of the chest that the player earns by winning.</summary>
public sealed record LevelChestRemoteConfig : JsonRemoteConfig
{
    /// <summary>
    /// The level ranges join without gap or overlap, so exactly one row matches: level 11 gets two
    /// 401 cards and one 412, level 12 three cards drawn 90 to 10.
    /// </summary>
    private static readonly RewardTable Default = JsonConvert.DeserializeObject<RewardTable>($$"""
        [
          {{Entry("{lvl}<=8", Cards(3, (401, 1)))}},
          {{Entry("{lvl}>8 AND {lvl}<=11", Cards(2, (401, 1)) + ", " + Cards(1, (412, 1)))}},
          {{Entry("{lvl}>11 AND {lvl}<=31", Cards(3, (401, 90), (402, 10)))}},
          {{Entry("{lvl}>31 AND {lvl}<=61", Cards(3, (401, 85), (402, 15)))}},
          {{Entry("{lvl}>61 AND {lvl}<=101", Cards(3, (401, 80), (402, 20)))}},
          {{Entry("{lvl}>101", Cards(3, (401, 75), (402, 25)))}}
        ]
        """)!;

    public override string MinVersion => "0.55.0.0";
    /// <summary>
    /// Empty, so the property initializers below supply the defaults.
    /// </summary>
    public override string BuiltInJsonText => "{}";

    /// <summary>Number of wins from one chest to the next.</summary>
    [JsonProperty("A")] public int ShowEachNLevels { get; init; } = 5;

    [JsonProperty("_R")] public RewardTable LevelChestReward { get; init; } = Default;

    /// <summary>The contents for a range of levels: money, gems, and some cards.</summary>
    private static string Entry(string levels, string cards) => $$"""
        { "K": "IIF({{levels}},'1','0')", "V": [
          {{Slots(1, (1, 1, "({clc}*0.75)"), (1, 1, "({clc}*1)"), (1, 1, "({clc}*1.25)"))}},
          {{Slots(1, (2, 1, "5"), (2, 1, "10"), (2, 1, "15"))}},
          {{cards}}
        ] }
        """;

    private static string Cards(int slots, params (int Kind, int Weight)[] kinds) =>
        Slots(slots, [.. kinds.Select(static kind => (kind.Kind, kind.Weight, "1"))]);

    private static string Slots(int slots, params (int Type, int Weight, string Amount)[] types)
    {
        // The amount is quoted because it may be a formula, such as ({clc}*0.75), and not just a
        // number.
        var choice = types.Select(static type => $$"""{ "K": {{type.Type}}, "V": { "K": {{type.Weight}}, "V": "{{type.Amount}}" } }""");
        return $$"""{ "C": true, "A": [{ "K": 1, "V": {{slots}} }], "B": [{{string.Join(", ", choice)}}] }""";
    }
}
