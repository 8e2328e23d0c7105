using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Icons;
using Farshot.Game.UI.Kit.Skins;
using Farshot.Game.UI.Screens;

namespace Farshot.Game.UI.Tabbed;

/// <summary>Page with sub-pages in tabs. After it was hidden, it opens with its home tab again.</summary>
public abstract class TabbedScreen : AwaitableScreen
{
    public required TabbedScreenTabsViewController Tabs { get; set; }

    /// <summary>Index of the home tab.</summary>
    protected abstract int LobbyTabIndex { get; }

    /// <summary>Builds the standard layout: the pages above a bottom tab bar.</summary>
    /// <param name="make">Creates the screen for its tabs.</param>
    public static SceneObject Build(Func<TabbedScreenTabsViewController, TabbedScreen> make, params ReadOnlySpan<(SceneObject Tab, SceneObject Page)> tabs)
    {
        TabbedScreenTabsViewController strip = new();
        SceneObject pages = new("Pages") { Components = { Placement.Fill(new(0, 0, 0, Kit.Tabs.Height)) } };
        List<SceneObject> row = [];
        foreach (var (tab, page) in tabs)
        {
            pages.Children.Add(page);
            row.Add(tab);
            strip.Tabs.Add(tab.Require<TabbedScreenTabView>());
            strip.TabContents.Add(page);
        }
        Group group = new();
        return new("Tabbed screen")
        {
            Components = { Placement.Fill(), group, new Entrance { Group = group }, strip, make(strip) },
            Children = { new("Backdrop") { Components = { Placement.Fill(), new Surface { Skin = new CliffsSkin() } } }, pages, Kit.Tabs.Strip([.. row]) },
        };
    }

    /// <summary>A tab for <see cref="Build"/> with a localized name.</summary>
    public static SceneObject Tab(Picture icon, string key)
    {
        var tab = Kit.Tabs.Tab(icon, "");
        tab.Translate(key);
        var sign = Parts.Icon("Lock", SignIcons.Lock, Placement.At(0.5f, 0, 0, 70, 80, 80));
        sign.Active = false;
        tab.Children.Add(sign);
        Button button = new();
        tab.Add(button);
        tab.Add(new TabbedScreenTabView { Look = tab.Require<TabLook>(), Icon = tab.Icon, Lock = sign, TabButtons = [button] });
        return tab;
    }

    public void ForceTab(int index) => Tabs.SelectTab(index);

    public void SetTabLocked(int index, bool isLocked) => Tabs.SetTabLocked(index, isLocked);

    /// <summary>Called when a tab is opened, except for the first one.</summary>
    protected virtual void TabChangedHandler(int newTab) { }

    protected override void OnCreate()
    {
        Tabs.SelectTab(LobbyTabIndex);
        Tabs.OnTabSelected += TabChangedHandler;
        OnContainerChanged += _ =>
        {
            if (!HasContainer && !IsDestroyed) Tabs.SelectTab(LobbyTabIndex);
        };
    }
}
