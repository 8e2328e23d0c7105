using Farshot.Engine;
using Farshot.Game.Menu.Lobby;
using Farshot.Game.UI.Kit.Icons;

namespace Farshot.Game.Features.Headshot;

/// <summary>Builds the event's lobby tile: the remaining time and the player's place.</summary>
public static class HeadshotTile
{
    private static readonly EventLook Look =
        new(FeatureIcons.Headshot, "GetMore.HeadshotName", new(Color.Parse("#a565ff"), Color.Parse("#6426cf"), Color.Parse("#3b1187")));

    public static SceneObject Build()
    {
        var tile = EventTile.Build(Look);
        tile.Add(new HeadshotWidget());
        return tile;
    }
}
