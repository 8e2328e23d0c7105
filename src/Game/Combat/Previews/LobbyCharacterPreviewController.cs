using Farshot.Engine;
using Farshot.Game.Config.Quality;
using Farshot.Game.Config.Scheduling;
using Farshot.Game.UI.Menu;

namespace Farshot.Game.Combat.Previews;

/// <summary>Shows the player's fighter while the lobby is open, once he has earned it.</summary>
public sealed class LobbyCharacterPreviewController : Component
{
    [Inject] private readonly GameStateManager states = null!;
    [Inject] private readonly IMainMenuTabManager tabs = null!;
    [Inject] private readonly LobbyPreviewState preview = null!;
    [Inject] private readonly QualityManager quality = null!;

    public required SceneObject PreviewPlayer { get; set; }

    protected override void OnStart()
    {
        tabs.OnTabChanged += HandleTabChanged;
        HandleTabChanged();
    }

    protected override void OnDestroy()
    {
        tabs.OnTabChanged -= HandleTabChanged;
        quality.SetLobbyCharacterShown(false);
    }

    private void HandleTabChanged()
    {
        PreviewPlayer.Active = preview.IsCharacterEnabled && states.CurrentState is GameState.MainMenu;
        quality.SetLobbyCharacterShown(PreviewPlayer.Active);
    }
}
