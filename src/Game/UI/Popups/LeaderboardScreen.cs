using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Text;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Screens;

namespace Farshot.Game.UI.Popups;

/// <summary>Who stands where.</summary>
public sealed class LeaderboardScreen : AbstractScreen
{
    private const float RowWidth = 800;

    public required SceneObject Places { get; set; }
    public required Button CloseButton { get; set; }

    public static SceneObject Build()
    {
        var window = Panels.Popup("", RowWidth + 100, 1480).Translate("Leaderboard.Title");
        var places = Columns.Build("Places", 18, new(0, 8));
        window.Find("Content")!.Children.Add(Columns.Window(places, Placement.Fill()));
        return Panels.Screen(window, new LeaderboardScreen { Places = places, CloseButton = window.Find("Close")!.Require<Button>() });
    }

    /// <param name="places">From the first to the last.</param>
    /// <param name="own">Which of them is the player's, counted from 0.</param>
    public void Initialize(IReadOnlyList<(string Name, int Score)> places, int own = -1)
    {
        Places.Clear();
        for (var i = 0; i < places.Count; i++) Places.Children.Add(Build(i, places[i].Name, places[i].Score, i == own));
    }

    protected override void OnCreate() => CloseButton.OnPointerClick += Close;

    private static SceneObject Build(int index, string name, int score, bool isOwn)
    {
        const float Height = 104;
        SceneObject row = new("Place")
        {
            Components = { Placement.Sized(RowWidth, Height), new Baked(), new Surface { Skin = new RowSkin(isOwn) } },
            Children =
            {
                Parts.Label("Name", name, new(40) { MinSize = 24, Side = TextSide.Left }, Placement.Fill(new(124, 0, 240, 0))),
                Parts.Label("Score", $"{score:N0}", new(40) { Side = TextSide.Right }, Placement.At(1, 0.5f, -30, 0, 200, 80)),
            },
        };
        row.Children.Add(Medal.Build(Placement.At(0, 0.5f, 24, 0, 76, 76), index + 1));
        return row;
    }
}
