using Farshot.Engine;
using Farshot.Game.Menu.Lobby.ArenaPanel;

namespace Farshot.Game.Menu.Lobby;

/// <summary>View of the lobby: the arena and its duel button, the widgets around them, and the background.</summary>
public sealed class LobbyTabView : MainMenuViewBase
{
    [Inject] private readonly LobbyPreviewState preview = null!;

    public required ArenaSelectionSubView ArenaSelection { get; set; }
    public required SmallWidgetsHolder SmallWidgets { get; set; }

    /// <summary>Stands in the place of the offers.</summary>
    public required InsufficientMoneySubView InsufficientMoney { get; set; }

    /// <summary>Disabled while something else covers the lobby.</summary>
    public required SceneObject HeavyElementsContainer { get; set; }

    public required ArenaWelcome ArenaWelcome { get; set; }

    /// <summary>The painted background with the fighter; visible while there is no 3D background.</summary>
    public required SceneObject Background { get; set; }
    public required SceneObject FlatFighter { get; set; }

    public override void Show()
    {
        base.Show();
        ShowBackground();
        FlatFighter.Active = preview.IsCharacterEnabled;
    }

    protected override void OnEnable() => preview.OnBackgroundChanged += ShowBackground;
    protected override void OnDisable() => preview.OnBackgroundChanged -= ShowBackground;

    private void ShowBackground() => Background.Active = preview.IsBackgroundFlat;
}
