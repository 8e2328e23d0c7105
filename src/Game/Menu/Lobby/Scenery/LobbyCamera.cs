using Farshot.Engine;
using Farshot.Engine.Cameras;
using Farshot.Engine.Canvas;
using Farshot.Game.Core.Scheduling;

namespace Farshot.Game.Menu.Lobby.Scenery;

/// <summary>Keeps the fighter in the free middle of the lobby, in windows of every shape. Rests while another page covers him.</summary>
public sealed class LobbyCamera : Component
{
    private const float Distance = 6.2f; // metres
    private const float UsualHeight = 1920;

    /// <summary>What covers the whole window. Everything else has nothing behind it but this.</summary>
    private static readonly GameState[] Pages = [GameState.Armory, GameState.Store, GameState.Ranked, GameState.DailyTasks, GameState.DiscoveryActions];

    [Inject] private readonly Canvas canvas = null!;
    [Inject] private readonly GameStateManager states = null!;
    [Inject] private readonly IMainMenuTabManager tabs = null!;

    public required Camera Camera { get; set; }

    /// <summary>How far above the lower edge he stands, in canvas units.</summary>
    public float Feet { get; set; } = 570;

    /// <summary>Canvas units for a metre of him, in a window of the usual shape.</summary>
    public float Metre { get; set; } = 424;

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
        var metre = Metre * Math.Min(height / UsualHeight, 1.3f);
        var half = height / 2 / metre;
        Camera.FieldOfView = 2 * MathF.Atan(half / Distance) * 180 / MathF.PI;
        Transform.Position = new(0, (height / 2 - Feet) / metre, Distance);
        Transform.Rotation = Turn.ByAngles(0, 180);
    }

    /// <summary>The lobby comes: it must not find an empty window.</summary>
    private void Wake(GameState now, GameState before) => Camera.Enabled |= now is GameState.MainMenu;

    private void Rest() => Camera.Enabled = !Pages.Contains(states.CurrentState);
}
