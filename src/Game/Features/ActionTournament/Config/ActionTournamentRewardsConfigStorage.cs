using Farshot.Game.Config.Remote;
using Farshot.Game.Items.Rewards;
using Newtonsoft.Json;
using static Farshot.Game.Core.Constants.Chests;
using Place = Farshot.Game.Features.ActionTournament.Config.TournamentRewardsConfig.TournamentPlaceReward;
using Threshold = Farshot.Game.Features.ActionTournament.Config.TournamentRewardsConfig.TournamentThresholdReward;

namespace Farshot.Game.Features.ActionTournament.Config;

/// <summary>Versions of the rewards' settings, with the built-in one.</summary>
public sealed class ActionTournamentRewardsConfigStorage : RemoteConfigsStorage<ActionTournamentRewardsConfig>
{
    private static readonly TournamentRewardsConfig Rewards = new()
    {
        TournamentPlaceRewards =
        [
            new Place(1, 1, [Money("*25"), Gems(300), new(SuperChest)]),
            new Place(2, 2, [Money("*18"), Gems(200), new(GoldChest, 2)]),
            new Place(3, 3, [Money("*10"), Gems(100), new(GoldChest)]),
            new Place(4, 5, [Money("*8"), new(SilverChest, 3)]),
            new Place(6, 10, [Money("*5"), new(SilverChest, 2)]),
            new Place(11, 50, [Money()]),
        ],
        TournamentThresholdRewards =
        [
            .. TournamentScale.Thresholds.Zip(
                [Money(), Gems(25), Money("*1.2"), Gems(40), Money("*1.6"), Gems(50), Money("*2"), Gems(60), Gems(100), new(GoldChest)],
                static (points, reward) => new Threshold(points, reward)),
        ],
    };

    private static readonly string BuiltIn = JsonConvert.SerializeObject(new ActionTournamentRewardsConfig
    {
        RewardConfigs = [Rewards with { ActionTournamentType = ActionTournamentType.DamageDealer },
            Rewards with { ActionTournamentType = ActionTournamentType.BullseyeBlitz }],
    });

    protected override string FallbackConfig => BuiltIn;

    private static SimpleReward Gems(int amount) => new(Core.Constants.Currencies.Gems, amount);

    /// <param name="times">Multiplier of the money for the player's level, as a part of the formula.</param>
    private static SimpleReward Money(string times = "") => new(Core.Constants.Currencies.Money, 0, "{clc}" + times);
}
