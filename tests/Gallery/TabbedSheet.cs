using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Icons;
using Farshot.Game.UI.Tabbed;

namespace Farshot.Gallery;

/// <summary>A tabbed page, as used by tourneys.</summary>
internal sealed class TabbedSheet : TabbedScreen
{
    protected override int LobbyTabIndex => 0;

    public static SceneObject Build() => Build(
        static tabs => new TabbedSheet { Tabs = tabs },
        (Tab(PlaceIcons.Trophy, "GetMore.RudiroName"), Page("GetMore.RudiroName")),
        (Tab(PlaceIcons.Crown, "Leaderboard.Title"), new("Page")),
        (Tab(PlaceIcons.Shop, "Menu.Store"), new("Page")));

    protected override void OnCreate()
    {
        base.OnCreate();
        SetTabLocked(1, true);
    }

    private static SceneObject Page(string title)
    {
        var window = Panels.Popup("", 940, 1180).Translate(title);
        var content = window.Content;
        content.Add(new VerticalGroup { Spacing = 26, Alignment = new(0.5f, 1), Padding = new(0, 20) });
        foreach (var (league, name) in new[] { "Mara", "Tomo", "Ayo", "Lotte", "Robin" }.Index())
            content.Children.Add(Rows.Plain(LeagueIcons.All[league + 2], name, "", 800, 140, isOwn: name == "Robin"));
        return new("Page") { Components = { Placement.Fill() }, Children = { window } };
    }
}
