using Farshot.Engine.Input;
using Farshot.Game.Items;
using Farshot.Game.Items.Inventory;
using Farshot.Game.Menu;
using Farshot.Game.Menu.Lobby;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Screens;
using Xunit;

namespace Farshot.Game.Tests.Menu;

public sealed class BackKeyTests
{
    /// <summary>Results have no match here that would end, chests give their next card, and some questions need an answer.</summary>
    private static readonly string[] Staying =
        ["lobby", "ring: cheer", "tournament: rewards", "chest", "won", "lost", "ring: prizes", "headshot: result", "clash: teams", "failure", "offline"];

    [Fact]
    public void Escape_closes_only_the_topmost_screen()
    {
        using MenuGame menu = new(wins: 64);
        using var anything = menu.Get<IllegalItemSafeguard>().Suppress();
        menu.Do(() => menu.Get<InventoryManager>().AddItem("AcademyStarAxe", 1, new("test")));
        ScreenTour tour = new(menu);
        List<string> faults = [];
        foreach (var (name, prepare, open) in tour.All)
        {
            menu.Do(prepare);
            menu.Game.Step(30);
            menu.Do(open);
            menu.Game.Step(60);
            var opened = FindOpen();
            foreach (var pause in new[] { 2, 45 }) // the second press comes while the screen closes
            {
                menu.Game.Host.Keyboard.Press(Key.Escape);
                menu.Game.Step(pause);
            }
            var left = FindOpen();
            if (left.Count != opened.Count - (Staying.Contains(name) ? 0 : 1)) faults.Add($"{name}: {string.Join(", ", opened)} -> {string.Join(", ", left)}");
            tour.Close(() => menu.Game.Step(15));
        }
        Assert.True(faults.Count == 0, string.Join("\n", faults.Concat(menu.Game.Errors)));
        Assert.Empty(menu.Game.Errors);

        // The page, unless it is the lobby, and everything above it.
        List<string> FindOpen() =>
        [
            .. menu.Get<UiLayers>().Containers.SelectMany(static layer => layer.Object.Children).Where(static child => child.Active && child.Get<LobbyTabView>() is null)
                .Union(menu.Game.World.GetAll<Entrance>().Select(static popup => popup.Object)
                    .Where(static popup => popup.GetInParents<UiScreenBase>() is null or MainMenuViewBase)) // such as the item window of the armory
                .Select(static popup => popup.Name),
        ];
    }
}
