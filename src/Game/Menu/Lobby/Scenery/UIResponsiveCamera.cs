using Farshot.Engine;
using Farshot.Engine.Cameras;
using Farshot.Engine.Canvas;
using Farshot.Game.Core.Scheduling;

namespace Farshot.Game.Menu.Lobby.Scenery;

/// <summary>Camera of the lobby: keeps the fighter in the free centre at every aspect ratio. Disabled while another page covers the window.</summary>
public sealed class UIResponsiveCamera : Component
{
    public const float Distance = 6.2f; // metres
    private const float UsualHeight = 1920;

    [Inject] private readonly Canvas canvas = null!;
    [Inject] private readonly GameStateManager states = null!;
    [Inject] private readonly IMainMenuTabManager tabs = null!;

    public required Camera Camera { get; set; }

    /// <summary>Whether it films what lies behind the pages. The preview of a costume lies above them.</summary>
    public bool IsBehindPages { get; set; } = true;

    /// <summary>Distance from the window's lower edge to the fighter's feet, in canvas units.</summary>
    public float BottomOffset { get; set; } = 570;

    /// <summary>Canvas units per metre, in a window of the default size.</summary>
    public float Metre { get; set; } = 424;

    /// <summary>Limit for the enlargement of the fighter in higher windows, which become no wider.</summary>
    public float MostEnlarged { get; set; } = 1.3f;

    protected override void OnStart()
    {
        states.OnGameStateChanged += Wake;
        tabs.OnTabChanged += Rest;
    }

    protected override void OnDestroy()
    {
        states.OnGameStateChanged -= Wake;
        tabs.OnTabChanged -= Rest;
    }

    protected override void OnLateUpdate()
    {
        var height = canvas.Size.Y;
        var metre = Metre * Math.Min(height / UsualHeight, MostEnlarged);
        var half = height / 2 / metre;
        Camera.FieldOfView = 2 * MathF.Atan(half / Distance) * 180 / MathF.PI;
        Transform.Position = new(0, (height / 2 - BottomOffset) / metre, Distance);
        Transform.Rotation = Turn.ByAngles(0, 180);
    }

    /// <summary>Enabled before the lobby appears, so that there is never an empty window.</summary>
    private void Wake(GameState now, GameState before) => Camera.Enabled |= now is GameState.MainMenu;

    /// <summary>Pages cover the whole window. Everything else needs this camera as its background.</summary>
    private void Rest()
    {
        if (IsBehindPages) Camera.Enabled = !MainMenuTabManager.IsPage(states.CurrentState);
    }
}
