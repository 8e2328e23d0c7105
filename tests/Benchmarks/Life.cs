/*
 * Simulates players of different skill, eager or frugal, over many days without fighting the
 * duels: ReckonedDuel supplies the results, which are booked through the game's own services. Each
 * day starts a new headless game on the same save folder, so progress passes from day to day
 * through the saves. Within a day, duels alternate with ReturnToLobby, which steps frames and
 * handles popups, and Improve, which claims and upgrades. Figures gather in Day objects and in the
 * dictionaries of the life, and are printed at the end. PrintAll runs one life of each player in
 * full, PrintRates many short ones for the win rates.
 */
using System.Collections.Concurrent;
using System.Diagnostics;
using Farshot.Engine;
using Farshot.Engine.Assets;
using Farshot.Engine.Canvas;
using Farshot.Engine.Models;
using Farshot.Engine.Storage;
using Farshot.Game;
using Farshot.Game.Combat;
using Farshot.Game.Combat.Hits;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core;
using Farshot.Game.Core.Events;
using Farshot.Game.Core.LevelState;
using Farshot.Game.Core.Saving;
using Farshot.Game.Core.Scheduling;
using Farshot.Game.Events;
using Farshot.Game.Features.ActionTournament;
using Farshot.Game.Features.DailyTasks;
using Farshot.Game.Features.Leagues;
using Farshot.Game.Features.Onboarding;
using Farshot.Game.Features.Rating;
using Farshot.Game.Features.Store;
using Farshot.Game.Features.Survival;
using Farshot.Game.Features.WorldClash;
using Farshot.Game.Items.Chests;
using Farshot.Game.Items.Inventory;
using Farshot.Game.Items.Rewards;
using Farshot.Game.Match.Difficulty;
using Farshot.Game.Match.Feats;
using Farshot.Game.Match.Flow;
using Farshot.Game.Match.Ladder;
using Farshot.Game.Match.Progress;
using Farshot.Game.Match.Results;
using Farshot.Game.Menu;
using Farshot.Game.Menu.Lobby;
using Farshot.Game.Modes;
using Farshot.Game.Publisher;
using Farshot.Game.Quests.Tutorials;
using Farshot.Game.Shop;
using Farshot.Game.Shop.Providers;
using Farshot.Game.Tests;
using Farshot.Game.Tests.Match;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Screens;
using Newtonsoft.Json.Linq;
using SkiaSharp;

namespace Farshot.Benchmarks;

/// <summary>
/// Lives a player's first months in a few minutes: he comes every day, fights some duels, whose results are reckoned, and does in
/// between what he would do in the menus. Tells how he fares, and of everything that went wrong.
/// </summary>
internal sealed class Life : IDisposable
{
    private const int Days = 90;
    private const int MostFrames = 1200; // of a return to the lobby, popups included
    private const int MostPopups = 2; // on one return
    private const int Calm = 6; // frames without anything new, and the player goes on
    private const int CalmOfPupil = 14; // a lesson waits a little before it begins
    private const int Patience = 16; // frames that he looks at a popup: whoever is faster has not seen it
    private const double SecondsOfDuel = 25; // around the shots: the search, the way there, the result
    private const double SecondsOfShot = 9;
    /// <summary>
    /// Limits the parallel lives of PrintRates; PrintAll gives each life its own thread.
    /// </summary>
    private const int LivesAtOnce = 4;
    /// <summary>
    /// How many duels PrintRates lists one by one.
    /// </summary>
    private const int FirstDuels = 16;
    private const string Memory = "/dev/shm"; // ninety days of saves are no work for a disk

    /// <summary>
    /// A row begins after the end of the one before: day 1, days 2 to 3, days 4 to 7 and so on.
    /// </summary>
    private static readonly int[] Rows = [1, 3, 7, 14, 30, 60, 90]; // the days that end a row
    /// <summary>
    /// On the evenings of these days the lives meet at the barrier and memory is measured.
    /// </summary>
    private static readonly int[] Weighings = [1, 30, 60, 90];

    /// <summary>Popups that open something new when they come for the first time.</summary>
    private static readonly Dictionary<string, string> Openings = new()
    {
        ["LeagueScreen_Show"] = "League",
        ["HeadshotStartRequired_V2"] = "Headshot Climb",
        ["ActionTournamentStart"] = "Tournament",
        ["SurvivalStart_TutorialScreen"] = "Survival",
        ["WorldClashTutorial"] = "World Clash",
    };

    private static readonly ConcurrentDictionary<string, Model> Models = []; // read once for all lives

    private readonly Skill skill;
    private readonly bool isEager;
    /// <summary>
    /// Already multiplied by 1000, so the daily seeds of two lives do not overlap in runs of up to
    /// 1000 days: number 2 uses 2001, 2002 and so on.
    /// </summary>
    private readonly int luck;
    /// <summary>
    /// Decides the number of duels, the feats in tournaments and the hour at which a day starts.
    /// </summary>
    private readonly Random mood;
    private readonly DirectoryInfo folder = Directory.CreateDirectory(Path.Combine(Directory.Exists(Memory) ? Memory : Path.GetTempPath(), Path.GetRandomFileName()));
    private readonly Dictionary<string, int> errors = [];
    private readonly Dictionary<string, int> popups = [];
    private readonly Dictionary<string, int> crowds = []; // more of them on one return than anybody likes
    private readonly SortedDictionary<int, int> clashes = []; // his places in World Clash, by days
    private readonly Dictionary<string, long> balances = []; // by what was reported
    private readonly List<Day> days = [];
    private readonly List<string> opened = []; // what he has been told about, with his wins then
    private readonly Dictionary<string, long> income = []; // money, by where it came from
    private readonly List<int> tournaments = []; // his points in each
    private readonly List<bool> duels = []; // on the ladder: whether he won
    /// <summary>
    /// When the current day's game starts. Time spent inside the game does not change it.
    /// </summary>
    private DateTimeOffset now = new(2026, 1, 5, 17, 0, 0, TimeSpan.Zero);
    /// <summary>
    /// Replaced every day by Live, and disposed at the end of that day.
    /// </summary>
    private HeadlessGame game = null!;
    private int idleDuels; // since there was something to claim or to improve
    private int claims; // prizes of events that he has taken since he last looked at his equipment

    /// <param name="luck">Another number is another life of the same player.</param>
    private Life(Skill skill, bool isEager, int luck = 0)
    {
        (this.skill, this.isEager, this.luck) = (skill, isEager, luck * 1000);
        // The seed is fixed for a player and a luck, so a run can be repeated. Doubling the length
        // leaves the lowest bit to eagerness: a name of five letters, eager, with luck 1 gives
        // 1000 + 10 + 1 = 1011.
        mood = new(this.luck + skill.Name.Length * 2 + (isEager ? 1 : 0));
    }

    /// <summary>
    /// Needs a day in the list, so Live adds one before anything else.
    /// </summary>
    private Day Today => days[^1];

    private string Name => $"{skill.Name}, {(isEager ? "eager" : "frugal")}";

    private InventoryManager Inventory => Get<InventoryManager>();

    /// <param name="who">Only those whose name begins like that.</param>
    public static void PrintAll(int days = Days, string who = "")
    {
        var watch = Stopwatch.StartNew();
        List<string> heaps = [];
        Life[] lives =
        [
            .. from isEager in new[] { true, false }
               from skill in Skill.All
               let life = new Life(skill, isEager)
               where life.Name.StartsWith(who, StringComparison.Ordinal)
               select life,
        ];
        using (Life first = new(Skill.All[0], isEager: false))
        using (Barrier alone = new(1)) first.TryLive(1, alone); // draws the faces for all, who would wait for each other
        // The barrier runs this action once per meeting, while all the lives stand still with
        // their games alive. The forced collection leaves what is really held, and the division
        // gives the share of one life.
        using (Barrier evenings = new(lives.Length, _ => heaps.Add($"{GC.GetTotalMemory(forceFullCollection: true) / 1024.0 / 1024 / lives.Length:F0} MB")))
        {
            // Each life blocks at the barrier until the others arrive, so all must be running at
            // once; threads of their own guarantee that where a limited pool might not.
            List<Thread> threads = [.. lives.Select(life => new Thread(() => life.TryLive(days, evenings)))];
            threads.ForEach(static thread => thread.Start());
            threads.ForEach(static thread => thread.Join());
        }
        Console.WriteLine("| player           | days    | level | won  | power | opponent | earned  | money   | gems  | gear | stars | parts | league | chests | popups | most | fruit | idle | cups won   | minutes | waits | save |");
        Console.WriteLine("|------------------|---------|-------|------|-------|----------|---------|---------|-------|------|-------|-------|--------|--------|--------|------|-------|------|------------|---------|-------|------|");
        foreach (var life in lives) life.Print();
        foreach (var life in lives)
        {
            life.Tell();
            life.Dispose();
        }
        Console.WriteLine($"\nMemory of a game, collected, on the evenings of days {string.Join(", ", Weighings.Where(day => day <= days))}: {string.Join(", ", heaps)}");
        Console.WriteLine($"{days} days took {watch.Elapsed.TotalSeconds:F0} s");
    }

    /// <summary>Lives the first days of each player many times: how often he wins is then no matter of luck.</summary>
    public static void PrintRates(int days, int times)
    {
        using (Life first = new(Skill.All[0], isEager: false))
        using (Barrier alone = new(1)) first.TryLive(1, alone);
        // The usual row ends below the wanted length, then the length itself: ten days give 1, 3,
        // 7 and 10.
        List<int> ends = [.. Rows.TakeWhile(end => end < days), days];
        var parts = ends.Select((end, row) => $"{(row == 0 ? 1 : ends[row - 1] + 1),2} - {end,2}");
        Console.WriteLine($"| player           | {string.Join(" | ", parts)} | % of the duels 1, 2, 3 …");
        Console.WriteLine($"|------------------|{string.Concat(ends.Select(static _ => "---------|"))}");
        foreach (var isEager in new[] { true, false })
            foreach (var skill in Skill.All)
            {
                Life[] lives = [.. Enumerable.Range(1, times).Select(luck => new Life(skill, isEager, luck))];
                Parallel.ForEach(lives, new() { MaxDegreeOfParallelism = LivesAtOnce }, life =>
                {
                    using Barrier alone = new(1);
                    // A barrier for one lets each life pass its weighing days without waiting. A
                    // shared one could never fill, as only a few lives run at the same time.
                    life.TryLive(days, alone);
                });
                // Pools the days of all lives that fall into each row, so the rate is wins over
                // duels of the whole group. A life that broke off early still gives the days it
                // completed.
                var rates = ends.Select((end, row) => lives.SelectMany(life => life.days.Take(end).Skip(row == 0 ? 0 : ends[row - 1])).ToList())
                    .Select(static part => $"{part.Sum(static day => day.Won) / (float)part.Sum(static day => day.Duels),7:P0}");
                // The percentage of lives that won the duel with this number, rounded down: 7 of
                // 20 prints 35. A life that did not get so far counts as not having won it.
                var first = Enumerable.Range(0, FirstDuels).Select(duel => $"{100 * lives.Count(life => life.duels.ElementAtOrDefault(duel)) / times}");
                Console.WriteLine($"| {lives[0].Name,-16} | {string.Join(" | ", rates)} | {string.Join(" ", first)}");
                foreach (var error in lives.SelectMany(static life => life.errors.Keys).Distinct()) Console.WriteLine($"  {error}");
                foreach (var life in lives) life.Dispose();
            }
    }

    /// <summary>
    /// The saves go with the life, so it can be disposed only after its last day.
    /// </summary>
    public void Dispose() => folder.Delete(recursive: true);

    private T Get<T>() where T : class => game.Host.Services.Get<T>();

    /// <param name="evenings">On some days all wait for each other, and their games are weighed together.</param>
    private void TryLive(int length, Barrier evenings)
    {
        // An exception ends this life but not the others. The error is kept for the report, with
        // the day on which it happened.
        try { Live(length, evenings); }
        catch (Exception error)
        {
            errors[$"On day {days.Count}: {error}"] = 1;
            // The broken day lacks its closing values, so it is taken out before the tables are
            // made.
            days.RemoveAt(days.Count - 1);
            // Without leaving the barrier, the failed life would keep the others waiting forever
            // on the next weighing day.
            evenings.RemoveParticipant();
        }
    }

    private void Live(int length, Barrier evenings)
    {
        for (var day = 0; day < length; day++)
        {
            days.Add(new());
            // A new game reads what the one of the day before has saved in the folder. The seed
            // changes with the day, so the days do not repeat each other.
            using (game = new(seed: luck + day + 1, new DataFolder(folder.FullName)) { Delta = 0.1 })
            {
                // Set before Start, so that services and loading already see the right day.
                game.Clock.SetUtcNow(now);
                Start();
                if (isEager) VisitStore();
                // The upper bound is exclusive, so this means four to eight duels.
                for (var duel = mood.Next(4, 9); duel > 0; duel--)
                {
                    Fight();
                    ReturnToLobby();
                    Improve();
                }
                FightInCups();
                EndDay();
                // Stands inside the using block, so the game is still in memory when it is
                // weighed.
                if (Weighings.Contains(day + 1)) evenings.SignalAndWait();
            }
            // Counted from the date and not from the last start, so the hour stays between 17 and
            // 20 instead of drifting: a draw of 0.5 means 18:30 on the next day.
            now = now.Date.AddDays(1).AddHours(17 + mood.NextDouble() * 3);
        }
    }

    private void Start()
    {
        // Brings up the day's game in a fixed order: services with their replacements, loaders,
        // settings, the audit, the listener for income, and then the loading itself. It returns
        // when the lobby is calm and the first round of claims is done.
        game.Host.Install(GameScope.Install, services =>
        {
            services.Add<ExperiencedPlayer>();
            services.Add<SeenChests>();
            services.Add(new Videos(isEager));
        });
        // A model is loaded from its file when a life first asks for it and is then shared by all
        // lives, also between threads.
        game.Host.Assets.Add(new AssetLoader<Model>(static name => Models.GetOrAdd(name, static name => ModelImporter.Load(AssetFolder.PathOf(name)))));
        game.Host.Assets.Add(new AssetLoader<Picture>(static _ => new Unseen()));
        var configs = Get<RemoteConfigsManager>();
        configs.Get<AppRaterRemoteConfig>().IsEnabled = false;
        configs.Get<GameRemoteConfig>().SkipLobbyUntilLevel = 0; // no duel is really fought
        Get<DatabaseManager>().Provide("AskPermission", "true");
        // Comes before loading, so it compares the saved balances with the reports of the evening
        // before, including those written after that day's last audit. On the first day it merely
        // records the starting balances.
        Audit(isFirst: days.Count == 1);
        // Books gains of money as income, by placement. Spending has a negative change and is
        // dropped, as is money from the armory. A missing placement becomes an empty text, because
        // a dictionary takes no null as a key.
        Inventory.OnStateChanged += change =>
        {
            if (change.Id != Constants.Currencies.Money || change.Delta <= 0 || change.Payload.Placement is Placements.Armory) return;
            Today.Earned += change.Delta;
            var source = change.Payload.Placement ?? "";
            income[source] = income.GetValueOrDefault(source) + change.Delta;
        };
        game.Loop.Enter(() =>
        {
            Get<TutorialManager>().CompleteFirstLoadSequence();
            Get<AppLoader>().Run().Forget();
        });
        ReturnToLobby();
        // Counts neither as a return from a duel nor as an idle one.
        Improve(isAfterDuel: false);
    }

    /// <summary>As a match does it, but for the match.</summary>
    private void Fight()
    {
        // The match is computed from the ladder before the state changes, and the duel is reckoned
        // after the level state and the feats have been started. Skill depends on the number of
        // duels fought so far, which is why the result is added to the list only after the match.
        var (ladder, states) = (Get<TournamentsManager>(), Get<GameStateManager>());
        TemporaryLevelInfo match = null!;
        ReckonedDuel duel = null!;
        game.Loop.Enter(() =>
        {
            match = ladder.ComputeTemporaryLevelInfo();
            states.SetState(GameState.Match);
            Get<LevelStateManager>().CreateState();
            Get<ActionFeatsController>().Model.StartGame();
            duel = new(game.Host.Services, match, skill.After(duels.Count));
        });
        // A duel of four shots takes 25 + 4 * 9 = 61 seconds.
        Spend(SecondsOfDuel + duel.Shots * SecondsOfShot);
        game.Loop.Enter(() =>
        {
            // Hits are scored before the ladder and the rewards are settled, as in a match, where
            // they come before its end.
            Score(duel);
            ladder.TryFinishMatch(match, duel.IsWon);
            if (duel.IsWon) Win(match, duel);
            else Lose(match);
        });
        duels.Add(duel.IsWon);
        Today.Duels++;
        (Today.Power, Today.EnemyPower, Today.Won) = (Today.Power + match.PlayerPower, Today.EnemyPower + match.EnemyPower, Today.Won + (duel.IsWon ? 1 : 0));
        game.Step();
        game.Loop.Enter(() =>
        {
            Get<LevelStateManager>().ClearState();
            states.SetState(GameState.MainMenu);
        });
    }

    /// <summary>Once a day into the ring and once onto the pillars, as soon as they are open.</summary>
    private void FightInCups()
    {
        Enter(static cups => cups.FightInRing());
        Enter(static cups => cups.FightOnPillars());

        // Tries one cup. If it was not fought, nothing is counted and no time passes; otherwise
        // the duel's time is spent in the match state, and the way back to the lobby follows as
        // after any duel.
        void Enter(Func<Cups, Task<bool>> fight)
        {
            Cups cups = new(game.Host.Services, skill);
            var isFought = false;
            game.Play(async () =>
            {
                // Play finishes this block before it returns, so the flag can be read right after
                // it.
                isFought = await fight(cups);
                await cups.ClaimTokens();
            });
            if (!isFought) return;
            (Today.Cups, Today.CupsWon) = (Today.Cups + 1, Today.CupsWon + (cups.IsWon ? 1 : 0));
            game.Loop.Enter(() => Get<GameStateManager>().SetState(GameState.Match));
            Spend(SecondsOfDuel + cups.Shots * SecondsOfShot);
            game.Loop.Enter(() => Get<GameStateManager>().SetState(GameState.MainMenu));
            ReturnToLobby();
            Improve();
        }
    }

    /// <summary>
    /// Passes the blows of the reckoned duel to the systems that live on them: head hits as events,
    /// damage as points for the headshot event and the league, and single hits as feats. Amounts of
    /// zero are not passed on as points.
    /// </summary>
    private void Score(ReckonedDuel duel)
    {
        var (events, feats) = (Get<EventsManager>(), Get<ActionFeatsController>());
        var (headshots, leagues, points) = (Get<IHeadshotEvent>(), Get<ILeaguesSystem>(), Get<ILeaguesExperienceHandler>());
        for (var head = 0; head < duel.Heads; head++) events.Fire(new HeadshotMadeEvent(true, new()));
        if (headshots.IsActive && duel.HeadDamage > 0) headshots.AddScore(duel.HeadDamage, "Battle");
        if (leagues.IsReadyToBeUnlocked && duel.Damage > 0)
        {
            points.AddTemporaryExp(duel.Damage);
            points.AddExp(duel.Damage, new("Battle"));
        }
        if (!feats.IsEnabled) return;
        for (var hit = 0; hit < duel.Hits; hit++) Earn(ActionFeat.Shooter);
        // A duel with three hits and one of them counted in Heads asks for Shooter three times and
        // for Pinhead once.
        for (var head = 0; head < duel.Heads; head++) Earn(ActionFeat.Pinhead);

        void Earn(ActionFeat feat)
        {
            if (feats.Model.IsActionEnabled(feat)) feats.Model.GetActionReward(feat);
        }
    }

    /// <summary>
    /// Books a win with each system that follows it: reward, progress, difficulty, sources of
    /// points and the tournament.
    /// </summary>
    private void Win(TemporaryLevelInfo match, ReckonedDuel duel)
    {
        new MatchRewardReceiver(Get<IRewardsManager>(), Get<ActionFeatsController>(), Get<EventsManager>()).ReceiveReward(match, Placements.BattleFinish)
            .Forget();
        Get<GameplayManager>().AddWin(match.WeaponTypeAttribute, match.ArenaId, duel.HealthLeft, duel.Shots, GameType.Regular);
        Get<LevelDifficultyService>().RecordSuccess();
        foreach (var source in Get<IReadOnlyList<IWinPoints>>()) source.GetWon();
        ScoreInTournament(match.ArenaId);
    }

    /// <summary>Most wins bring some of the feats that count: about 25 points. Whoever watches videos gets them twice.</summary>
    private void ScoreInTournament(string arena)
    {
        var scoring = Get<ActionTournamentScoringModel>();
        // All three must agree that the event is running; otherwise the win brings nothing here.
        if (!scoring.Enabled || !scoring.EventInProgress || !Get<ActionTournamentController>().IsEventInProgress) return;
        scoring.StartMatch(arena);
        scoring.TryApplyRandomReward();
        // Each feat has a chance of 40%, drawn separately, so one win can bring several or none.
        foreach (var feat in scoring.ComboFeatRewards.Keys)
            if (mood.NextDouble() < 0.4) scoring.ProcessAction(feat);
        // Read before the points are applied, so the amount of this match is still known for the
        // second helping: 25 points become 50 for the eager player.
        var points = scoring.CurrentMatchScore;
        scoring.ApplyEarnedPoints();
        if (isEager) scoring.AddPoints(points);
    }

    private void Lose(TemporaryLevelInfo match)
    {
        // The debt is opened before the loss is booked and paid after it.
        Get<IMatchLoseViewController>().Owe();
        Get<GameplayManager>().AddLose(match.WeaponTypeAttribute, match.ArenaId, GameType.Regular);
        Get<LevelDifficultyService>().RecordFailure();
        Get<IMatchLoseViewController>().Pay();
    }

    /// <summary>Lets so much time pass on a quiet page.</summary>
    private void Spend(double seconds)
    {
        Today.Seconds += seconds;
        // The clock moves by at most ten seconds per frame, so timers in the game get their turn:
        // 61 seconds become six frames of ten and one of one second. Zero seconds step no frame.
        for (; seconds > 0; seconds -= 10)
        {
            game.Clock.Advance(Math.Min(seconds, 10));
            game.Step();
        }
    }

    /// <summary>
    /// Steps frames until the lobby has been calm for long enough, attending to whatever blocks it
    /// in between. Popups are recognized by the scheduler's log lines, so the form of those lines
    /// matters here. What was seen goes into the day's counters, and returns with too many popups
    /// are kept as crowds.
    /// </summary>
    private void ReturnToLobby()
    {
        // Reading starts at the current end of the log, so lines from before this return are not
        // counted again.
        var (scheduler, states, line) = (Get<SchedulerSystem>(), Get<GameStateManager>(), game.Lines.Count);
        List<string> seen = [];
        var known = opened.Count;
        // As long as any lesson is incomplete, the calm must last 14 frames instead of 6, or he
        // would leave before it begins.
        var patience = Lessons.All.All(lesson => Get<TutorialManager>().IsSequenceComplete(lesson.Id)) ? Calm : CalmOfPupil;
        for (var (frame, calm, looked) = (0, 0, 0); calm < patience; frame++)
        {
            // A lobby that never becomes calm ends the life here; TryLive catches the exception,
            // and the last log lines go into its message.
            if (frame == MostFrames) throw new TimeoutException($"{Name}: no way back to the lobby:\n{string.Join("\n", game.Lines.TakeLast(12))}");
            game.Step();
            for (; line < game.Lines.Count; line++)
            {
                // A line that ends in "[Scheduler] Entity Foo started" splits into two parts, and
                // the first word of the second, "Foo", is the popup. Anything else is skipped.
                if (game.Lines[line].Split("[Scheduler] Entity ") is not [_, var entity] || !entity.EndsWith(" started", StringComparison.Ordinal)) continue;
                var popup = entity.Split(' ')[0];
                if (popup == LobbyTab.LobbyTabShow) continue;
                if (game.Lines.ElementAtOrDefault(line + 1) == game.Lines[line].Replace(" started", " ended")) continue; // nothing to show after all
                popups[popup] = popups.GetValueOrDefault(popup) + 1;
                seen.Add(popup);
                if (Openings.TryGetValue(popup, out var feature)) Meet(feature);
            }
            // Calm frames must follow each other: one busy frame sets the count back to zero.
            calm = scheduler.IsInIdle(true) && !scheduler.IsHeldBack && states.CurrentState is GameState.MainMenu ? calm + 1 : 0;
            looked = calm == 0 ? looked + 1 : 0;
            // He acts on every sixteenth frame in a row that is not calm: 16, 32, 48. Between two
            // actions the screen has time to react.
            if (looked > 0 && looked % Patience == 0) Attend();
        }
        // Two or more novelties on one return are noted as a crowd, even if the popups themselves
        // were few.
        if (opened.Count > known + 1) crowds[$"opened {string.Join(" + ", opened.Skip(known))}"] = 1;
        // Taken once calm is reached, so tasks of the popups just closed no longer count.
        Today.Waits = Math.Max(Today.Waits, game.Loop.Tasks.Waiting);
        Today.Popups += seen.Count;
        Today.MostPopups = Math.Max(Today.MostPopups, seen.Count);
        if (seen.Count <= MostPopups) return;
        var crowd = string.Join(" + ", seen);
        crowds[crowd] = crowds.GetValueOrDefault(crowd) + 1;
    }

    /// <summary>He learns that there is something; only the first time counts.</summary>
    private void Meet(string feature)
    {
        // Entries look like "12: League", with the wins first. Comparing with the colon and the
        // space keeps a name from matching the end of a longer one.
        if (!opened.Exists(entry => entry.EndsWith($": {feature}", StringComparison.Ordinal))) opened.Add($"{Get<GameplayManager>().GlobalGamesWon}: {feature}");
    }

    /// <summary>Does what there is to do on the page or the popup that lies on top, or closes it.</summary>
    private void Attend()
    {
        // With neither the main menu ready nor a page open, a click would come too early.
        if (!Get<GameStateManager>().IsMainMenuReady && !MainMenuTabManager.IsPage(Get<GameStateManager>().CurrentState)) return;
        // A lesson goes before everything else, since it waits for a click on its active step.
        if (game.World.GetAll<MenuLesson>().Count > 0 && game.World.GetAll<TutorialStepInteractableAnchor>().Find(static step => step.IsActivated) is { } step)
        {
            // A step named "Foo.Bar" is recorded as "lesson Foo", so all steps of a lesson count
            // as one novelty.
            if (!step.Id.StartsWith("FirstUpgrade")) Meet($"lesson {step.Id.Split('.')[0]}"); // it goes on with what brought him to the armory
            game.Click(step.Object);
            return;
        }
        // Looks through the layers from the highest down to BackPopup, and within a layer from the
        // last child to the first, for the first active object with a screen on it. That is the
        // one lying on top.
        var top = Enum.GetValues<UILayer>().Where(static layer => layer >= UILayer.BackPopup).OrderDescending()
            .SelectMany(layer => Get<UiLayers>()[layer].Object.Children.Reverse())
            .FirstOrDefault(static screen => screen.Active && (screen.Get<AbstractScreen>() is not null || screen.Get<UiScreenBase>() is not null));
        if (top is null)
        {
            // No popup is open, so he stands on some other page and goes back to the lobby's tab.
            game.Loop.Enter(() => Get<IMainMenuTabManager>().SwitchToTab(GameState.MainMenu).Forget());
            return;
        }
        // The place is read before the click below claims the reward and the event moves on.
        if (top.Get<WorldClashRewardsView>() is not null && Get<WorldClashLifecycleController>().State is EventState.FinishRequired)
            clashes[days.Count] = PlaceInClash();
        // Lists the buttons in order of preference, and the first active one is clicked: the
        // tournament table is claimed if possible and otherwise closed. An empty list means a
        // screen without special treatment, which is simply closed. A listed screen whose buttons
        // are all inactive is left for the next attempt.
        Button[] ways = (top.Get<AbstractScreen>() as Component ?? top.Get<UiScreenBase>()) switch
        {
            TournamentStartView start => [start.StartButton],
            TournamentTableView table => [table.ClaimButton, .. table.CloseButtons],
            TournamentPrizesView prizes => [prizes.ClaimButton],
            ActionTournamentBaseView other => [.. other.CloseButtons],
            WorldClashRewardsView rewards => [rewards.ClaimButton, rewards.CloseButton],
            WorldClashTeamSelectionView teams => [teams.StartButton, teams.First.Button],
            SurvivalLobbyScreen pillars => [pillars.Table.ClaimButton, pillars.ExitButton],
            _ => [],
        };
        if (Array.Find(ways, static way => way.Object.IsActiveInTree) is { } way)
        {
            // The score is noted before the click hands out the prizes.
            if (top.Get<TournamentPrizesView>() is not null) tournaments.Add(Get<ActionTournamentScoringModel>().CurrentPlayerScore);
            if (way == PrizeOn(top)) claims++;
            game.Click(way.Object);
        }
        else if (ways.Length > 0) return; // not yet
        else if (top.Get<AbstractScreen>() is { } screen) game.Loop.Enter(screen.Close);
        else game.Loop.Enter(top.Require<UiScreenBase>().Close);
    }

    /// <summary>The button that hands out what an event has brought.</summary>
    private static Button? PrizeOn(SceneObject screen) =>
        screen.Get<TournamentTableView>()?.ClaimButton ?? screen.Get<TournamentPrizesView>()?.ClaimButton
            ?? screen.Get<WorldClashRewardsView>()?.ClaimButton ?? screen.Get<SurvivalLobbyScreen>()?.Table.ClaimButton;

    /// <summary>
    /// Returns 0 if there is no player in the event. Ranks count from zero, so the best score gives
    /// place 1.
    /// </summary>
    private int PlaceInClash()
    {
        if (Get<WorldClashDataModel>() is not { Player: { } player } clash) return 0;
        var team = clash.CalculateTeamsScores()[player.OnFirstTeam];
        return team.GetRank(team.MemberScores[^1].Score) + 1;
    }

    /// <summary>Takes what there is to take, and spends his money on what he wears.</summary>
    private void Improve(bool isAfterDuel = true)
    {
        // Claims first and upgrades after, so that the gear can use what the claims have just
        // brought. Whether the round was fruitful is judged after the return to the lobby, as
        // popups on the way can bring prizes and chests too.
        var done = 0;
        game.Play(async () =>
        {
            done = await ClaimTasks() + await ClaimLeague() + await OpenCostume();
            if (!Get<IFtueLocks>().IsInventoryLocked) done += new Gear(game.Host.Services).Improve();
        });
        ReturnToLobby();
        // The count runs through the whole day, and Today.Chests holds its value from the last
        // round; a difference means that chests were opened since. Both start at zero with a new
        // day.
        var chests = ((SeenChests)Get<ICasesPresentation>()).Count;
        var isIdle = done + claims == 0 && chests == Today.Chests; // a chest on the way home is something, too
        claims = 0;
        Today.Chests = chests;
        // Anything useful ends the streak of idle duels, also at the start of a day. The streak
        // itself goes on over nights.
        if (!isIdle) idleDuels = 0;
        if (!isAfterDuel) return;
        if (isIdle) idleDuels++;
        else Today.Fruitful++;
        Today.Returns++;
        Today.Idle = Math.Max(Today.Idle, idleDuels);
    }

    /// <summary>
    /// Counts the tasks and point rewards that could really be taken; those refused add nothing.
    /// Without a configuration for the day there is nothing to claim.
    /// </summary>
    private async Task<int> ClaimTasks()
    {
        var (tasks, done) = (Get<DailyTasksManager>(), 0);
        if (tasks.ActualTasksConfig is not { } day) return 0;
        // Fired before the claims, so a task that waits for a video can be claimed in the same
        // round.
        if (isEager) Get<EventsManager>().Fire(new RewardedTaskVideoWatchedEvent());
        foreach (var task in day.Tasks) done += tasks.TryClaimTask(task) ? 1 : 0;
        // The keys are copied first, because claiming may change the dictionary while it is walked
        // through.
        foreach (var points in day.ClaimedRewards.Keys.ToList()) done += await tasks.TryClaimReward(points, game.World.Persistent) ? 1 : 0;
        return done;
    }

    /// <summary>Puts the shards of the tournament into its costume, a part after the other.</summary>
    /// <returns>How many cards they have brought.</returns>
    private async Task<int> OpenCostume()
    {
        var (store, cards) = (Get<ActionTournamentStoreModel>(), 0);
        if (store.Costume is null || !Get<ActionTournamentScoringModel>().EventInProgress) return 0;
        store.GiveShards(Get<ActionTournamentScoringModel>().CurrentPlayerScore);
        // Goes on until the shards are used up, all parts are at their limit or the store refuses;
        // without the break, a refusal would repeat forever.
        while (store.CurrentShardsAmount > 0 && !store.AreAllItemsMaxedOut)
        {
            var closed = ActionTournamentStoreModel.Slots.Select(slot => (slot, State: store.GetCardConfig(slot))).Where(static part => !part.State.IsOnMaxStars);
            // Locked parts go before unlocked ones, and among them the one with the most shards:
            // with 30 and 10 in two locked parts and 50 in an unlocked one, the 30 is chosen. So a
            // part is finished before the next is begun.
            var use = await store.UseShards(closed.MaxBy(static part => part.State.Unlocked ? -1 : part.State.ShardsAllocated).slot);
            if (use is ShardsUse.Refused) break;
            // Shards that were merely put in do not finish a card and are not counted.
            if (use is not ShardsUse.Allocated) cards++;
        }
        return cards;
    }

    private async Task<int> ClaimLeague()
    {
        var (rewards, done) = (Get<LeagueRewardsManager>(), 0);
        if (!Get<LeaguesSystem>().IsUnlocked) return 0;
        // The last milestone is left out: with five of them, 0 to 3 are tried. The eager player
        // claims with the video flag set.
        for (var milestone = 0; milestone < rewards.LeagueMilestonesAmount - 1; milestone++) done += await rewards.TryClaim(milestone, isRv: isEager) ? 1 : 0;
        if (!Get<LeaguesExperienceManager>().IsPromotionOpen) return done;
        await Get<LeaguesPromotePipelineController>().ExecutePromotePipeline();
        // A promotion counts as one more thing done.
        return done + 1;
    }

    /// <summary>Takes every gift, and buys chests for his gems, and gems when money is of no other use.</summary>
    private void VisitStore() => game.Play(async () =>
    {
        // Until the store is unlocked, the visit ends here.
        if (Get<IFtueLocks>().IsStoreLocked) return;
        var (cashier, providers, offers) = (Get<Cashier>(), Get<OfferProviders>(), Get<IOffersManager>());
        foreach (var gift in providers.Gifts.Where(static gift => gift is { IsOffered: true, IsResting: false }).ToList())
            await cashier.Sell(gift.Offer, new(Placements.Store), game.World.Persistent);
        // Gems are bought for money if every item he wears is at its top level; items in the bag
        // do not matter. This comes before the chests, so the new gems can be spent on them at
        // once.
        if (Inventory.GetItems().All(static item => !item.IsEquipped || item.IsOnMaxLevel)) await BuyAll(OfferLists.Gems);
        await BuyAll(OfferLists.Chests);

        async Task BuyAll(string list)
        {
            // Starts with the last offer of the list and buys it again and again until its price
            // is out of reach or the sale fails, then takes the one before it.
            foreach (var offer in Get<OffersConfig>().GetOffers(list).Reverse())
                while (offers.GetPriceStatus(offer) is { IsAvailableToPurchase: true }
                    && await cashier.Sell(offer, new(Placements.Store), game.World.Persistent)) { }
        }
    });

    /// <summary>
    /// Closes the day's figures while the services still run, then quits. The game's errors and the
    /// size of the save are read after that, so what quitting itself causes or writes is included.
    /// </summary>
    private void EndDay()
    {
        Audit();
        (Today.Level, Today.Money, Today.Gems) = (Get<GameplayManager>().GlobalGamesWon + 1, Inventory.MoneyWallet.Balance, Inventory.GemsWallet.Balance);
        // Averages over the worn items need at least one of them.
        Today.Stars = (float)Inventory.GetItems().Where(static item => item.IsEquipped).Average(static item => item.Stars);
        Today.Gear = (float)Inventory.GetItems().Where(static item => item.IsEquipped).Average(static item => item.Level);
        Today.Costume = Inventory.GetItems().Count(item => ActionTournamentCostumes.All.Any(costume => costume.Look.Contains(item.Id)));
        Today.League = Get<LeagueSaveDataManager>().SaveData.LeagueIndex + 1;
        // The total of the day, replacing the value that Improve has kept between its rounds.
        Today.Chests = ((SeenChests)Get<ICasesPresentation>()).Count;
        game.Quit();
        foreach (var error in game.Errors) errors[error] = errors.GetValueOrDefault(error) + 1;
        Today.Save = folder.EnumerateFiles("*.database", SearchOption.AllDirectories).Sum(static file => file.Length);
    }

    /// <summary>What the game has reported is what he has.</summary>
    private void Audit(bool isFirst = false)
    {
        // The list is made before the loop, as each file is deleted once it is read. The deletion
        // also keeps a transaction from being counted in two audits.
        foreach (var report in folder.EnumerateFiles("events*.jsonl").ToList())
        {
            foreach (var line in File.ReadLines(report.FullName).Select(JObject.Parse).Where(static line => (string?)line["event"] == "item_transaction"))
            {
                var (item, units) = ((string)line["item"]!, (long)line["units"]!);
                // Adds what came in and subtracts what went out, on top of the balance of the last
                // audit.
                balances[item] = balances.GetValueOrDefault(item) + ((string?)line["type"] == "In" ? units : -units);
            }
            report.Delete();
        }
        foreach (var currency in Constants.Currencies.Values.Except(Constants.Currencies.IgnoredInAnalytics))
        {
            var balance = Inventory.GetItemAmount(currency);
            // With 100 at the last audit and reports of 50 in and 30 out, 120 is expected; a
            // wallet of 125 leaves a surplus of 5. A negative surplus means that less is there
            // than was reported.
            var surplus = balance - balances.GetValueOrDefault(currency);
            if (surplus != 0 && !isFirst) errors[$"{currency}: {surplus} more than was reported, on day {days.Count}"] = 1;
            // The real balance becomes the new base, so a difference is reported once and not
            // again at each later audit.
            balances[currency] = balance;
        }
    }

    private void Print()
    {
        var first = 0;
        // The condition is checked anew for each row and sees the moved start, so the rows stop
        // when the days are used up: ten days end with the row 8 - 10.
        foreach (var end in Rows.TakeWhile(end => first < days.Count))
        {
            var part = days.GetRange(first, Math.Min(end, days.Count) - first);
            // Amounts that are held, such as level and money, come from the last day of the row,
            // while amounts that pile up are summed over all its days.
            var (last, duels) = (part[^1], part.Sum(static day => day.Duels));
            Console.WriteLine(
                $"| {Name,-16} | {first + 1,2} - {first + part.Count,2} | {last.Level,5} | {part.Sum(static day => day.Won) / (float)duels,4:P0} | "
                + $"{part.Sum(static day => day.Power) / duels,5} | {part.Sum(static day => day.EnemyPower) / duels,8} | {part.Sum(static day => day.Earned),7} | "
                + $"{last.Money,7} | {last.Gems,5} | {last.Gear,4:F0} | {last.Stars,5:F1} | {last.Costume,5} | {last.League,6} | "
                + $"{part.Sum(static day => day.Chests),6} | {part.Sum(static day => day.Popups),6} | {part.Max(static day => day.MostPopups),4} | "
                + $"{part.Sum(static day => day.Fruitful) / (float)part.Sum(static day => day.Returns),5:P0} | "
                + $"{part.Max(static day => day.Idle),4} | "
                + $"{part.Sum(static day => day.CupsWon),3} of {part.Sum(static day => day.Cups),3} | "
                + $"{part.Sum(static day => day.Seconds) / 60,7:F0} | {part.Max(static day => day.Waits),5} | {last.Save / 1024,4} |");
            first += part.Count;
        }
    }

    private void Tell()
    {
        Console.WriteLine($"\n{Name}: popups {string.Join(", ", popups.OrderByDescending(static popup => popup.Value).Select(static popup => $"{popup.Key} {popup.Value}"))}");
        Console.WriteLine($"  opened, after so many wins: {string.Join(", ", opened)}");
        Console.WriteLine($"  places in World Clash: {string.Join(", ", clashes.Values)}; points in tournaments: {string.Join(", ", tournaments)}");
        // At least 1, so that a life without income does not divide by zero.
        var total = Math.Max(1, income.Values.Sum());
        // Whole percentages, rounded down, so they can add up to less than 100.
        var sources = income.OrderByDescending(static source => source.Value).Select(source => $"{source.Key} {100 * source.Value / total} %");
        Console.WriteLine($"  money from {string.Join(", ", sources)}");
        foreach (var (crowd, times) in crowds.OrderByDescending(static crowd => crowd.Value)) Console.WriteLine($"  {times} times at once: {crowd}");
        foreach (var (error, times) in errors) Console.WriteLine($"  {times} times: {error}");
    }

    /// <summary>
    /// The first group is counted up while the day runs, and EndDay fills in the second. An
    /// instance belongs to one life, whose single thread writes it.
    /// </summary>
    private sealed class Day
    {
        public int Duels { get; set; }
        public int Won { get; set; }
        /// <summary>
        /// A sum over the ladder duels, like EnemyPower; Print divides both by the number of duels.
        /// </summary>
        public int Power { get; set; }
        public int EnemyPower { get; set; }
        /// <summary>
        /// Time in duels and cups on the game's clock; frames in the lobby are not in it.
        /// </summary>
        public double Seconds { get; set; }
        public int Popups { get; set; }
        public int MostPopups { get; set; }
        public int Idle { get; set; }
        public int Returns { get; set; }

        /// <summary>Returns on which there was something to claim or to improve.</summary>
        public int Fruitful { get; set; }
        public int Cups { get; set; }
        public int CupsWon { get; set; }

        /// <summary>Tasks that wait for something, at most, on a calm lobby.</summary>
        public int Waits { get; set; }
        public long Earned { get; set; }

        // At its end:
        public int Level { get; set; }
        public long Money { get; set; }
        public long Gems { get; set; }
        public float Stars { get; set; }
        public float Gear { get; set; }
        public int Costume { get; set; }
        public int League { get; set; }
        /// <summary>
        /// Also changed during the day: Improve keeps the last known count here to notice new
        /// chests.
        /// </summary>
        public int Chests { get; set; }
        public long Save { get; set; }
    }

    /// <summary>He opens chests at once, and does not look at what is in them.</summary>
    private sealed class SeenChests : ICasesPresentation
    {
        /// <summary>
        /// Starts at zero every day, because Start installs a new instance with each game.
        /// </summary>
        public int Count { get; private set; }

        public Task Show(OpenedCase opened)
        {
            Count++;
            return Task.CompletedTask;
        }
    }

    /// <summary>Nobody looks: pictures need no pixels.</summary>
    private sealed class Unseen : Picture
    {
        /// <summary>
        /// Layout gets a fixed size, though no picture is ever loaded.
        /// </summary>
        public override float Width => 64;
        public override float Height => 64;

        protected override SKImage PixelsFor(Painter painter, float pixelWidth) => throw new NotSupportedException("Nothing is drawn in a simulated life.");
    }

    /// <summary>He watches every video to its end, or none.</summary>
    private sealed class Videos(bool isWatched) : IAdvertisementsManager
    {
        /// <summary>
        /// Answers at once, so no frames pass for a video. The frugal player's false means that it
        /// was not watched to its end.
        /// </summary>
        public Task<bool> ShowRewarded(string adPlacement) => Task.FromResult(isWatched);
        public void ShowInterstitial(string adPlacement) { }
    }
}
