using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.Debugging;

namespace Farshot.Gallery;

/// <summary>A page of the debug panel.</summary>
internal static class PanelFilm
{
    public static FilmEntry Film => new("panel", Open, [0.3], Columns: 1);

    private static async Task Open(HeadlessGame game)
    {
        game.Get<DebuggerCanvas>().Open();
        await Wait.Seconds(0.2);
        var entry = game.World.GetAll<Label>().Single(static label => label.Text == "Quality");
        entry.Object.GetInParents<ScrollView>()!.BringIntoView(entry.Object.Require<Placement>(), seconds: 0);
        var middle = entry.Transform.ToWorldPoint(new(entry.Transform.Placement!.Rect.Center, 0));
        game.Host.Pointers.Click(game.Host.Canvas.ToPixels(new(middle.X, middle.Y)));
        await Wait.Seconds(0.2);
    }
}
