/*
 * Builds the debug panel and the button that opens it. Start adds the button only if both access
 * checks pass; the first Open builds the panel, which then stays in the persistent world and is
 * merely shown or hidden. Build makes a home page with one entry per debugger found by reflection,
 * and a hidden page for each. Every change of page goes through Show, which keeps the shown page,
 * the title, the back button and the refresh action in step.
 */
using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Storage;
using Farshot.Engine.Text;
using Farshot.Game.App.Loading;
using Farshot.Game.App.Sharing;
using Farshot.Game.Feedback.Input;
using Farshot.Game.Match.Hud.Cheats;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Icons;

namespace Farshot.Game.Debugging;

/// <summary>
/// Debug panel above everything else, and the small button at the upper edge that opens it for players with access. Its pages
/// are all classes derived from <see cref="CustomDebugger"/>.
/// </summary>
public sealed class DebuggerCanvas(Scope services, World world, AccessProcess access, Preferences preferences, ClipboardWriter clipboard) : IStart
{
    /// <summary>
    /// The button uses this order, the panel the next one and FpsGraph the one after, so all three
    /// stay below the order of the loading template.
    /// </summary>
    internal const int Order = GlobalLoadingTemplate.Order - 10;
    private const float HeaderHeight = 170;

    /// <summary>
    /// Null until the first Open; the scene objects below are set by Build and must not be used
    /// before it.
    /// </summary>
    private SceneObject? panel;
    private SceneObject home = null!;
    private SceneObject back = null!;
    private Label title = null!;
    private SceneObject shown = null!;
    /// <summary>
    /// Updates the open page when the panel is reopened; null while the home list is open.
    /// </summary>
    private Action? refreshShown;

    public void Start()
    {
        if (!access.HasAccess() || !access.IsTrusted())
        {
            preferences.Remove(GameplayCheatsContainer.IsShownKey); // cheat buttons that were switched on in an earlier run with access
            return;
        }
        var mark = Buttons.Text("DEBUG", Tone.Violet, 150, 44, TextStyles.Number with { Size = 26, MinSize = 18, Outline = 3 }).Hang(0.5f, 1, 0, 0);
        mark.Button.OnPointerClick += Open;
        world.Persistent.Children.Add(new("Debug access") { Components = { Placement.Fill(), new CanvasLayer { Order = Order } }, Children = { mark } });
    }

    public void Open()
    {
        // Building is put off until here because it creates every page and the services they need.
        if (panel is null) world.Persistent.Children.Add(panel = Build());
        refreshShown?.Invoke();
        panel.Active = true;
    }

    /// <summary>Closes the panel. The open page is restored and refreshed when the panel is opened again.</summary>
    public void TryClose()
    {
        // Does nothing if the panel was never opened.
        panel?.Active = false;
    }

    private SceneObject Build()
    {
        back = Buttons.Icon(SignIcons.Back, Tone.Blue, 104);
        back.Name = "Back";
        back.Require<Placement>().Hang(0, 1, 30, -50);
        back.Require<Button>().OnPointerClick += () => Show(home, "Debug");
        var close = Buttons.Icon(SignIcons.Close, Tone.Red, 104).Hang(1, 1, -30, -50);
        close.Button.OnPointerClick += TryClose;
        close.Button.IsBackButton = true;
        var header = Parts.Label("Title", "", TextStyles.Title, Placement.AlongTop(104, new(170, 50, 170, 0)));
        title = header.Label;

        SceneObject made = new("Debug")
        {
            Components = { Placement.Fill(), new CanvasLayer { Order = Order + 1 }, new Surface { Skin = new PaperSkin() },
                new Interactable { IsInteractable = false } },
            Children = { header, back, close },
        };
        // Show switches off the page in this field, so it must be set before the first call of
        // Show.
        shown = home = AddPage(made, out var list);
        foreach (var debugger in FindPages())
        {
            var page = AddPage(made, out var column);
            Screen screen = new(debugger, column, clipboard);
            page.Active = false;
            var entry = debugger.CreateSprite() is { } icon
                ? Buttons.IconText(icon, debugger.GetTitle(), Tone.Blue, 0, 124) : Buttons.Text(debugger.GetTitle(), Tone.Blue, 0, 124);
            // Passing the update of the screen makes it run on each click and again whenever the
            // panel reopens on this page.
            entry.Require<Button>().OnPointerClick += () => Show(page, debugger.GetTitle(), screen.Update);
            list.Children.Add(entry);
        }
        Show(home, "Debug");
        return made;
    }

    /// <summary>
    /// Refreshes the page before it becomes visible, then swaps it with the previous one. Switching
    /// off first also lets the call for the page already shown, as at the end of Build, leave it
    /// active.
    /// </summary>
    private void Show(SceneObject page, string name, Action? refresh = null)
    {
        refresh?.Invoke();
        refreshShown = refresh;
        shown.Active = false;
        shown = page;
        shown.Active = true;
        title.Text = RichText.Plain(name);
        back.Active = page != home;
    }

    /// <summary>
    /// Sorting by type name first fixes the order in which pages are created and logged, whatever
    /// order reflection returns. The second sort sets the order of the list: index first, then
    /// title, so Connection (3) comes before Items (5).
    /// </summary>
    private IEnumerable<CustomDebugger> FindPages() =>
        typeof(CustomDebugger).Assembly.GetTypes()
            .Where(static type => type.IsSubclassOf(typeof(CustomDebugger)) && !type.IsAbstract)
            .OrderBy(static type => type.Name, StringComparer.Ordinal)
            .Select(type =>
            {
                Log.Info($"CustomDebugger '{type}' found");
                return services.Make<CustomDebugger>(type);
            })
            .OrderBy(static page => page.GetOrderIndex()).ThenBy(static page => page.GetTitle(), StringComparer.Ordinal);

    /// <summary>
    /// Makes a scrolling page that starts below the header. Its column hangs from the top edge and
    /// takes its height from its content, so it grows downwards as widgets are added.
    /// </summary>
    private static SceneObject AddPage(SceneObject panel, out SceneObject column)
    {
        column = new("Column")
        {
            Components =
            {
                new Placement { AnchorMin = new(0, 1), AnchorMax = new(1, 1), Pivot = new(0.5f, 1), SizeDelta = default, Fit = Fit.Height },
                Screen.MakeColumn(new(40, 20, 40, 120)),
            },
        };
        SceneObject page = new("Page")
        {
            Components = { Placement.Fill(new(0, HeaderHeight, 0, 0)), new HitArea(), new Mask(), new ScrollView { Content = column.Require<Placement>() } },
            Children = { column },
        };
        panel.Children.Add(page);
        return page;
    }

    private sealed record PaperSkin : Skin
    {
        public override bool IsUncached => true;
        public override bool IsOpaque => true;

        public override void Draw(Painter painter, float width, float height)
        {
            // The paper fills the whole panel, so the header band has to be drawn after it.
            painter.Box(0, 0, width, height, 0, KitColors.PaperTop, KitColors.PaperBottom);
            painter.Box(0, 0, width, HeaderHeight, 0, KitColors.WellTop, KitColors.WellBottom);
        }
    }
}
