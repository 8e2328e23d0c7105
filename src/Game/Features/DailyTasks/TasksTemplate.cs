using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Text;
using Farshot.Game.Combat.Portraits;
using Farshot.Game.Menu.Pages;
using Farshot.Game.UI.Effects;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Icons;
using Farshot.Game.UI.Kit.Skins;

namespace Farshot.Game.Features.DailyTasks;

/// <summary>Layout of the daily tasks page: the rewards along a progress bar, and the tasks below.</summary>
public static class TasksTemplate
{
    private const float BoardTop = 506; // from the top of the screen
    private const float BoardHeight = 328;

    public static SceneObject Build()
    {
        FighterPortrait hero = new() { Size = (860, 860), Eye = new(-0.7f, 1.2f, 3.1f), Target = new(0, 1.03f, 0) };
        var title = Parts.Label("Title", "", TextStyles.Golden(108) with { Side = TextSide.Left, Wraps = true, Leading = 0.95f },
            Placement.At(0, 1, 44, -190, 560, 150)).Translate("GetMore.DailyTasksName");
        var time = Counters.Pill(SignIcons.Clock, "", 62).Hang(0, 1, 52, -366);

        var bar = Bars.Progress(842, 50, Tone.Green, 0).Hang(1, 0, -74, 66);
        bar.Require<BitmapCache>().Margin = 240; // for the decorations round it
        var stamp = Parts.Icon("Stamp", CurrencyIcons.TaskPoints, Placement.Around(0, 0.5f, -52, 6, 140));
        var points = Parts.Label("Points", "", TextStyles.Number with { Size = 46 }, Placement.At(0.5f, 0, 0, -30, 130, 54));
        stamp.Children.Add(points);
        bar.Children.Add(stamp);
        SceneObject board = new("Rewards")
        {
            Components = { Placement.AlongTop(BoardHeight, new(14, BoardTop, 14, 0)), new Surface { Skin = new BoardSkin(), IsHitTarget = false } },
            Children = { bar },
        };

        var tasks = Columns.Build("Tasks", 15, new(0, 8, 0, 60));
        var list = Columns.Window(tasks, Placement.Fill(new(10, 24, 10, 44)), 30);
        SceneObject paper = new("Paper")
        {
            Components = { Placement.Fill(new(14, BoardTop + BoardHeight + 30, 14, Tabs.Height - 50)), new Surface { Skin = new PanelSkin(54) } },
            Children = { list },
        };
        TasksView view = new()
        {
            Hero = hero,
            Time = time.Label,
            Bar = bar,
            Stamp = stamp,
            Points = points.Add(new SimpleTextAnim { Text = points.Label, Duration = 0.5f }),
            Tasks = tasks,
            List = list.Require<ScrollView>(),
        };
        return new("Daily tasks")
        {
            Components =
            {
                Placement.Fill(), new Surface { Skin = new CampSkin() }, new TasksTabView(),
                view, new DailyTasksScreen { View = view },
            },
            Children =
            {
                new("Stage")
                {
                    Components = { Placement.AlongTop(BoardTop + 40), new Mask() }, // the fighter stands behind the board
                    Children = { Parts.Film("Hero", hero, Placement.At(0.5f, 1, 291, -124, 690, 690)) }, // above its right end
                },
                Panels.Frame(title, time, paper, board),
            },
        };
    }
}
