using Farshot.Game.Config.Remote;
using Farshot.Game.Core;
using Farshot.Game.Items.Rewards.Tables;
using Newtonsoft.Json;

namespace Farshot.Game.Items.Chests;

/// <summary>Served reward tables of the chests that are sold or won.</summary>
public sealed record ChestsRemoteConfigs : JsonRemoteConfig
{
    private const string Common = "401", Rare = "402", Epic = "403";

    private static readonly RewardTable Silver = Table([(Common, 90), (Rare, 10)], 1, 1.25, 1.5);
    private static readonly RewardTable Gold = Table([(Common, 78), (Rare, 20), (Epic, 2)], 3.25, 3.75, 4.25);
    private static readonly RewardTable Super = Table([(Rare, 80), (Epic, 20)], 9, 10, 11);

    public override string MinVersion => "0.55.0.0";

    public override string BuiltInJsonText => "{}";

    /// <summary>The level from which an offer is shown after a lost match.</summary>
    [JsonProperty("A")] public int LoseOfferStartShowingLevel { get; init; } = 5;

    [JsonProperty("_R")] public RewardTable SilverChestReward { get; init; } = Silver;
    [JsonProperty("_R1")] public RewardTable GoldChestReward { get; init; } = Gold;
    [JsonProperty("_R2")] public RewardTable SuperChestReward { get; init; } = Super;
    [JsonProperty("_SR")] public RewardTable Survival1ChestReward { get; init; } = Silver;
    [JsonProperty("_SR1")] public RewardTable Survival2ChestReward { get; init; } = Gold;
    [JsonProperty("_SR2")] public RewardTable Survival3ChestReward { get; init; } = Super;

    /// <summary>The reward table of a chest; null for one without a table here.</summary>
    public RewardTable? TableOf(string chestId) => chestId switch
    {
        Constants.Chests.SilverChest => SilverChestReward,
        Constants.Chests.GoldChest => GoldChestReward,
        Constants.Chests.SuperChest => SuperChestReward,
        Constants.Chests.SurvivalPod1 => Survival1ChestReward,
        Constants.Chests.SurvivalPod2 => Survival2ChestReward,
        Constants.Chests.SurvivalPod3 => Survival3ChestReward,
        _ => null,
    };

    /// <summary>A table with four cards and money. The money is a multiple of a match's income.</summary>
    private static RewardTable Table((string Kind, int Weight)[] cards, params double[] matches)
    {
        var kinds = cards.Select(static card => $$"""{ "K": {{card.Kind}}, "V": { "K": {{card.Weight}}, "V": "1" } }""");
        var money = matches.Select(static times => $$"""{ "K": 1, "V": { "K": 1, "V": "({clc}*{{times}})" } }""");
        return JsonConvert.DeserializeObject<RewardTable>($$"""
            [{ "K": "IIF({lvl}>0,'1','0')", "V": [
              { "C": false, "A": [{ "K": 1, "V": 4 }], "B": [{{string.Join(", ", kinds)}}] },
              { "C": false, "A": [{ "K": 1, "V": 1 }], "B": [{{string.Join(", ", money)}}] }
            ] }]
            """)!;
    }
}
