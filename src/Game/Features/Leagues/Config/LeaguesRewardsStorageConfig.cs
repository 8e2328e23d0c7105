using Farshot.Game.Config.Remote;
using Farshot.Game.Core;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Farshot.Game.Features.Leagues.Config;

/// <summary>Served versions of the leagues' rewards, with built-in defaults.</summary>
public sealed class LeaguesRewardsStorageConfig : RemoteConfigsStorage<LeagueRewardsConfig>
{
    /// <summary>Two milestones with money, one with gems, and a chest at the end.</summary>
    private static readonly (int Money, int Gems, string Chest)[] Leagues =
    [
        (300, 100, Constants.Chests.SilverChest), (450, 100, Constants.Chests.SilverChest), (600, 100, Constants.Chests.SilverChest),
        (750, 100, Constants.Chests.SilverChest), (900, 150, Constants.Chests.GoldChest), (1050, 150, Constants.Chests.GoldChest),
        (1200, 150, Constants.Chests.GoldChest), (1350, 150, Constants.Chests.GoldChest), (1500, 200, Constants.Chests.SuperChest),
        (1650, 200, Constants.Chests.SuperChest), (1800, 200, Constants.Chests.SuperChest), (2000, 200, Constants.Chests.SuperChest),
    ];

    public static string DefaultRewardsJson { get; } = JsonConvert.SerializeObject(new LeagueRewardsConfig
    {
        LeagueRewards =
        [
            .. Leagues.Select(static league => new LeaguesLeagueRewards
            {
                MilestoneRewards =
                [
                    new(Constants.Currencies.Money, league.Money, 1), new(Constants.Currencies.Gems, league.Gems, 1),
                    new(Constants.Currencies.Money, league.Money, 1), new(league.Chest, 1, 1),
                ],
            }),
        ],
    });

    [JsonProperty("RewardsVariation1")] public override JToken? ConfigId0 { get; init; } = DefaultRewardsJson;
    [JsonProperty("RewardsVariation2")] public override JToken? ConfigId1 { get; init; }
    [JsonProperty("RewardsVariation3")] public override JToken? ConfigId2 { get; init; }

    protected override string FallbackConfig => DefaultRewardsJson;
}
