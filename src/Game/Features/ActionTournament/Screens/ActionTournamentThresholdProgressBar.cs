using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Tweens;
using Farshot.Game.Core.Texts;
using Farshot.Game.Feedback.Audio;
using Farshot.Game.Feedback.Haptics;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Icons;
using Farshot.Game.UI.Tweening;

namespace Farshot.Game.Features.ActionTournament.Screens;

/// <summary>Progress bar between two rewards for points, with the next reward at its end.</summary>
public sealed class ActionTournamentThresholdProgressBar : Component
{
    public const float Height = 150;

    private const float LongestSeconds = 1; // for each part between two rewards

    [Inject] private readonly SoundManager sounds = null!;

    public required BarFill Fill { get; set; }
    public required Label Progress { get; set; }
    public required Placement Points { get; set; }
    public required Placement Reward { get; set; }
    public required Image RewardIcon { get; set; }
    public required Label RewardAmount { get; set; }
    public required Translator Claimed { get; set; }
    public required HapticsSequence Filling { get; set; }

    public static SceneObject Build(TournamentLook look, float width)
    {
        var bar = Bars.Progress(width - 168, 62, look.Accent, 0, " ").Hang(0, 0.5f, 44, -22);
        var points = Parts.Icon("Points", look.Points, Placement.Around(0, 0.5f, 46, -22, 104));
        Image icon = new() { KeepsShape = true, IsHitTarget = false };
        var amount = Parts.Label("Amount", "", TextStyles.Number with { Size = 40, MinSize = 24, Outline = 7, Drop = 3 },
            Placement.At(0.5f, 0, 0, -12, 150, 52));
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
        var filling = HapticPresets.Filling();
        return new("Thresholds")
        {
            Components =
            {
                Placement.Sized(width, Height),
                new ActionTournamentThresholdProgressBar
                {
                    Fill = bar.Fill, Progress = bar.Label, Points = points.Require<Placement>(),
                    Reward = reward.Require<Placement>(),
                    RewardIcon = icon, RewardAmount = amount.Label, Claimed = claimed, Filling = filling,
                },
                filling,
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

    public void SetReward(Picture? icon, string amount) => (RewardIcon.Picture, RewardAmount.Text) = (icon, amount);

    /// <summary>Shows that all rewards have been claimed.</summary>
    public void SetAllClaimed() => SetReward(SignIcons.Check, "");

    /// <param name="thresholds">Points of all rewards, in ascending order.</param>
    public void Show(int points, IReadOnlyList<int> thresholds)
    {
        var reached = thresholds.Count(threshold => threshold <= points);
        if (reached < thresholds.Count) Show(points, reached, thresholds);
        else ShowFinished();
    }

    /// <summary>Animates new points. At each reached reward the bar starts again for the next one, unless no points are left for it.</summary>
    public async Task Climb(int from, int to, IReadOnlyList<int> thresholds, CancellationToken cancel)
    {
        Points.Object.PlayMotion("number_leap");
        for (var reached = thresholds.Count(threshold => threshold <= from); reached < thresholds.Count; reached++)
        {
            var (start, end, next) = (from, Math.Min(to, thresholds[reached]), reached);
            var seconds = Math.Min(LongestSeconds, (end - LowerEnd(reached, thresholds)) / 10f);
            await Tween.Run(this, (bar, part) =>
            {
                bar.Show(start + (int)((end - start) * part), next, thresholds);
                bar.Filling.Tick();
            }, seconds).With(Ease.Linear).While(this).Completion(cancel);
            if (to < thresholds[reached]) return;
            Reward.Object.PlayMotion("prize_leap");
            sounds.Play(SoundConstants.Leagues.End);
            from = end;
            if (to > end || reached + 1 == thresholds.Count) continue;
            Claimed.Values = [reached + 1, thresholds.Count];
            return;
        }
        ShowFinished();
    }

    private void Show(int points, int reached, IReadOnlyList<int> thresholds)
    {
        var low = LowerEnd(reached, thresholds);
        Claimed.Values = [reached, thresholds.Count];
        Fill.FillAmount = (points - low) / (float)(thresholds[reached] - low);
        Progress.Text = $"{points:N0}/{thresholds[reached]:N0}";
    }

    /// <summary>Shows the full bar after the last reward. Further points only count for the place.</summary>
    private void ShowFinished()
    {
        (Fill.FillAmount, Claimed.Key) = (1, "AT.AllRewardsEarned");
        Progress.Object.Translate("AT.EarnMore");
    }

    private static int LowerEnd(int reached, IReadOnlyList<int> thresholds) => reached > 0 ? thresholds[reached - 1] : 0;

    /// <summary>Skin of the golden medal behind the next reward.</summary>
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
