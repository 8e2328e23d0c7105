using Farshot.Engine;
using Farshot.Game.Combat.Hits;
using Farshot.Game.Core.Attributes;
using Farshot.Game.Core.Events;
using Farshot.Game.Features.DailyTasks;
using Farshot.Game.Items.Inventory;
using Farshot.Game.Match.Progress;
using Farshot.Game.Publisher;
using Farshot.Game.Quests;
using Farshot.Game.Quests.Tutorials;
using Farshot.Game.Shop;
using Newtonsoft.Json;
using Xunit;
using static Farshot.Game.Core.GameType;

namespace Farshot.Game.Tests.Quests;

public sealed class ConditionTests : IDisposable
{
    private readonly HeadlessGame game = new();

    public ConditionTests() => game.Host.Install(GameScope.Install);

    public void Dispose()
    {
        Assert.Empty(game.Errors);
        game.Dispose();
    }

    public static TheoryData<string, Condition, Action<ConditionTests>[], string> SingleConditions => new()
    {
        { "games", new GamesPlayedCondition { SatisfyingValue = 2 }, [Win(), Lose()], "1 2!" },
        { "wins", new WinsCountCondition { SatisfyingValue = 2 }, [Lose(), Win(), Win()], "1 2!" },
        { "one arena", new GamesPlayedSpecificTournamentCondition { SatisfyingValue = 2, TournamentId = "Cove" }, [Win("Cliff"), Lose("Cove"), Win("Cove")],
            "1 2!" },
        { "in a row", new WinInRowCondition { SatisfyingValue = 3 }, [Win(), Win(), Lose(), Win(), Win(), Win()], "1 2 0 1 2 3!" },
        { "health", new WinWithHealthPercentCondition { SatisfyingValue = 1, HealthPercent = 50 }, [Win(health: 49), Win(health: 50)], "1!" },
        { "shots", new WinsInShotsCondition { SatisfyingValue = 2, ShotsCount = 4 }, [Win(shots: 4), Win(shots: 5), Win(shots: 3)], "1 2!" },
        { "weapon", new WinsWithWeaponCountCondition { SatisfyingValue = 1, WeaponType = new BowTypeAttribute() },
            [Win(), Win(weapon: new AxeTypeAttribute()), Win(weapon: new BowTypeAttribute())], "1!" },
        { "headshots", new HeadshotsCountCondition { SatisfyingValue = 1 },
            [Fire(new HeadshotMadeEvent(false, null!)), Fire(new HeadshotMadeEvent(true, null!))], "1!" },
        { "win money", new ReceiveWinMoneyCondition { SatisfyingValue = 500 }, [Fire(new ReceiveWinMoneyEvent(200)), Fire(new ReceiveWinMoneyEvent(300))],
            "200 500!" },
        { "playtime", new PlaytimeCondition { SatisfyingValue = 600 },
            [Fire(new TimeSpendEvent(300)), Fire(new TimeSpendEvent(0)), Fire(new TimeSpendEvent(605))], "300 0 605!" },
        { "upgrades of a bow", new UpgradeEquipmentCondition { SatisfyingValue = 1, ItemType = new BowTypeAttribute() },
            [Upgrade(new AxeTypeAttribute()), Upgrade(new BowTypeAttribute())], "1!" },
        { "upgrades of anything", new UpgradeEquipmentCondition { SatisfyingValue = 2, ItemType = new EquipmentTypeAttribute() },
            [Upgrade(new AxeTypeAttribute()), Upgrade(new BowTypeAttribute())], "1 2!" },
        { "spending", new SpendItemCondition { SatisfyingValue = 100, ItemId = "Money" },
            [Get("Money", 500), Spend("Money", 60), Get("Gems", 5), Spend("Gems", 5), Spend("Money", 40)], "60 100!" },
        { "savings", new ItemAmountCondition { SatisfyingValue = 100, ItemId = "Gems" },
            [Get("Money", 500), Get("Gems", 60), Spend("Gems", 20), Get("Gems", 70)], "60 40 110!" },
        { "wins on the ladder", new GlobalWinsCountCondition { SatisfyingValue = 2 }, [Win(), Lose(), Win()], "1 2!" },
    };

    /// <summary>An initialized condition listens to the game until it is reached, and no longer.</summary>
    [Theory]
    [MemberData(nameof(SingleConditions))]
    public void Conditions_count_the_players_actions(string name, Condition authored, Action<ConditionTests>[] actions, string values)
    {
        List<string> heard = [];
        var condition = (IntCondition)Start(authored);
        condition.OnValueChanged += value => heard.Add($"{value}");
        var times = 0;
        condition.OnSatisfied += _ => times++;
        foreach (var action in actions)
        {
            Assert.False(condition.WasSatisfied, name);
            game.Loop.Enter(() => action(this));
            game.Step();
        }
        Assert.Equal((1, true), (times, condition.WasSatisfied));
        Assert.Equal(values, string.Join(" ", heard) + "!");
        foreach (var action in actions) game.Loop.Enter(() => action(this));
        Assert.Equal(1, times);
    }

    public static TheoryData<string, Condition, Action<ConditionTests>[]> CombinedConditions => new()
    {
        { "two things at once", new AndCondition(new WinsCountCondition { SatisfyingValue = 1 }, new HeadshotsCountCondition { SatisfyingValue = 2 }),
            [Fire(new HeadshotMadeEvent(true, null!)), Win(), Fire(new HeadshotMadeEvent(true, null!))] },
        { "one of two things", new OrCondition(new WinsCountCondition { SatisfyingValue = 2 }, new HeadshotsCountCondition { SatisfyingValue = 1 }),
            [Win(), Fire(new HeadshotMadeEvent(true, null!))] },
        { "unless", new AndCondition(new NotCondition(new FalseCondition()), new WinsCountCondition { SatisfyingValue = 2 }), [Win(), Win()] },
        { "an offer", new ConsumableOfferExecutedCondition { OfferId = "video-chest" }, [Take("video-gems"), Take("video-chest")] },
        { "a lesson", new TutorialCompleteCondition { SequenceId = "Store" }, [Learn("Armory"), Learn("Store")] },
    };

    [Theory]
    [MemberData(nameof(CombinedConditions))]
    public void Condition_with_several_steps_keeps_its_progress_after_a_restart(string name, Condition authored, Action<ConditionTests>[] actions)
    {
        var condition = Start(authored);
        foreach (var action in actions)
        {
            Assert.False(condition.WasSatisfied, name);
            var saved = JsonConvert.SerializeObject(condition, SavedTypes.Settings);
            condition.Release();
            condition = Start(JsonConvert.DeserializeObject<Condition>(saved, SavedTypes.Settings)!);
            game.Loop.Enter(() => action(this));
            game.Step();
        }
        Assert.True(condition.WasSatisfied, name);
    }

    [Fact]
    public void Group_condition_waits_for_a_part_that_is_met_afterwards()
    {
        GamesPlayedCondition games = new() { SatisfyingValue = 5 };
        var group = Start(new OrCondition(new TrueCondition(), new WinsCountCondition { SatisfyingValue = 1 }, games));
        Assert.Equal((true, false), (group.IsSatisfying, group.WasSatisfied));
        game.Loop.Enter(() => Win()(this));
        Assert.True(group.WasSatisfied);
        Win()(this);
        Assert.Equal(2, games.GetCurrentValue()); // the others still count
    }

    [Fact]
    public void Copy_of_a_condition_counts_for_itself()
    {
        AndCondition template = new(new WinsCountCondition { SatisfyingValue = 2 }, new NotCondition(new FalseCondition()));
        var first = Start(template);
        Win()(this);
        var second = (AndCondition)Start(first.CopyInstance());
        Win()(this);
        Assert.Equal((true, false, 1), (first.WasSatisfied, second.WasSatisfied, ((IntCondition)second.Conditions[0]).GetCurrentValue()));
        Win()(this);
        Assert.True(second.WasSatisfied);
    }

    [Fact]
    public void Condition_attribute_shares_its_condition()
    {
        Condition condition = new WinsCountCondition();
        ConditionAttribute plain = new(null), activating = new ActivateConditionAttribute(condition);
        var changes = 0;
        plain.OnChanged += _ => changes++;
        plain.SetInstance(new StringAttribute("other"));
        plain.SetInstance(activating);
        Assert.Equal((1, condition), (changes, plain.Value));
        Assert.Equal(plain, plain.CopyInstance());
        Assert.NotEqual(activating, activating.CopyInstance());
        Assert.NotEqual<ConditionAttribute>(new(new WinsCountCondition()), plain);
    }

    [Fact]
    public void Released_condition_ignores_events()
    {
        var wins = (WinsCountCondition)Start(new WinsCountCondition { SatisfyingValue = 2 });
        wins.Release();
        wins.Release();
        Win()(this);
        Assert.Equal(0, wins.GetCurrentValue());
    }

    [Fact]
    public void Tourneys_page_unlocks_with_its_first_tourney_and_Survival_later()
    {
        var (page, survival) = (Start(new RankedButtonUnlockCondition()), Start(new SurvivalTournamentUnlockCondition()));
        for (var win = 0; win < 35; win++)
        {
            Assert.Equal((win >= 13, false), (page.IsSatisfying, survival.IsSatisfying));
            Win()(this);
        }
        Assert.True(survival.IsSatisfying);
    }

    private Condition Start(Condition condition)
    {
        game.Loop.Enter(() =>
        {
            game.Host.Services.Inject(condition);
            condition.Initialize();
        });
        return condition;
    }

    private T Service<T>() where T : class => game.Get<T>();

    private static Action<ConditionTests> Fire<T>(T signal) => test => test.Service<EventsManager>().Fire(signal);
    private static Action<ConditionTests> Upgrade(ItemTypeAttribute kind) => Fire(new ItemUpgradedEvent(kind));
    private static Action<ConditionTests> Get(string id, int amount) =>
        test => test.Service<InventoryManager>().AddItem(id, amount, TransactionPayload.Default);
    private static Action<ConditionTests> Spend(string id, int amount) =>
        test => test.Service<InventoryManager>().TryRemoveItem(id, amount, TransactionPayload.Default);

    private static Action<ConditionTests> Learn(string sequence) => test => test.Service<TutorialManager>().CompleteSequence(sequence);
    private static Action<ConditionTests> Take(string offer) =>
        test => test.Service<OffersManager>().TryExecuteOffer(test.Service<OffersConfig>().GetOfferByID(offer)!, TransactionPayload.Default).Forget();

    private static Action<ConditionTests> Win(string arena = "", int health = 100, int shots = 1, WeaponTypeAttribute? weapon = null) =>
        test => test.Service<GameplayManager>().AddWin(weapon, arena, health, shots, Regular);

    private static Action<ConditionTests> Lose(string arena = "") => test => test.Service<GameplayManager>().AddLose(null, arena, Regular);
}
