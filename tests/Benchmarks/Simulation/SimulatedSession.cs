using System.Collections.Concurrent;
using Farshot.Engine;
using Farshot.Engine.Assets;
using Farshot.Engine.Canvas;
using Farshot.Engine.Models;
using Farshot.Game;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core;
using Farshot.Game.Core.Formulas;
using Farshot.Game.Core.Scheduling;
using Farshot.Game.Features.ActionTournament;
using Farshot.Game.Features.Leagues;
using Farshot.Game.Features.Leagues.Saves;
using Farshot.Game.Features.Store;
using Farshot.Game.Features.Tourneys.Config;
using Farshot.Game.Items.Chests;
using Farshot.Game.Items.Inventory;
using Farshot.Game.Match.Progress;
using Farshot.Game.Match.Results;
using Farshot.Game.Publisher;
using Farshot.Game.Quests.Tutorials;
using Farshot.Game.Shop;
using Farshot.Game.Tests.Match;
using SkiaSharp;

namespace Farshot.Benchmarks.Simulation;

/// <summary>One simulated session of the game: some duels, one or two cups, and after each a visit to the menus.</summary>
internal sealed class SimulatedSession
{
    private const double SecondsOfDuel = 25; // time around the shots: matchmaking, loading and the result
    private const double SecondsOfShot = 9;

    private static readonly ConcurrentDictionary<string, Model> Models = []; // loaded once for all simulated players

    private readonly CurrencyAudit ledger;
    private readonly Lobby lobby;
    private readonly MenuActions errands;

    public SimulatedSession(HeadlessGame game, PlayerType gamer, PlayerStatistics diary, CurrencyAudit ledger, Random mood)
    {
        Game = game;
        Gamer = gamer;
        Diary = diary;
        this.ledger = ledger;
        Mood = mood;
        lobby = new(this);
        errands = new(this, lobby);
    }

    public HeadlessGame Game { get; }
    public PlayerType Gamer { get; }
    public PlayerStatistics Diary { get; }
    public Random Mood { get; }
    public InventoryManager Inventory => Get<InventoryManager>();

    private Day Today => Diary.Today;

    public T Get<T>() where T : class => Game.Get<T>();

    /// <param name="duels">On the ladder; without a number a random one.</param>
    public void Spend(int? duels = null)
    {
        Open();
        if (Gamer.IsEager) errands.VisitStore();
        LadderDuels ladder = new(this);
        for (var duel = duels ?? Mood.Next(4, 9); duel > 0; duel--)
        {
            ladder.Fight();
            errands.LookAround();
        }
        FightInCups();
        Close();
    }

    /// <summary>Buys an offer of the store as soon as the last purchase is completed.</summary>
    public async Task<bool> Buy(OfferData offer)
    {
        await Wait.While(() => Get<OfferPurchaseFlow>().IsServing);
        return await Get<OfferPurchaseFlow>().Sell(offer, new(Placements.Store), Game.World.Persistent);
    }

    /// <summary>Advances the clock by the length of a duel on a quiet page.</summary>
    public void PassDuel(int shots)
    {
        var seconds = SecondsOfDuel + shots * SecondsOfShot;
        Today.Seconds += seconds;
        for (; seconds > 0; seconds -= 10)
        {
            Game.Clock.Advance(Math.Min(seconds, 10));
            Game.Step();
        }
    }

    private void Open()
    {
        Game.Host.Install(GameScope.Install, services =>
        {
            services.Add<ExperiencedPlayer>();
            services.Add<SeenChests>();
            services.Add(new Videos(Gamer.IsEager));
        });
        Game.Host.Assets.Add(new AssetLoader<Model>(static name => Models.GetOrAdd(name, static name => ModelImporter.Load(AssetFolder.PathOf(name)))));
        Game.Host.Assets.Add(new AssetLoader<Picture>(static _ => new Unseen()));
        var configs = Get<RemoteConfigsManager>();
        configs.Change<GameRemoteConfig>(static config => config with { SkipLobbyUntilLevel = 0 }); // duels are only simulated
        configs.Change<RudiroRemoteConfig>(static config => config with { ForceEnterBattleStep = false }); // so are cups
        ledger.Audit(Inventory, isFirst: Diary.Days.Count == 1);
        Inventory.OnStateChanged += change =>
        {
            if (change.Delta <= 0 || change.Payload.Placement is Placements.Armory) return;
            var source = change.Payload.Placement ?? "";
            if (change.Id == Constants.Currencies.Gems)
            {
                Today.EarnedGems += change.Delta;
                Diary.GemIncome[source] = Diary.GemIncome.GetValueOrDefault(source) + change.Delta;
            }
            if (change.Id != Constants.Currencies.Money) return;
            Today.Earned += change.Delta;
            Diary.Income[source] = Diary.Income.GetValueOrDefault(source) + change.Delta;
        };
        Game.Loop.Enter(() =>
        {
            Get<TutorialManager>().CompleteFirstLoadSequence();
            Get<AppLoader>().Run().Forget();
        });
        errands.LookAround(isAfterDuel: false);
    }

    /// <summary>Enters the ring and the pillars once each, if they are unlocked.</summary>
    private void FightInCups()
    {
        Enter(static cups => cups.FightInRing());
        Enter(static cups => cups.FightOnPillars());

        void Enter(Func<Cups, bool> fight)
        {
            Cups cups = new(Game.Host.Services, Gamer.Skill);
            var isFought = false;
            Game.Play(async () =>
            {
                isFought = fight(cups);
                await cups.ClaimTokens();
            });
            if (!isFought) return;
            (Today.Cups, Today.CupsWon) = (Today.Cups + 1, Today.CupsWon + (cups.IsWon ? 1 : 0));
            Game.Loop.Enter(() => Get<GameStateManager>().SetState(GameState.Match));
            PassDuel(cups.Shots);
            Game.Loop.Enter(() => Get<GameStateManager>().SetState(GameState.MainMenu));
            errands.LookAround();
        }
    }

    private void Close()
    {
        ledger.Audit(Inventory);
        Today.Pay = (float)Get<FormulaCalculator>().GetValue("{clc}");
        if (Gamer.Spending is Spending.Shopper) new OfferBuyer(this).Appraise();
        var worn = Inventory.GetItems().Where(static item => item.IsEquipped).ToList();
        (Today.Level, Today.Money, Today.Gems) = (Get<GameplayManager>().GlobalGamesWon + 1, Inventory.MoneyWallet.Balance, Inventory.GemsWallet.Balance);
        (Today.Stars, Today.Gear) = ((float)worn.Average(static item => item.Stars), (float)worn.Average(static item => item.Level));
        Today.Costume = Inventory.GetItems().Count(item => ActionTournamentCostumes.All.Any(costume => costume.Look.Contains(item.Id)));
        Today.League = Get<LeagueSaveDataManager>().SaveData.LeagueIndex + 1;
        Today.Chests = SeenChests.CountIn(this);
        Game.Quit();
        foreach (var error in Game.Errors) Diary.Note(error);
    }

    /// <summary>A picture without pixels, as nothing is drawn.</summary>
    private sealed class Unseen : Picture
    {
        public override float Width => 64;
        public override float Height => 64;

        protected override SKImage PixelsFor(Painter painter, float pixelWidth) => throw new NotSupportedException("Nothing is drawn in a simulated life.");
    }

    /// <summary>Simulated video ads: all are watched to their end, or none.</summary>
    private sealed class Videos(bool isWatched) : IAdvertisementsManager
    {
        public bool IsRewardedAvailable => true;

        public Task<bool> ShowRewarded(string adPlacement) => Task.FromResult(isWatched);
        public void ShowInterstitial(string adPlacement) { }
        public void HandleRvSourceShown(string adPlacement) { }
    }
}

/// <summary>Opens chests without showing them. For a player who watches videos, money and gems are doubled.</summary>
internal sealed class SeenChests(RewardDoubling doubling) : ICasesPresentation
{
    private int count;

    /// <summary>The number of chests opened in this session.</summary>
    public static int CountIn(SimulatedSession evening) => ((SeenChests)evening.Get<ICasesPresentation>()).count;

    public async Task Show(OpenedCase opened)
    {
        count++;
        if (opened.DoublingPlacement is null) return;
        foreach (var reward in opened.Rewards.Where(static reward => Constants.Currencies.Exist(reward.ItemId)))
            await doubling.TryMultiply(reward, 2, $"Double {reward.ItemId}");
    }
}
