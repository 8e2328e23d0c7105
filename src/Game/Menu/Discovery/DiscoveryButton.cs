using System.Globalization;
using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.Core.Scheduling;
using Farshot.Game.Match.Feats.Discovery;
using Farshot.Game.Menu.Lobby;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Icons;

namespace Farshot.Game.Menu.Discovery;

/// <summary>Lobby button that opens the feats page, with a badge for the number of available draws.</summary>
public sealed class DiscoveryButton : Component, ILobbyWidget
{
    [Inject] private readonly IDiscoveryActionsModel discovery = null!;
    [Inject] private readonly GameStateManager states = null!;

    public required TextPart Draws { get; set; }

    public static SceneObject Build()
    {
        var button = Buttons.Place(FeatIcons.Bullseye, "", Tone.Violet).Translate("Menu.Feats");
        var draws = Badges.OnCorner("");
        button.Children.Add(draws);
        button.Add(new DiscoveryButton { Draws = draws });
        return button;
    }

    public void InitializeSelf()
    {
        Object.Active = discovery.IsEnabled;
        Draws.Active = discovery.AvailableDraws > 0;
        Draws.Label.Text = discovery.AvailableDraws.ToString(CultureInfo.InvariantCulture);
    }

    public void DisposeSelf() { }

    protected override void OnCreate() => Object.Require<Button>().OnPointerClick += () => states.SetState(GameState.DiscoveryActions);
}
