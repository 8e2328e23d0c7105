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
            new Place(1, 1) { Rewards = [Money("*25"), Gems(300), new(SuperChest)] },
            new Place(2, 2) { Rewards = [Money("*18"), Gems(200), new(GoldChest, 2)] },
            new Place(3, 3) { Rewards = [Money("*10"), Gems(100), new(GoldChest)] },
            new Place(4, 5) { Rewards = [Money("*8"), new(SilverChest, 3)] },
            new Place(6, 10) { Rewards = [Money("*5"), new(SilverChest, 2)] },
            new Place(11, 50) { Rewards = [Money()] },
        ],
        TournamentThresholdRewards =
        [
            new Threshold(60, Money()),
            new Threshold(240, Gems(25)),
            new Threshold(540, Money("*1.2")),
            new Threshold(840, Gems(40)),
            new Threshold(1200, Money("*1.6")),
            new Threshold(1620, Gems(50)),
            new Threshold(2040, Money("*2")),
            new Threshold(2580, Gems(60)),
            new Threshold(3180, Gems(100)),
            new Threshold(3900, new(GoldChest)),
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
