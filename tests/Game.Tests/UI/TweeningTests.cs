using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Skins;
using Farshot.Game.UI.Tweening;
using Xunit;

namespace Farshot.Game.Tests.UI;

public sealed class TweeningTests : IDisposable
{
    private const string Leap = """{ "Type": "Scale", "Scale": { "Duration": 0.5, "Start": { "Vector": [0.5, 0.5, 0.5] }, "Finish": { "Vector": [1, 1, 1] } } }""";
    private const string Glide = """{ "Type": "Move", "Move": { "ClipId": "glide", "Finish": { "Vector": [300, 0, 0] } } }""";

    private readonly string folder = Directory.CreateTempSubdirectory("motion-").FullName;
    private readonly Interface ui;

    public TweeningTests() => ui = new(changes: services => services.Add(new MotionFiles(folder)));

    public void Dispose()
    {
        ui.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public void Every_motion_file_can_be_played()
    {
        using Interface game = new();
        var files = game.Game.Get<MotionFiles>();
        Assert.NotEmpty(files.Names);
        foreach (var motion in files.Names)
        {
            var target = Parts.Surface("Target", new DimSkin(), Placement.Sized(100, 100));
            target.Add(new Group());
            game.Game.Open(target);
            game.Do(() => target.PlayMotion(motion));
            Assert.True(target.Require<SequenceTweener>().Duration > 0, motion);
            game.Do(target.Destroy);
        }
        Assert.Empty(game.Game.Errors);
    }

    [Theory]
    [InlineData("\"Groups\": [\n{ \"ParalelAnimations\": [] } ]", "line 3")]
    [InlineData("\"Groups\": [ { \"ParallelAnimations\": [\n{ \"Type\": \"Scale\", \"Scale\": {\n\"Curve\": { \"Typ\": \"OutBack\" } } } ] } ]", "line 4")]
    [InlineData("\"Groups\": [ { \"ParallelAnimations\": [\n{ \"Type\": \"Skale\" } ] } ]", "line 3")]
    [InlineData("\"Groups\": [ { \"ParallelAnimations\": [\n{ \"Scale\": { \"Start\": { \"Vector\": [1, 1] } } } ] } ]", "line 3")]
    [InlineData("\"Groups\": [ { \"ParallelAnimations\": [\n{ \"Scale\": { \"Curve\": { \"CustomCurve\": [[0, 0], [1]] } } } ] } ]", "line 3")]
    public void Error_in_a_motion_file_names_its_line_and_leaves_the_object_unchanged(string fields, string line)
    {
        var tweener = Play($"{{\n{fields}\n}}");
        ui.Game.Step(5);
        var error = Assert.Single(ui.Game.Errors);
        Assert.Contains("test.json", error);
        Assert.Contains(line, error);
        Assert.Equal((new(7, 8, 9), false), (tweener.Transform.Position, tweener.IsPlaying));
    }

    [Fact]
    public void Closed_screen_can_be_shown_again_without_motion_files()
    {
        var screen = ui.Game.Open(Panels.Screen(new("Window") { Components = { Placement.Sized(100, 100) } }));
        ui.Do(() => Entrance.Leave(screen, () => screen.Active = false));
        ui.Game.Step(20);
        Assert.Equal((false, 0), (screen.Active, screen.Require<Group>().Alpha));
        ui.Do(() => screen.Active = true);
        Assert.Equal(1, screen.Require<Group>().Alpha);
        Assert.All(ui.Game.Errors, static error => Assert.Contains("_open.json", error));
    }

    [Theory]
    [InlineData(false, 300, 1)]
    [InlineData(true, 0, 0.5f)]
    public void Groups_play_in_order_in_either_direction(bool isBackwards, float x, float scale)
    {
        var tweener = Add(Groups(Leap, Glide));
        var ended = 0;
        ui.Do(() => new SequenceTweenerReference(tweener, TimeScale: 2, Reverse: isBackwards).Play(() => ended++));
        ui.Game.Step(44); // a half and a whole second, at double speed
        Assert.Equal((0, true), (ended, tweener.IsPlaying));
        ui.Game.Step(2);
        Assert.Equal((1, false), (ended, tweener.IsPlaying));
        Assert.Equal((x, scale), (tweener.Transform.Position.X, tweener.Transform.Scale.X));
    }

    [Fact]
    public void Paused_animation_resumes_and_a_finished_one_restarts()
    {
        var tweener = Add(Groups(Leap, Glide));
        List<string> news = [];
        tweener.OnStarted.AddListener(() => news.Add("start"));
        tweener.OnPause.AddListener(() => news.Add("pause"));
        tweener.OnComplete.AddListener(() => news.Add("complete"));
        ui.Do(tweener.Play);
        ui.Game.Step(60);
        ui.Do(tweener.Pause);
        ui.Game.Step(100);
        Assert.Equal(2 / 3.0, tweener.Progress, 0.02);
        ui.Do(tweener.Play);
        ui.Game.Step(32);
        ui.Do(() => tweener.GetTweenSetupById("glide")!.Move.Finish.Vector = new(500, 0, 0));
        ui.Do(tweener.Play);
        Assert.Equal((0, 0.5f), (tweener.Transform.Position.X, tweener.Transform.Scale.X));
        ui.Game.Step(92);
        Assert.Equal(500, tweener.Transform.Position.X);
        Assert.Equal(["start", "pause", "complete", "start", "complete"], news);
    }

    [Fact]
    public void Idle_animation_runs_while_its_object_is_visible()
    {
        var tweener = Add($$"""
            {
              "Autoplay": { "Enabled": true, "WhenEnabled": "Restart", "WhenDisabled": "Rewind" },
              "Groups": [ { "ParallelAnimations": [ {{Leap}} ] } ],
              "OnComplete": { "Commands": [ "Restart" ] }
            }
            """);
        for (var round = 0; round < 5; round++)
        {
            ui.Game.Step(20);
            Assert.True(tweener.IsPlaying);
        }
        ui.Do(() => tweener.Object.Active = false);
        ui.Game.Step(20);
        Assert.Equal((false, 0.5f), (tweener.IsPlaying, tweener.Transform.Scale.X));
        ui.Do(() => tweener.Object.Active = true);
        ui.Game.Step(20);
        Assert.True(tweener.IsPlaying);
    }

    /// <summary>The duration of a clip of one second with a delay of half a second.</summary>
    [Theory]
    [InlineData("""{ }""", 1.5)]
    [InlineData("""{ "Enabled": true, "Infinite": false, "Count": 3 }""", 6)]
    [InlineData("""{ "Enabled": true }""", 2)] // an endless clip would block the next group
    public void Looping_clip_waits_before_and_after_each_round(string loop, double seconds)
    {
        var tweener = Play(Groups($$"""{ "Move": { "Delay": 0.5, "Loop": {{loop}} } }"""));
        Assert.Equal(seconds, tweener.Duration, 0.001);
    }

    [Fact]
    public void Empty_animation_completes_at_once()
    {
        var tweener = Add("""{ "Groups": [ { "ParallelAnimations": [ { "Mute": true } ] } ], "OnComplete": { "Commands": [ "Restart" ] } }""");
        var ended = 0;
        ui.Do(() => new SequenceTweenerReference(tweener).Play(() => ended++));
        Assert.Equal(1, ended);
    }

    [Fact]
    public void Clips_only_change_the_selected_axes_and_apply_their_start_value_at_once()
    {
        Directory.CreateDirectory(Path.Combine(folder, "curves"));
        File.WriteAllText(Path.Combine(folder, "curves", "swell.json"), """{ "Curve": [[0, 0], [0.5, 1.2], [1, 1]] }""");
        var tweener = Play("""
            { "Groups": [ { "ParallelAnimations": [
              { "Type": "Move", "Move": { "Start": { "Vector": [5, 5, 5] }, "Finish": { "Type": "Transform", "Transform": "Link" }, "Axis": { "X": false, "Z": false } } },
              { "Type": "Rotate", "Rotate": { "Start": { "Type": "Current" }, "Finish": { "Vector": [0, 0, 90] },
                "Curve": { "Type": "CustomDataplate", "CustomDataplateCurve": "swell" } } },
              { "Type": "Scale", "Scale": { "DirectCurveMode": true, "Curve": { "CustomCurve": [[0, 0], [0.5, 1.2], [1, 1]] } } },
              { "Type": "Fade", "Fade": { "Target": { "GraphicUI": "Link" } } }
            ] } ] }
            """);
        var (self, link) = (tweener.Transform, tweener.Object.Find("Link")!.Require<Surface>());
        Assert.Equal((new(7, 5, 9), new Color(1, 0, 0, 1)), (self.Position, link.Color));
        ui.Game.Step(31);
        Assert.Equal(1.2f, self.Scale.X, 0.01f);
        Assert.Equal(108, Turn.AnglesOf(self.Rotation).Z, 1f);
        ui.Game.Step(31);
        Assert.Equal((new(7, 20, 9), Vector3.One, new Color(1, 0, 0, 0)), (self.Position, self.Scale, link.Color));
    }

    [Fact]
    public void Movement_can_start_at_the_place_of_another_object()
    {
        var tweener = Play(Groups("""{ "Type": "Move", "Move": { "Start": { "Type": "Transform", "Transform": "Link" } } }"""));
        Assert.Equal(new(0, 20, 0), tweener.Transform.Position);
    }

    private static string Groups(params IEnumerable<string> clips) =>
        $$"""{ "Groups": [ {{string.Join(",", clips.Select(static clip => $$"""{ "ParallelAnimations": [ {{clip}} ] }"""))}} ] }""";

    private SequenceTweener Play(string motion)
    {
        var tweener = Add(motion);
        ui.Do(tweener.Play);
        return tweener;
    }

    private SequenceTweener Add(string motion)
    {
        File.WriteAllText(Path.Combine(folder, "test.json"), motion);
        SequenceTweener tweener = new() { Motion = "test" };
        ui.Game.Open(new("Panel")
        {
            Transform = { Position = new(7, 8, 9) },
            Components = { tweener },
            Children = { new("Link") { Transform = { Position = new(0, 20, 0) }, Components = { new Surface { Color = new(1, 0, 0, 0.3f) } } } },
        });
        return tweener;
    }
}
