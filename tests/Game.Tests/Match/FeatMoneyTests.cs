using Farshot.Engine;
using Farshot.Game.Core;
using Farshot.Game.Core.Attributes;
using Farshot.Game.Features.Tourneys;
using Farshot.Game.Items.Inventory;
using Farshot.Game.Items.Rewards;
using Farshot.Game.Match.Feats;
using Farshot.Game.Match.Feats.Discovery;
using Farshot.Game.Match.Feats.Prices;
using Farshot.Game.Match.Progress;
using Farshot.Game.Tests.Items;
using Xunit;

namespace Farshot.Game.Tests.Match;

public class FeatMoneyTests
{
    [Fact]
    public void Feat_money_adds_up_over_the_rounds_of_a_tourney()
    {
        using HeadlessGame game = new();
        game.Host.Install(GameScope.Install);
        var model = game.Get<ActionFeatsModel>();
        game.Loop.Enter(() =>
        {
            var cup = game.Get<RankedManager>();
            cup.StartAtRound(1);
            var first = Play(ActionFeat.Bullseye);
            cup.Abandon();
            Assert.Equal(Play(ActionFeat.KneeHit), model.TotalFeatReward);
            cup.StartAtRound(2);
            var second = Play(ActionFeat.Bullseye);
            Assert.Equal(first + second, model.TotalFeatReward);
            Assert.Equal((2, first + second), (Assert.Single(model.FeatBreakdown).Count, model.FeatBreakdown[0].Amount));
            Assert.Equal([new ItemReward("Gems", 2), new ItemReward("Money", 100 + first + second)], model.AddRewardTo([new("Gems", 2), new("Money", 100)]));
        });

        int Play(ActionFeat feat)
        {
            model.StartGame();
            var money = model.GetActionReward(feat);
            model.RecordFeatReward(game.Get<ActionFeatsHolder>().Find(feat)!, money);
            Assert.True(money > 0);
            return money;
        }
    }

    [Fact]
    public void Feat_price_list_uses_exact_names_and_the_first_entry()
    {
        string[] names = ["Shooter", "shooter", "5", "Shooter", "PityPrize", "Marksman"];
        ActionsConfig prices = new() { Actions = [.. names.Select(static (name, number) => new ActionConfig { ActionName = name, BaseIncome = number })] };
        Assert.Equal([(ActionFeat.Shooter, 0), (ActionFeat.Marksman, 5)],
            prices.GetActionIncomes().Select(static price => (price.Key, price.Value.BaseIncome)));
    }

    [Fact]
    public void Wins_give_feat_draws_which_become_more_expensive()
    {
        using ReturningPlayer player = new();
        DiscoveryActionsConfig rules = new() { BaseDrawPrice = 500, PriceMultiplier = 1.5f, PriceIncreaseStep = 3 };
        using (var game = Start(player, rules))
        {
            var (discovery, money) = (game.Get<IDiscoveryActionsModel>(), game.Get<InventoryManager>().MoneyWallet);
            game.Loop.Enter(() =>
            {
                List<int> draws = [];
                for (var win = 1; win <= 8; win++)
                {
                    game.Get<GameplayManager>().AddWin(new BowTypeAttribute(), "", 50, 3, GameType.Regular);
                    draws.Add(discovery.AvailableDraws);
                }
                Assert.Equal([0, 0, 0, 0, 2, 2, 2, 4], draws);
                Assert.Equal((true, false), (discovery.IsDiscoveredFeat(ActionFeat.Shooter), discovery.IsDiscoveredFeat(ActionFeat.Survivor)));

                money.Set(499);
                Assert.False(discovery.TryUpgradeRandomFeat());
                money.Set(500 * 3 + 750);
                for (var draw = 0; draw < 4; draw++) Assert.True(discovery.TryUpgradeRandomFeat());
                Assert.Equal((0, 0, 750), (money.Balance, discovery.AvailableDraws, discovery.NextUpgradePrice));
                Assert.Equal(12 + 4, discovery.FeatLevels.Values.Sum());
            });
            game.Quit();
        }
        using var again = Start(player, rules);
        Assert.Equal(12 + 4, again.Get<IDiscoveryActionsModel>().FeatLevels.Values.Sum());
    }

    [Fact]
    public void Draws_go_on_until_all_feats_have_all_stars_which_pay_nothing_more()
    {
        using ReturningPlayer player = new();
        using var game = Start(player, new());
        var services = game.Host.Services;
        var (discovery, money, save) = (services.Get<IDiscoveryActionsModel>(), services.Get<InventoryManager>().MoneyWallet,
            services.Get<DiscoveryActionsSaveDataManager>().SaveData);
        game.Loop.Enter(() =>
        {
            var price = services.Get<ActionFeatsModel>().GetPrice(ActionFeat.Shooter);
            money.Set(1_000_000);
            save.AvailableDraws = 500;
            save.ActionFeatLevels[ActionFeat.Shooter] = int.MaxValue; // edited
            for (var draw = 0; draw < 11; draw++) discovery.TryUpgradeRandomFeat();
            Assert.Contains(0, discovery.FeatLevels.Values); // as many draws as unknown feats, but known ones are drawn, too
            while (discovery.AvailableDraws > 0 && discovery.TryUpgradeRandomFeat()) { }
            Assert.All(discovery.FeatLevels.Values, static level => Assert.Equal(5, level));
            Assert.Equal(price, services.Get<ActionFeatsModel>().GetPrice(ActionFeat.Shooter));

            var left = money.Balance;
            Assert.False(discovery.TryUpgradeRandomFeat());
            Assert.Equal((true, 0, left), (discovery.IsComplete, discovery.AvailableDraws, money.Balance));
        });
        Assert.Contains("Mistakes in selection logic", Assert.Single(game.Errors)); // of the draw that had nothing to draw
    }

    [Fact]
    public void Old_saves_get_feats_that_are_now_open_from_the_start()
    {
        using ReturningPlayer player = new();
        using (var game = Start(player, new() { DefaultOpenFeats = [ActionFeat.Shooter, ActionFeat.Stun] })) game.Quit();
        using var next = Start(player, new());
        var feats = next.Get<ActionFeatsModel>();
        Assert.Equal((true, true, false), (feats.IsActionEnabled(ActionFeat.Stun), feats.IsActionEnabled(ActionFeat.SkullCrusher),
            feats.IsActionEnabled(ActionFeat.Survivor)));
    }

    private static HeadlessGame Start(ReturningPlayer player, DiscoveryActionsConfig rules)
    {
        HeadlessGame game = new(data: player.Saves);
        game.Host.Install(GameScope.Install, services => services.Add(rules));
        return game;
    }
}
