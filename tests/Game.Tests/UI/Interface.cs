/*
 * Builds the game with its real services and adds three sample screens to them, so that interface
 * tests can open windows and touch them. Tests reach the game through Game, Manager and Service,
 * and change it with Do, which runs code between two frames. Nothing advances by itself: after a
 * touch or a call the test has to step the game. Disposing the fixture disposes the game.
 */
using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Storage;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Icons;
using Farshot.Game.UI.Screens;
using Farshot.Game.UI.Tabbed;

namespace Farshot.Game.Tests.UI;

/// <summary>Test fixture: the whole game without a scene, with sample windows and simulated touches.</summary>
internal sealed class Interface : IDisposable
{
    /// <param name="data">A folder that outlives this game, for tests with several starts.</param>
    /// <param name="changes">Replacements of services.</param>
    public Interface(DataFolder? data = null, Action<ScopeBuilder>? changes = null)
    {
        Game = new(data: data);
        // The replacements come last, after the registrations they are meant to replace.
        Game.Host.Install(GameScope.Install, static services =>
        {
            services.Add(UiTemplate.Of<Window>(Window.Build));
            services.Add(UiTemplate.Of<OtherWindow>(OtherWindow.Build));
            services.Add(UiTemplate.Of<Pages>(Pages.Build));
        }, changes ?? (static _ => { }));
    }

    public HeadlessGame Game { get; }
    public UiManager Manager => Game.Get<UiManager>();
    public UIService Service => Game.Get<UIService>();

    /// <summary>Calls a function between two frames, in the context of the game.</summary>
    public T Do<T>(Func<T> action)
    {
        // Enter runs the action before it returns, so the default value is never what the caller
        // gets.
        T result = default!;
        Game.Loop.Enter(() => result = action());
        return result;
    }

    public void Do(Action action) => Game.Loop.Enter(action);

    public T Show<T>(UILayer layer = UILayer.BackPopup) where T : UiElement => Do(() => Manager.ShowUiElement<T>(layer));

    /// <summary>
    /// Creating and showing happen in one call, so no frame runs with a screen that exists but is
    /// not shown.
    /// </summary>
    public T ShowScreen<T>(string name) where T : UiScreenBase => Do(() =>
    {
        var screen = Service.CreateScreen<T>(name);
        Service.ShowScreen(screen, UILayer.FrontUI);
        return screen;
    });

    public void Tap(SceneObject target) => Game.Click(target);

    /// <summary>
    /// The finger number tells simultaneous touches apart, and a release must name the finger that
    /// pressed. The middle is computed anew for each call, so a target that moved in between is
    /// released at its new place.
    /// </summary>
    public void Press(int finger, SceneObject target) => Game.Host.Pointers.Press(finger, Game.MiddleOf(target));
    public void Release(int finger, SceneObject target) => Game.Host.Pointers.Release(finger, Game.MiddleOf(target));

    public void Dispose() => Game.Dispose();

    /// <summary>A popup with one button in its centre.</summary>
    public sealed class Window : AwaitableScreen
    {
        public int Clicks { get; private set; }
        public SceneObject Button => Object.Find("Button")!;

        /// <summary>
        /// Counts real clicks on the button, so a test can tell whether a touch got through.
        /// </summary>
        protected override void OnCreate() => Button.Require<Button>().OnPointerClick += () => Clicks++;

        /// <summary>
        /// The qualifier is needed, because the plain name would find this method, which takes no
        /// argument.
        /// </summary>
        public static SceneObject Build() => Interface.Build(new Window());
    }

    public sealed class OtherWindow : AwaitableScreen
    {
        public static SceneObject Build() => Interface.Build(new OtherWindow());
    }

    /// <summary>Three pages with tabs; the first is the home page.</summary>
    public sealed class Pages : TabbedScreen
    {
        public List<int> Changes { get; } = [];
        /// <summary>
        /// Evaluated on enumeration, so a stored sequence shows the state of the pages at that time
        /// and not at the time of the call.
        /// </summary>
        public IEnumerable<bool> Open => Tabs.TabContents.Select(static page => page!.Active);

        protected override int LobbyTabIndex => 0;

        protected override void TabChangedHandler(int newTab) => Changes.Add(newTab);

        /// <summary>
        /// Each call of Page makes a new tab with a new page, so the three pairs share no objects.
        /// </summary>
        public static SceneObject Build() => Build(static tabs => new Pages { Tabs = tabs }, Page(), Page(), Page());

        private static (SceneObject Tab, SceneObject Page) Page() => (Tab(PlaceIcons.Duel, "Menu.Duel"), new("Page") { Components = { Placement.Fill() } });
    }

    private static SceneObject Build(UiElement screen)
    {
        // The same group is a component of the window and the one its entrance works on.
        Group group = new();
        return new("Window")
        {
            Components = { Placement.Fill(), group, new Entrance { Group = group }, screen },
            Children = { Panels.Dim(), Buttons.Text("Button", Tone.Gold) },
        };
    }
}
