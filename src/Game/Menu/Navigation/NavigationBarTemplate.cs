using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.Core.Scheduling;
using Farshot.Game.UI;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Icons;

namespace Farshot.Game.Menu.Navigation;

/// <summary>Layout of the tab bar at the bottom of the main menu.</summary>
public static class NavigationBarTemplate
{
    public static SceneObject Build()
    {
        (GameState State, SceneObject Tab)[] tabs =
        [
            (GameState.Store, Tab(PlaceIcons.Shop, "Menu.Store")),
            (GameState.Armory, Tab(PlaceIcons.Armory, "Menu.Armory")),
            (GameState.MainMenu, Tab(PlaceIcons.Duel, "Menu.Duel")),
            (GameState.Ranked, Tab(PlaceIcons.Trophy, "Menu.Tourney")),
            (GameState.DailyTasks, Tab(PlaceIcons.Tasks, "Menu.Tasks")),
        ];
        foreach (var (state, tab) in tabs) tab.Components.Add(new Landmark { Name = $"Tab.{state}" });
        NavigationBarView view = new() { StateElements = [.. tabs.Select(static tab => (tab.State, tab.Tab.Require<NavigationViewElement>()))] };
        return new("Navigation") { Components = { Placement.Fill(), view }, Children = { Tabs.Strip([.. tabs.Select(static tab => tab.Tab)]) } };
    }

    private static SceneObject Tab(Picture icon, string name)
    {
        var tab = Tabs.Tab(icon, "").Translate(name);
        var indicator = Badges.OnCorner("!");
        indicator.Active = false;
        var wins = Counters.Pill(SignIcons.Lock, "0", 44);
        wins.Require<Placement>().Position = new(0, -26);
        wins.Active = false;
        tab.Icon.Object.Children.AddRange(indicator, wins);
        Button button = new() { HasSound = false, Haptics = Feedback.HapticsAction.None };
        tab.Components.Add(button);
        tab.Components.Add(new NavigationViewElement
        {
            Button = button,
            Look = tab.Require<TabLook>(),
            Lock = wins,
            LockWins = wins.Label,
            Icon = tab.Icon,
            Indicator = indicator,
        });
        return tab;
    }
}
