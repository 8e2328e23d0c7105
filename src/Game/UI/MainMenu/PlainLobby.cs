using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.Config.Loading;
using Farshot.Game.Config.Texts;
using Farshot.Game.Match.Matchmaking;
using Farshot.Game.UI.Kit;

namespace Farshot.Game.UI.MainMenu;

/// <summary>One button, and behind it the next match. Keeps the place of the lobby.</summary>
public sealed class PlainLobby(World world, Localization texts, LoadingManager loading, IMatchmakingViewController matchmaking) : IMainMenuEntry
{
    public Task PrepareToEnter() => Task.CompletedTask;

    public Task<bool> FindMatch() => matchmaking.FindMatch();

    public void EnterLobby()
    {
        var button = Buttons.Text(texts.GetTranslation("Match.Fight"), Tone.Gold, 560, 190);
        var place = button.Require<Placement>();
        place.AnchorMin = place.AnchorMax = place.Pivot = new(0.5f, 0);
        place.Position = new(0, 150);
        SceneObject lobby = new("Lobby") { Components = { Placement.Fill(), new CanvasLayer() }, Children = { button } };
        Clickable click = new();
        click.Clicked += () =>
        {
            lobby.Destroy();
            FindMatch().Forget();
        };
        button.Components.Add(click);
        world.Persistent.Children.Add(lobby);
        loading.HideLoadingScreens();
    }
}
