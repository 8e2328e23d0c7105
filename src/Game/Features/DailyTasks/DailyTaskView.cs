using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Text;
using Farshot.Game.UI.Effects;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Icons;
using Farshot.Game.UI.Kit.Skins;

namespace Farshot.Game.Features.DailyTasks;

/// <summary>A row of the daily tasks: points, text, progress, and a button that claims the points or opens the place where the task is done.</summary>
public sealed class DailyTaskView : Component
{
    public const float Width = 984;
    public const float Height = 166;

    private const int FlyingStamps = 5;

    public enum State { Open, Done, Claimed }

    public required Surface Paper { get; set; }
    public required Label Points { get; set; }
    public required Label Text { get; set; }
    public required BarFill Fill { get; set; }
    public required Label Progress { get; set; }
    public required SceneObject Claim { get; set; }
    public required SceneObject Go { get; set; }

    /// <summary>The button of a video task, in place of Go.</summary>
    public required SceneObject Video { get; set; }
    public required SceneObject Tick { get; set; }
    public required SceneObject Shine { get; set; }
    public required Group Content { get; set; }

    /// <summary>Animates the points that fly to the bar.</summary>
    public required MoveImagesEffectController Flight { get; set; }

    public static SceneObject Build()
    {
        var paper = Parts.Surface("Paper", new RowSkin(), Placement.Fill());
        var stamp = Parts.Icon("Stamp", CurrencyIcons.TaskPoints, Placement.At(0, 0.5f, 14, 8, 112, 112));
        var points = Parts.Label("Points", "", TextStyles.Number with { Size = 40 }, Placement.At(0, 0, 14, 16, 116, 46));
        var text = Parts.Label("Text", "", new(38) { MinSize = 22, Side = TextSide.Left, Wraps = true, Leading = 1 }, Placement.Fill(new(150, 10, 262, 68)));
        var bar = Bars.Progress(540, 42, Tone.Green).Hang(0, 0, 150, 20);
        var claim = Buttons.Text("", Tone.Gold, 216, 112, TextStyles.Button with { Size = 44, MinSize = 22 }).Translate("DailyTask.Claim");
        var go = Buttons.Text("", Tone.Blue, 216, 104, TextStyles.Button with { Size = 44, MinSize = 22 }).Translate("DailyTask.GoTo");
        var video = Buttons.Empty(Tone.Blue, 216, 104);
        video.Face.Children.Add(Parts.Icon("Icon", SignIcons.Video, Placement.Sized(92, 92)));
        foreach (var button in new ButtonPart[] { claim, go, video }) button.Require<Placement>().Hang(1, 0.5f, -24, 0);
        var tick = Parts.Icon("Tick", SignIcons.Check, Placement.At(1, 0.5f, -78, 0, 108, 108));
        var shine = FlashAnimation.Build(26);
        Group content = new();
        MoveImagesEffectController flight = new()
        {
            Images = [.. Enumerable.Range(0, FlyingStamps).Select(static _ => Parts.Icon("Point", CurrencyIcons.TaskPoints, Placement.Sized(84, 84)))],
        };
        foreach (var image in flight.Images)
        {
            image.Active = false;
            stamp.Children.Add(image);
        }
        return new("Task")
        {
            Components =
            {
                Placement.Sized(Width, Height),
                content, flight,
                new DailyTaskView
                {
                    Paper = paper.Require<Surface>(), Points = points.Label, Text = text.Label,
                    Fill = bar.Fill, Progress = bar.Label,
                    Claim = claim, Go = go, Video = video, Tick = tick, Shine = shine, Content = content, Flight = flight,
                },
            },
            Children = { paper, stamp, points, text, bar, shine, claim, go, video, tick },
        };
    }

    /// <param name="share">Progress from 0 to 1.</param>
    /// <param name="progress">The progress as text: "2 / 3".</param>
    public void Show(int points, string text, float share, string progress, State state, bool isVideo = false)
    {
        Points.Text = $"x{points}";
        Text.Text = text;
        Fill.FillAmount = share;
        Fill.Tone = state is State.Open ? Tone.Blue : Tone.Green;
        Fill.Object.Active = share > 0;
        Progress.Text = progress;
        Paper.Skin = new RowSkin(state is State.Done);
        Claim.Active = Shine.Active = state is State.Done;
        Go.Active = state is State.Open && !isVideo;
        Video.Active = state is State.Open && isVideo;
        Tick.Active = state is State.Claimed;
        Content.Alpha = state is State.Claimed ? 0.62f : 1;
    }
}
