using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.Core.Scheduling;
using Farshot.Game.Core.Texts;
using Farshot.Game.Features.DailyTasks;
using Farshot.Game.Features.Lessons;
using Farshot.Game.Menu;
using Farshot.Game.Menu.Navigation;
using Farshot.Game.Menu.Pages;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Icons;
using Farshot.Game.UI.Screens;

namespace Farshot.Gallery;

/// <summary>A day's tasks, some of them done.</summary>
internal sealed class TaskSheet : Component
{
    private const int Most = 260;

    [Inject] private readonly Localization texts = null!;

    public static readonly Entry Page = new MenuEntry("tasks", GameState.DailyTasks)
    {
        Changes = static services => services.Add(UiTemplate.Of<TasksTabView>(Build)),
        Prepare = static services => LeagueSheet.Meet(services, wins: 14),
    };

    /// <summary>The tasks have just opened, and a lesson leads there.</summary>
    public static readonly Entry Lesson = new MenuEntry("lesson-menu", GameState.MainMenu)
    {
        Prepare = static services => LeagueSheet.Meet(services, wins: 11),
        Then = static game => Teach(game).Forget(),
        Seconds = 2.2,
    };

    private static async Task Teach(HeadlessGame game)
    {
        var tab = game.World.GetAll<NavigationViewElement>().Last().Object;
        tab.Add(new ForegroundView()).SetForegroundState(true);
        tab.Require<TabLook>().IsOpen = true;
        await Wait.Seconds(0.4);
        var screen = MenuLesson.Build();
        screen.Components.Add(new CanvasLayer { Order = 200 });
        game.World.Open(screen);
        var lesson = screen.Require<MenuLesson>();
        lesson.Show("Lola", game.Host.Services.Get<Localization>().GetTranslation("Lesson.Tasks"), tab.Find("Raised")!.Require<Placement>());
        lesson.Trainer.Show("rosa", "bow_idle", new(new("WoodenBowUncommon"), new("RelaxCargoGlassesUncommon"), new("RegularUniformUncommon"))).Forget();
    }

    protected override void OnStart()
    {
        var view = Object.Require<TasksView>();
        view.Time.Text = $"{texts.GetTranslation("TimeLeft")}: {texts.Format("TimeRemaining", 5, 7)}";
        view.ShowPoints(95, Most);
        view.AddReward(20, Most).Show(CurrencyIcons.Gems, "x15", RewardBubble.State.Taken);
        view.AddReward(70, Most).Show(CurrencyIcons.Gems, "x20", RewardBubble.State.Ready);
        view.AddReward(120, Most).Show(CurrencyIcons.Gems, "x25", RewardBubble.State.Ahead);
        view.AddReward(170, Most).Show(CurrencyIcons.Gems, "x30", RewardBubble.State.Ahead);
        view.AddReward(220, Most).Show(CurrencyIcons.Gems, "x40", RewardBubble.State.Ahead);
        view.AddReward(260, Most).Show(ChestIcons.Silver, "x1", RewardBubble.State.Ahead);
        Show(30, "Headshots", 1, "5 / 5", TaskRow.State.Done, 5);
        Show(20, "WinMatches", 0.67f, "2 / 3", TaskRow.State.Open, 3);
        Show(15, "Upgrade", 0, "0 / 1", TaskRow.State.Open);
        Show(15, "Play", 0.4f, "", TaskRow.State.Open, 15);
        Show(10, "Video", 0, "0 / 1", TaskRow.State.Open, isVideo: true);
        Show(20, "AxeWin", 1, texts.GetTranslation("DailyTask.Completed"), TaskRow.State.Claimed);
        view.Hero.Show("robin", "bow_idle", LeagueSheet.HeroItems).Forget();

        void Show(int points, string task, float share, string progress, TaskRow.State state, int number = 1, bool isVideo = false) =>
            view.AddTask().Show(points, texts.Format($"Task.{task}", number), share, progress, state, isVideo);
    }

    private static SceneObject Build()
    {
        var page = TasksTemplate.Build();
        page.Components.Add(new TaskSheet());
        return page;
    }
}
