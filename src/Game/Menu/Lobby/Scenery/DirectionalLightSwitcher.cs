using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Graphics;
using Farshot.Game.Core.Scheduling;

namespace Farshot.Game.Menu.Lobby.Scenery;

/// <summary>
/// Light controller of the lobby's arena: rotates the sun so that the fighter's face is lit from every position. Other pages use
/// the light of the duel.
/// </summary>
public sealed class DirectionalLightSwitcher : Component
{
    /// <summary>Direction of the light relative to the fighter; the camera is in front.</summary>
    private static readonly Vector3 PreviewDirection = new(0.55f, 0.75f, 0.75f);

    [Inject] private readonly GameStateManager states = null!;
    [Inject] private readonly IMainMenuTabManager tabs = null!;
    [Inject] private readonly LobbyPreviewState preview = null!;

    private Surroundings? place;
    private Light? authored;

    /// <summary>Sets the arena whose light is controlled.</summary>
    public void SetPlace(Surroundings? next)
    {
        (place, authored) = (next, next?.Light);
        ApplyLight();
    }

    protected override void OnStart()
    {
        tabs.OnTabChanged += ApplyLight;
        ApplyLight();
    }

    protected override void OnDestroy() => tabs.OnTabChanged -= ApplyLight;

    private void ApplyLight()
    {
        if (place.Live is not { } lit || authored is null) return;
        var isLobby = states.CurrentState is GameState.MainMenu && preview.IsPreviewEnabled;
        lit.Light = isLobby ? authored with { Direction = Transform.ToWorldDirection(PreviewDirection) } : authored;
    }
}
