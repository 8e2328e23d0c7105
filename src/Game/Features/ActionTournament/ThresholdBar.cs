using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Tweens;
using Farshot.Game.Core.Texts;
using Farshot.Game.UI.Kit;

namespace Farshot.Game.Features.ActionTournament;

/// <summary>The way from one reward for points to the next, with that reward at its end.</summary>
public sealed class ThresholdBar : Component
{
    public const float Height = 150;

    private const float LongestSeconds = 1;

    public required BarFill Fill { get; set; }
    public required Label Progress { get; set; }
    public required Placement Points { get; set; }
    public required Placement Reward { get; set; }
    public required Image RewardIcon { get; set; }
    public required Label RewardAmount { get; set; }
    public required Translator Claimed { get; set; }

    public static SceneObject Build(TournamentLook look, float width)
    {
        var bar = Bars.Progress(width - 168, 62, look.Accent, 0, " ");
        bar.Require<Placement>().Hang(0, 0.5f, 44, -22);
        var points = Parts.Icon("Points", look.Points, Placement.Around(0, 0.5f, 46, -22, 104));
        Image icon = new() { KeepsShape = true, IsHitTarget = false };
        var amount = Parts.Label("Amount", "", TextStyles.Number with { Size = 40, MinSize = 24, Outline = 7, Drop = 3 }, Placement.At(0.5f, 0, 0, -12, 150, 52));
        SceneObject reward = new("Reward")
        {
            Components =
            {
                Placement.Around(1, 0.5f, -72, -4, 146),
                new Surface { Skin = new RewardSkin(), IsHitTarget = false },
            },
            Children = { new("Icon") { Components = { Placement.Fill(new(14, 8, 14, 26)), icon } }, amount },
        };
        Translator claimed = new() { Key = "AT.Thresholds" };
        return new("Thresholds")
        {
            Components =
            {
                Placement.Sized(width, Height),
                new ThresholdBar
                {
                    Fill = bar.Find("Fill")!.Require<BarFill>(), Progress = bar.Find("Text")!.Require<Label>(), Points = points.Require<Placement>(), Reward = reward.Require<Placement>(),
                    RewardIcon = icon, RewardAmount = amount.Require<Label>(), Claimed = claimed,
                },
            },
            Children =
            {
                new("Claimed")
                {
                    Components =
                    {
                        Placement.At(0, 1, 108, -6, width - 280, 48),
                        new Label { Style = TextStyles.Number with { Size = 34, Side = Engine.Text.TextSide.Left } },
                        claimed,
                    },
                },
                bar,
                points,
                reward,
            },
        };
    }

    public void SetReward(Picture icon, string amount) => (RewardIcon.Picture, RewardAmount.Text) = (icon, amount);

    /// <param name="from">The points that the player knows of.</param>
    /// <param name="low">The threshold reached last.</param>
    /// <param name="high">The one to come.</param>
    public void Show(int from, int to, int low, int high, bool isMoving = true)
    {
        var seconds = isMoving ? Math.Min(LongestSeconds, (to - low) / 10f) : 0;
        if (isMoving) Points.Transform.PunchScale(new(0.3f), 0.5f, 2).While(this);
        Tween.Run(this, (bar, part) => bar.Show(from + (int)((to - from) * part), low, high), seconds).With(Ease.OutQuad).While(this);
    }

    private void Show(int points, int low, int high)
    {
        Fill.FillAmount = (points - low) / (float)(high - low);
        Progress.Text = $"{points:N0} / {high:N0}";
    }

    /// <summary>A golden medal on which the next reward lies.</summary>
    private sealed record RewardSkin : Skin
    {
        public override float Ends => float.PositiveInfinity;

        public override void Draw(Painter painter, float width, float height)
        {
            var (x, y, radius) = (width / 2, height / 2, width / 2);
            painter.Shadow(4, 12, width - 8, height - 8, radius, 18, KitColors.Shade.WithAlpha(0.4f));
            painter.Circle(x, y + 4, radius + 1, KitColors.Ink);
            painter.Circle(x, y + 2, radius - 4, Tone.Gold.Lip);
            painter.Circle(x, y - 2, radius - 4, Tone.Gold.Top);
            painter.Circle(x, y - 2, radius - 13, Color.Parse("#4a2f7c"));
            painter.Rays(x, y - 2, radius - 13, Color.White.WithAlpha(0.16f));
            painter.Glow(x, y - 2, radius * 0.8f, Color.White.WithAlpha(0.5f));
        }
    }
}
