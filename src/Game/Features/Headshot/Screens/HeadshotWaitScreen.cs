using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.Core.Texts;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Screens;

namespace Farshot.Game.Features.Headshot.Screens;

/// <summary>Waiting screen before the next climb: the player's place in a queue, and a button that skips the waiting time for gems.</summary>
public sealed class HeadshotWaitScreen : AwaitableScreen
{
    private const int Places = 13; // visible places of the queue

    private static readonly Color TooDear = Color.Parse("#bb0000");

    private readonly List<SceneObject> line = [];

    public required Button CloseButton { get; set; }
    public required Label Timer { get; set; }
    public required SceneObject Line { get; set; }
    public required BarFill Progress { get; set; }
    public required Label Position { get; set; }
    public required Translator Info { get; set; }
    public required Button SkipButton { get; set; }
    public required ButtonLook SkipLook { get; set; }
    public required Label SkipCost { get; set; }

    /// <summary>Contents of the button: the price of skipping, or a note that the climb is being prepared.</summary>
    public required SceneObject Skip { get; set; }
    public required SceneObject Preparing { get; set; }

    /// <param name="own">The player's portrait; null for the present look.</param>
    /// <param name="faces">Portraits of the others in the queue.</param>
    /// <param name="waited">The elapsed part of the waiting time, from 0 to 1.</param>
    public void ShowLine(Picture? own, IReadOnlyList<Picture> faces, float waited)
    {
        Line.Clear();
        line.Clear();
        var place = (int)MathF.Round((Places - 1) * (0.15f + 0.7f * waited)); // never the first or the last place
        for (var i = Places - 1; i >= 0; i--) // the farthest first
        {
            var piece = RankBoard.BuildToken(new(i == place ? own : faces[i % faces.Count], 0, 0, IsPlayer: i == place));
            var room = i < place ? 0 : i == place ? 0.4f : 0.8f; // the player's piece is the largest
            var (at, scale) = WaitingPath.Walk((i + room + 0.5f) / (Places + 0.8f));
            piece.Require<Placement>().Position = at + new Vector2(0, -12 * scale);
            piece.Transform.Scale = new((i == place ? 1.15f : 1.3f) * scale);
            Line.Children.Add(piece);
            line.Add(piece);
        }
        line[Places - 1 - place].SiblingIndex = Places - 1;
    }

    /// <param name="waited">The elapsed part of the waiting time, from 0 to 1.</param>
    public void ShowProgress(float waited) => Progress.FillAmount = 0.06f + 0.94f * waited;

    /// <param name="cost">In gems.</param>
    public void ShowCost(int cost, bool isAffordable)
    {
        SkipCost.Text = $"{cost}";
        SkipCost.Color = isAffordable ? Color.White : TooDear;
        SkipCost.Style = SkipCost.Style with { OutlineColor = isAffordable ? KitColors.Ink : Color.White }; // dark red on a dark outline could not be read
    }

    /// <param name="isPreparing">Skipping is unavailable: the start is near, or the first climb has not been played yet.</param>
    public void SetPreparing(bool isPreparing)
    {
        SkipLook.IsUsable = Skip.Active = !isPreparing;
        Preparing.Active = isPreparing;
        Info.Key = isPreparing ? "Headshot.MMPreparing" : "Headshot.MMInfo";
    }

    protected override void OnCreate() => CloseButton.OnPointerClick += Close;
}
