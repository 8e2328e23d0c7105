using System.Globalization;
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

    private static readonly Tone[] Medals = [Tone.Gold, Tone.Grey, new(Color.Parse("#f0b27a"), Color.Parse("#c8793a"), Color.Parse("#8a4c1c"))];

    public required SceneObject Places { get; set; }
    public required Button CloseButton { get; set; }

    public static SceneObject Build()
    {
        var window = Panels.Popup("", RowWidth + 100, 1480).Translate("Leaderboard.Title");
        SceneObject places = new("Places")
        {
            Components =
            {
                new Placement { AnchorMin = new(0, 1), AnchorMax = new(1), Pivot = new(0.5f, 1), SizeDelta = default, Fit = Fit.Height },
                new VerticalGroup { Spacing = 18, Padding = new(0, 8) },
            },
        };
        window.Find("Content")!.Children.Add(new("List")
        {
            Components = { Placement.Fill(), new HitArea(), new Mask(), new ScrollView { Content = places.Require<Placement>() } },
            Children = { places },
        });
        return Panels.Screen(window, new LeaderboardScreen { Places = places, CloseButton = window.Find("Close")!.Require<Button>() });
    }

    /// <param name="places">From the first to the last.</param>
    /// <param name="own">Which of them is the player's, counted from 0.</param>
    public void Initialize(IReadOnlyList<(string Name, int Score)> places, int own = -1)
    {
        foreach (var old in Places.Children.ToArray()) old.Destroy();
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
                Parts.Label("Score", score.ToString("N0", CultureInfo.InvariantCulture), new(40) { Side = TextSide.Right }, Placement.At(1, 0.5f, -30, 0, 200, 80)),
            },
        };
        var number = $"{index + 1}";
        row.Children.Add(index < Medals.Length
            ? new("Medal")
            {
                Components = { Placement.At(0, 0.5f, 24, 0, 76, 76), new Surface { Skin = new MedalSkin(Medals[index]) } },
                Children = { Parts.Label("Number", number, TextStyles.Number, Placement.Fill()) },
            }
            : Parts.Label("Number", number, new(38), Placement.At(0, 0.5f, 24, 0, 76, 76), KitColors.SoftInk));
        return row;
    }

    private sealed record MedalSkin(Tone Tone) : Skin
    {
        public override void Draw(Painter painter, float width, float height)
        {
            painter.Box(-4, -4, width + 8, height + 8, height / 2 + 4, KitColors.Ink);
            painter.Box(0, 0, width, height, height / 2, Tone.Top, Tone.Bottom);
            painter.Rim(3, 3, width - 6, height - 6, height / 2 - 3, 6, Tone.Lip.WithAlpha(0.45f));
        }
    }
}
