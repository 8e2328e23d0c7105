using Farshot.Engine;
using Farshot.Game.Core.Scheduling;

namespace Farshot.Game.Menu.Lobby;

/// <summary>Base of the fighter previews in the main menu: active only while their page is open.</summary>
public abstract class CharacterPreviewController : Component
{
    [Inject] private readonly GameStateManager states = null!;
    [Inject] private readonly IMainMenuTabManager tabs = null!;

    public required SceneObject PreviewPlayer { get; set; }

    protected GameStateManager StateManager => states;

    protected override void OnStart() => tabs.OnTabChanged += HandleTabChanged;

    protected override void OnDestroy() => tabs.OnTabChanged -= HandleTabChanged;

    protected abstract void HandleTabChanged();
}
