using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.Core.Texts;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Icons;
using Farshot.Game.UI.Kit.Skins;

namespace Farshot.Game.App.Ads;

/// <summary>Placeholder screen for a video: a countdown that can be skipped.</summary>
public sealed class VideoScreen : Component
{
    private const int Order = 1100; // above the loading screen too
    private const float BarWidth = 700;

    [Inject] private readonly FrameTime time = null!;

    private double end;

    public float Seconds { get; set; } = 5;
    public required Action<bool> Answer { get; set; }
    public required BarFill Progress { get; set; }
    public required TimerView Left { get; set; }

    /// <summary>Text for the expected reward; hidden without one.</summary>
    public required Translator Promise { get; set; }

    public required SceneObject Skip { get; set; }
    public required SceneObject Close { get; set; }

    public bool IsWatched => time.Unscaled >= end;

    /// <param name="tip">The trainer's tip during a rewarded break; null for a break without a reward.</param>
    /// <param name="answer">Receives whether the video was watched to the end.</param>
    /// <param name="note">Text for testers; empty for players.</param>
    public static SceneObject Build(string note, TrainerTips.Tip? tip, Action<bool> answer)
    {
        var bar = Bars.Progress(BarWidth, 54, Tone.Gold, 0).Hang(0.5f, 0, 0, tip is null ? 54 : 116);
        TimerView left = new() { Text = bar.Label, LocalizationKey = "Time.Seconds", InvertTimer = true };
        left.Text.Object.Add(left);
        var (skip, close) = (Buttons.Text("", Tone.Dusk, 340, 130).Translate("Ads.Skip"),
            Buttons.Text("", Tone.Gold, 460, 160, TextStyles.Title).Translate("Ads.Close"));
        skip.Require<Placement>().Hang(0.5f, 0, 0, 190);
        close.Require<Placement>().Hang(0.5f, 0, 0, 175);
        var text = Parts.Label("Text", "", TextStyles.Body with { Size = 50 }, Placement.Fill(new(60, 50, 60, tip is null ? 130 : 186))).Translate(tip?.TextKey ?? "Ads.Interstitial");
        var promise = Parts.Label("Promise", "", TextStyles.Body with { Size = 36 }, Placement.AlongBottom(56, new(50, 0, 50, 44))).Translate("Ads.Rewarded");
        promise.Active = tip is not null;
        close.Require<Button>().IsBackButton = true;
        close.Active = false;
        var film = Parts.Icon("Film", SignIcons.Video, Placement.Around(0.5f, 0.5f, 350, -90, 220, 220));
        film.Transform.Rotation = Turn.ByAngles(0, 0, -10);
        return new("Video")
        {
            Components =
            {
                Placement.Fill(),
                new CanvasLayer { Order = Order },
                new Surface { Skin = new CurtainSkin() },
                new Feedback.Input.Interactable { IsInteractable = false },
                new VideoScreen
                {
                    Answer = answer,
                    Progress = bar.Fill,
                    Left = left,
                    Promise = promise.Translator,
                    Skip = skip,
                    Close = close,
                },
            },
            Children =
            {
                Parts.Sun(Placement.Around(0.5f, 0.56f, 0, 0, 2200), Color.Parse("#d78bff"), 0.45f),
                FilePicture.Build("Host", $"pictures/poses/{tip?.Pose ?? "greets"}.webp", Placement.Around(0.5f, 0.5f, 0, 190, 980, 980)),
                film,
                Ribbons.Title("Ads.Title", Tone.Violet),
                new("Paper")
                {
                    Components = { Placement.Around(0.5f, 0.5f, 0, tip is null ? -390 : -370, 900, tip is null ? 360 : 430), new Surface { Skin = new PanelSkin(54), IsHitTarget = false } },
                    Children = { text, bar, promise },
                },
                Parts.Label("Note", note, new(30), Placement.At(0.5f, 0, 0, 60, 900, 50), Color.White.WithAlpha(0.45f)),
                skip, close,
            },
        };
    }

    protected override void OnCreate()
    {
        Left.Duration = Seconds + 0.499f; // rounded: the last second shows 1, not 0
        Skip.Require<Button>().OnPointerClick += () => Answer(IsWatched);
        Close.Require<Button>().OnPointerClick += () => Answer(true);
    }

    protected override void OnStart() => end = time.Unscaled + Seconds;

    protected override void OnUpdate()
    {
        if (Close.Active) return;
        var left = Math.Max(0, end - time.Unscaled);
        Progress.FillAmount = (float)(1 - left / Seconds);
        if (!IsWatched) return;
        (Skip.Active, Close.Active, Left.Enabled) = (false, true, false);
        Left.Text.Text = "";
        Promise.Key = "Ads.Earned";
    }

    private sealed record CurtainSkin : Skin
    {
        public override bool IsUncached => true; // covers the whole screen

        public override void Draw(Painter painter, float width, float height)
        {
            painter.Box(0, 0, width, height, 0, Color.Parse("#6b2fe0"), Color.Parse("#240a66"));
            painter.Glow(width / 2, height * 0.42f, width * 0.7f, Color.Parse("#ffc04a").WithAlpha(0.6f));
        }
    }
}
