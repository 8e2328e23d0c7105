using System.Diagnostics;
using System.Runtime;
using System.Runtime.InteropServices;
using Farshot.Engine;
using Farshot.Engine.Desktop;
using Farshot.Engine.Desktop.World;
using Farshot.Game.App.Loading;
using Farshot.Game.App.Quality;
using Farshot.Game.Combat.Equipment;
using Farshot.Game.Core;
using Farshot.Game.Core.Scheduling;
using Farshot.Game.Core.Time;
using Farshot.Game.Features.ActionTournament;
using Farshot.Game.Features.ActionTournament.Screens;
using Farshot.Game.Features.Armory;
using Farshot.Game.Features.Headshot;
using Farshot.Game.Features.Headshot.Saves;
using Farshot.Game.Features.Leagues;
using Farshot.Game.Features.Leagues.Screens;
using Farshot.Game.Features.Store;
using Farshot.Game.Features.Survival;
using Farshot.Game.Features.Survival.Saves;
using Farshot.Game.Features.Tourneys;
using Farshot.Game.Features.Tourneys.Screens;
using Farshot.Game.Features.WorldClash;
using Farshot.Game.Features.WorldClash.Saves;
using Farshot.Game.Items;
using Farshot.Game.Items.Chests;
using Farshot.Game.Items.Inventory;
using Farshot.Game.Items.Persons;
using Farshot.Game.Items.Rewards;
using Farshot.Game.Match.Results;
using Farshot.Game.Menu;
using Farshot.Game.Menu.Header;
using Farshot.Game.Menu.Portraits;
using Farshot.Game.Menu.Rewards;
using Farshot.Game.Publisher;
using Farshot.Game.Shop.Popups;
using Farshot.Game.Shop.Providers;
using Farshot.Game.Tests.Menu;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Screens;
using SkiaSharp;

namespace Farshot.Benchmarks;

/// <summary>
/// Benchmark of opening screens, for a player with much progress: the main thread's time in the first second, and the longest frames.
/// Files are read and decoded on other threads, as in a window. Only a published, precompiled build gives realistic numbers for the
/// first opening.
/// </summary>
internal sealed class Screens : IDisposable
{
    private const int Frames = 90;
    private const int Second = 60;
    private const int MeasuredFrames = 60; // of an open screen

    private readonly MenuGame menu = new(wins: 64);
    private readonly SKNoDrawCanvas nowhere = new(1080, 1920);
    private readonly DesktopWindow? window;
    private readonly WorldRenderer? world;
    private readonly CanvasOutput? output;

    /// <param name="isInWindow">Includes the drawing, and measures the CPU time of all cores for a frame of the open screen.</param>
    private Screens(bool isInWindow)
    {
        if (!isInWindow) return;
        window = new(menu.Game.Host, "Benchmark");
        world = new(menu.Game.Host);
        output = new(menu.Game.Host, world);
        window.Layers.AddRange([world.Draw, output.Draw]);
    }

    private (string Name, Action Prepare, Action Open)[] All =>
    [
        ("lobby", Nothing, Nothing), Page(GameState.Store), Page(GameState.Ranked), Page(GameState.Armory), Page(GameState.DailyTasks),
        ("feats", Nothing, () => Enter(GameState.DiscoveryActions)),
        ("item of the armory", () => Enter(GameState.Armory), () => menu.Game.World.GetAll<ArmoryPage>().Single().ChosenCard.Open("AcademyStarAxe")),
        ("settings", Nothing, () => Get<UIService>().TryGetScreen<HeaderBarView>()!.Settings.PointerClick(default)),
        ("portraits", Nothing, () => Get<UiManager>().ShowUiElement<PortraitScreen>(UILayer.FrontPopup)),
        ("league", Nothing, () => Get<UiManager>().ShowUiElement<LeagueScreen>(UILayer.MiddlePopup)),
        ("all leagues", Nothing, () => Get<UiManager>().ShowUiElement<AllLeaguesScreen>(UILayer.FrontPopup)),
        ("headshot: invitation", () => Climb(hours: 0), () => Get<HeadshotFlow>().ShowLesson().Forget()),
        ("headshot: tower", () => Climb(hours: 40), () => Get<HeadshotFlow>().ShowTower().Forget()),
        ("headshot: waiting", () => Climb(hours: 90), () => Get<HeadshotFlow>().ShowWaiting().Forget()),
        ("clash: invitation", () => Clash(hours: 10), () => Get<WorldClashFlow>().ShowHelp().Forget()),
        ("clash: teams", () => Clash(hours: 10), () => Get<WorldClashFlow>().ShowTeams().Forget()),
        ("clash: board", () => Clash(hours: 51.6), () => Get<WorldClashFlow>().ShowLeaderboard().Forget()),
        ("clash: missions", () => Clash(hours: 51.6), () => Get<WorldClashFlow>().ShowRewards().Forget()),
        ("clash: rewards", () => Clash(hours: 101), () => Get<WorldClashFlow>().ShowRewards().Forget()),
        ("tournament: invitation", Compete, () => Get<ActionTournamentStartViewController>().ShowView().Forget()),
        ("tournament: table", Compete, () => Get<ActionTournamentLeaderboardViewController>().ShowView().Forget()),
        ("tournament: costume", Compete, () => Get<ActionTournamentStoreViewController>().ShowView().Forget()),
        ("tournament: rewards", Compete, () => Get<ActionTournamentRewardsViewController>().ShowView().Forget()),
        ("survival: invitation", Survive, () => Get<SurvivalFlow>().ShowLesson().Forget()),
        ("survival: lobby", Survive, () => Get<SurvivalFlow>().OpenTab(SurvivalFlow.Match).Forget()),
        ("survival: shop", Survive, () => Get<SurvivalFlow>().OpenTab(SurvivalFlow.Shop).Forget()),
        ("survival: table", Survive, () => Get<SurvivalFlow>().OpenTab(SurvivalFlow.Leaderboard).Forget()),
        ("chest", Nothing, () => Get<IRewardsManager>().TryReceive(new CaseReward(Constants.Chests.SuperChest), new("Benchmark"))),
        ("chest: what is in it", Nothing, () => Get<IChestInformation>().Show("Gold Chest")),
        ("reward", Nothing, () => Get<RewardPresentation>().Show([new("GalewingBow_Epic", 1), new("ValkyrieUniform", 1), new("Money", 2_500)]).Forget()),
        ("offer", Nothing, () => Get<IOfferPresenter>().Show(Get<OfferProviders>().Upgrade.GetOfferData()!).Forget()),
        ("offer after a defeat", Nothing, () => Show<LoseOfferPopup>(nameof(LoseOfferPopup), UILayer.Overlay)),
        ("won", Nothing, () => Show<WinGameView>(MatchWinViewController.AssetName, UILayer.Base).Show(new(
            [new(new(Constants.Currencies.Money, 1265), 2), new(new("SunKeeperCrown", 2))],
            Get<ItemsCombatHelper>().GetPlayerBattleItems(EquipmentSlotType.Bow), []), static _ => Task.FromResult(true)).Forget()),
        ("lost", Nothing, () => Show<LoseGameView>(MatchLoseViewController.AssetName, UILayer.Base).Show(new(new(Constants.Currencies.Money, 94), 2), 24,
            [new(Constants.Currencies.LeaguePoints, 36)], static _ => Task.FromResult(true)).Forget()),
        ("ring: cheer", Nothing, () => Get<RingTourney>().CelebrateRound(1, default).Forget()),
        ("ring: prizes", Nothing, () => Get<UiManager>().ShowUiElement<RankedWinScreen>(UILayer.FrontUI)),
    ];

    private static void Nothing() { }

    private T Show<T>(string name, UILayer layer) where T : UiScreenBase
    {
        var screen = Get<UIService>().CreateScreen<T>(name);
        Get<UIService>().ShowScreen(screen, layer);
        return screen;
    }

    /// <param name="which">Only screens whose name begins like this.</param>
    /// <param name="pictures">A folder for a picture of each; null for none.</param>
    public static void Run(string which = "", bool isInWindow = false, string? pictures = null)
    {
        using Screens screens = new(isInWindow);
        screens.Measure(which, pictures);
    }

    public void Dispose()
    {
        output?.Dispose();
        world?.Dispose();
        window?.Dispose();
        nowhere.Dispose();
        menu.Dispose();
    }

    /// <summary>CPU time of all cores for a frame of each screen at rest, and of the world and the interface alone.</summary>
    public static void RunAtRest(string which, string? pictures)
    {
        using Screens screens = new(isInWindow: true);
        var (menu, window, world, output) = (screens.menu, screens.window!, screens.world!, screens.output!);
        screens.Prepare();
        Console.WriteLine("| screen                 | whole frame | world    | interface | neither  |");
        Console.WriteLine("|------------------------|-------------|----------|-----------|----------|");
        foreach (var (name, prepare, open) in screens.All)
        {
            if (!name.StartsWith(which, StringComparison.Ordinal)) continue;
            menu.Do(prepare);
            screens.Rest(Second / 4);
            menu.Do(open);
            screens.Rest(2 * Second);
            Console.Write($"| {name,-22} |");
            foreach (var layers in (Action<int, int>[][])[[world.Draw, output.Draw], [world.Draw], [output.Draw], []])
            {
                window.Layers.Clear();
                window.Layers.AddRange(layers);
                Console.Write($" {screens.MeasureOpen(),6:F1} ms |");
            }
            window.Layers.Clear();
            window.Layers.AddRange([world.Draw, output.Draw]);
            Console.WriteLine();
            if (pictures is not null)
            {
                screens.Frame();
                window.SavePicture(Path.Combine(pictures, $"{name.Replace(": ", "-")}.png"));
            }
            screens.Close();
        }
        foreach (var error in menu.Game.Errors.Distinct()) Console.WriteLine(error);
    }

    private void Prepare()
    {
        menu.Game.Delta = 1 / 60.0;
        menu.Game.Loop.Tasks.WorksInline = menu.Game.Host.Canvas.Painter.WorksInline = false;
        menu.Game.Play(People.ReadPortraits); // as at the start of the game
        menu.Do(() =>
        {
            using var anything = Get<IllegalItemSafeguard>().Suppress();
            foreach (var id in Get<ItemsTable>().Equipment.Keys) Get<InventoryManager>().AddItem(id, 3, TransactionPayload.Default);
            foreach (var currency in new[] { Constants.Currencies.Money, Constants.Currencies.Gems })
                Get<InventoryManager>().AddItem(currency, 9_480, TransactionPayload.Default);
        });
        if (window is not null)
        {
            menu.Do(() => Get<QualityManager>().Choose(PictureChoice.Automatic)); // the renderer is known only now: the lobby is built again for it
            menu.Game.Play(() => Get<LoadingManager>().LoadMainMenuScene());
        }
        Rest(Frames);
    }

    private void Measure(string which, string? pictures)
    {
        Prepare();
        Console.WriteLine($"| screen                 | first: work | compiling | longest frames | kB     | again: work | longest frames | kB     |{(window is null ? "" : " open, all cores |")}");
        Console.WriteLine($"|------------------------|-------------|-----------|----------------|--------|-------------|----------------|--------|{(window is null ? "" : "-----------------|")}");
        foreach (var (name, prepare, open) in All)
        {
            if (!name.StartsWith(which, StringComparison.Ordinal)) continue;
            Console.Write($"| {name,-22} |");
            for (var time = 0; time < 2; time++)
            {
                menu.Do(prepare);
                Rest(Second);
                var cost = Open(open);
                var (compiling, longest) = (time == 0 ? $" {cost.Compiling,6:F0} ms |" : "", string.Join(", ", cost.Longest.Select(static ms => $"{ms:F0}")));
                Console.Write($" {cost.Work,8:F0} ms |{compiling} {longest,11} ms | {cost.Bytes / 1024,6} |");
                if (time == 1 && window is not null) Console.Write($" {MeasureOpen(),9:F1} ms/fr. |");
                if (time == 1 && pictures is not null) window?.SavePicture(Path.Combine(pictures, $"{name.Replace(": ", "-")}.png"));
                Close();
            }
            Console.WriteLine();
        }
        foreach (var error in menu.Game.Errors.Distinct()) Console.WriteLine(error);
    }

    private (double Work, double Compiling, double[] Longest, long Bytes) Open(Action open)
    {
        var frames = new double[Frames];
        var compiled = JitInfo.GetCompilationTime(currentThread: true);
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < Frames; i++)
        {
            var (start, wall) = (WorkTime(), Stopwatch.GetTimestamp());
            if (i == 0) menu.Do(open);
            Frame();
            frames[i] = WorkTime() - start;
            Pace(wall);
        }
        var bytes = GC.GetAllocatedBytesForCurrentThread() - before;
        var compiling = (JitInfo.GetCompilationTime(currentThread: true) - compiled).TotalMilliseconds;
        return (frames.Take(Second).Sum(), compiling, [.. frames.OrderDescending().Take(3)], bytes);
    }

    /// <summary>CPU time of all cores for a frame of the open screen, in milliseconds.</summary>
    private double MeasureOpen()
    {
        var before = Environment.CpuUsage.TotalTime;
        for (var i = 0; i < MeasuredFrames; i++) Frame();
        return (Environment.CpuUsage.TotalTime - before).TotalMilliseconds / MeasuredFrames;
    }

    /// <summary>Closes all popups over the lobby, including those that follow.</summary>
    private void Close()
    {
        for (var tries = 0; tries < 10; tries++)
        {
            var shown = Get<UiLayers>().Containers.SelectMany(static layer => layer.Object.Children).Where(static child => child.Active)
                .SelectMany(static child => child.Components.OfType<Component>())
                .Where(static part => part is AbstractScreen or UiScreenBase and not MainMenuViewBase)
                .ToList();
            if (shown.Count == 0) break;
            menu.Do(() =>
            {
                foreach (var part in shown)
                {
                    if (part is AbstractScreen screen) screen.Close();
                    else ((UiScreenBase)part).Close();
                }
            });
            Rest(Second / 2);
        }
        menu.Do(() => Enter(GameState.MainMenu));
        Rest(Second / 2);
    }

    private void Rest(int frames)
    {
        menu.Game.Loop.Tasks.WorksInline = true; // this time is not measured
        for (; frames > 0; frames--) Frame();
        menu.Game.Loop.Tasks.WorksInline = false;
    }

    private void Frame()
    {
        menu.Game.Step();
        if (window is null) menu.Game.Host.Canvas.Draw(nowhere);
    }

    /// <summary>Gives the worker threads as much time as in a window.</summary>
    private void Pace(long start)
    {
        var left = menu.Game.Delta - Stopwatch.GetElapsedTime(start).TotalSeconds;
#pragma warning disable RS0030 // outside a frame
        if (left > 0) Thread.Sleep(TimeSpan.FromSeconds(left));
#pragma warning restore RS0030
    }

    private T Get<T>() where T : class => menu.Get<T>();

    private (string, Action, Action) Page(GameState page) => ($"page {page}", Nothing, () => menu.TabOf(page).Require<Button>().PointerClick(default));

    private void Enter(GameState page) => Get<IMainMenuTabManager>().SwitchToTab(page).Forget();

    private void Climb(double hours)
    {
        var data = Get<HeadshotSaveDataManager>().SaveData;
        (data.PreviousEventStartTimestamp, data.StartedLevel, data.PlayedOneTime) = (Now(hours), 30, true);
        if (hours is 0 or > 72) return;
        Get<HeadshotScoreManager>().FillPrizePool();
        Get<HeadshotV2LifecycleController>().SetStarted();
        data.LastUpdateTimestamp = Now(hours / 2);
        (data.ProcessedScore, data.ProcessedPrizePool) = (4700, data.PrizePool / 2);
        Get<HeadshotV2LifecycleController>().AddScore(9400, "Benchmark");
    }

    private void Clash(double hours)
    {
        var (save, model) = (Get<WorldClashEventSaveManager>(), Get<WorldClashDataModel>());
        (save.SaveData.IsStarted, save.SaveData.TeamSelectionTutorialPassed) = (true, true);
        save.SaveData.PrevEventStartTimestamp = Now(hours);
        model.ReInitialize();
        Get<WorldClashMissionsModel>().ReInitialize();
        model.RegisterPlayer(true);
        model.Player!.ScoreEntries.Add(new(0.03f, 68_260));
    }

    private void Compete()
    {
        Get<ActionTournamentFlow>().ScheduleStart();
        Get<ActionTournamentScoringModel>().AddPoints(1338);
    }

    private void Survive()
    {
        Get<SurvivalSaveDataManager>().SaveData.PreviousEventStartTimestamp = Now(60);
        Get<SurvivalEventLifecycleController>().SetStarted();
        Get<InventoryManager>().SurvivalTrophyWallet.Set(900);
        Get<InventoryManager>().SurvivalKeysWallet.Set(640);
    }

    private long Now(double hoursAgo) => Get<TimeService>().CurrentTimeStamp - (long)(hoursAgo * 3600);

    /// <summary>CPU time of this thread in milliseconds, which hardly depends on other processes.</summary>
    private static double WorkTime() => Clock(3, out var time) == 0 ? time.Seconds * 1000 + time.Nanoseconds / 1e6
        : Stopwatch.GetTimestamp() * 1000.0 / Stopwatch.Frequency;

    [DllImport("libc", EntryPoint = "clock_gettime")]
    private static extern int Clock(int clock, out Moment time);

    private readonly record struct Moment(long Seconds, long Nanoseconds);
}
