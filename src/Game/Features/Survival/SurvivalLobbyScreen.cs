using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Tabbed;

namespace Farshot.Game.Features.Survival;

/// <summary>Lobby of the event with three tabs: shop, match and leaderboard.</summary>
public sealed class SurvivalLobbyScreen : TabbedScreen
{
    public required Button ExitButton { get; set; }
    public required Button HelpButton { get; set; }
    public required Label Timer { get; set; }
    public required EnergyBar Energy { get; set; }
    public required Label Keys { get; set; }
    public required Label Trophies { get; set; }
    /// <summary>Prize of a match's winner.</summary>
    public required SceneObject Prize { get; set; }
    public required Button StartButton { get; set; }
    public required ButtonLook StartLook { get; set; }

    /// <summary>Tutorial hand on the start button, until the first match.</summary>
    public required SceneObject Hand { get; set; }
    public required Label StartCost { get; set; }
    public required SurvivalShopPage Shop { get; set; }
    public required SurvivalTablePage Table { get; set; }

    protected override int LobbyTabIndex => 1;

    protected override void OnCreate()
    {
        base.OnCreate();
        ExitButton.OnPointerClick += Close;
    }
}
