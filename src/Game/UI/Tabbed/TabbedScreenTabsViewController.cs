using Farshot.Engine;

namespace Farshot.Game.UI.Tabbed;

/// <summary>Tab control with one open tab, and the page of each.</summary>
public sealed class TabbedScreenTabsViewController : Component
{
    private readonly HashSet<int> locked = [];

    public List<TabbedScreenTabView> Tabs { get; set; } = [];

    /// <summary>The pages by tab index; null for a tab without a page.</summary>
    public List<SceneObject?> TabContents { get; set; } = [];

    /// <summary>Index of the open tab; -1 before the first one was opened.</summary>
    public int TabIndex { get; private set; } = -1;

    public event Action<int>? OnTabSelected;

    /// <summary>Opens a tab, unless it is already open or locked.</summary>
    public void SelectTab(int index)
    {
        if (index == TabIndex || locked.Contains(index)) return;
        TabIndex = index;
        for (var i = 0; i < Tabs.Count; i++)
        {
            Tabs[i].SetState(i == index);
            TabContents.ElementAtOrDefault(i)?.Active = i == index;
        }
        OnTabSelected.Raise(index, this);
    }

    /// <summary>Locks or unlocks a tab. An open tab stays open until another one is selected.</summary>
    public void SetTabLocked(int index, bool isLocked)
    {
        if (isLocked ? locked.Add(index) : locked.Remove(index)) Tabs[index].SetLocked(isLocked);
    }

    protected override void OnCreate()
    {
        for (var i = 0; i < Tabs.Count; i++)
        {
            var index = i;
            Tabs[i].OnTabClicked += () => SelectTab(index);
        }
    }
}
