using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Tweens;
using Farshot.Game.Feedback.Haptics;
using Farshot.Game.UI.Kit;

namespace Farshot.Game.Features.ActionTournament.Screens;

/// <summary>Progress bar that animates the exchange of points for shards: each full bar gives some.</summary>
public sealed class ActionTournamentStoreProgressBar : Component
{
    private const float LongestSeconds = 3;

    private (int From, int To, int PerBar) way;
    private Tween? leap;

    public required BarFill Fill { get; set; }
    public required Label Progress { get; set; }
    public required Placement Shard { get; set; }
    public required Label Gain { get; set; }
    public required HapticsSequence Filling { get; set; }

    /// <summary>Raised each time the bar is full.</summary>
    public event Action? OnFull;

    public static SceneObject Build(TournamentLook look, float width)
    {
        var bar = Bars.Progress(width, 58, look.Accent, 0, " ");
        var shard = Parts.Icon("Shard", look.Shard, Placement.Around(1, 0.5f, 4, 2, 104));
        bar.Children.Add(Parts.Icon("Points", look.Points, Placement.Around(0, 0.5f, 0, 0, 100)));
        bar.Children.Add(shard);
        Placement beforeShard = new() { AnchorMin = new(1, 0.5f), AnchorMax = new(1, 0.5f), Position = new(-66, 0), SizeDelta = new(80, 50) };
        var gain = Parts.Label("Gain", "+1", TextStyles.Number with { Size = 42 }, beforeShard, Tone.Gold.Top);
        bar.Children.Add(gain);
        bar.Add(new ActionTournamentStoreProgressBar
        {
            Fill = bar.Fill,
            Progress = bar.Label,
            Shard = shard.Require<Placement>(),
            Gain = gain.Label,
            Filling = bar.Add(HapticPresets.Filling()),
        });
        return bar;
    }

    /// <summary>Shows the points before the exchange. <see cref="Play"/> animates from there.</summary>
    /// <param name="perBar">Points that fill the bar.</param>
    /// <param name="shards">Shards for a full bar.</param>
    public void Prepare(int from, int to, int perBar, int shards)
    {
        way = (from, to, perBar);
        Gain.Text = $"+{shards}";
        Show(from);
    }

    public void Play()
    {
        var (from, to, perBar) = way;
        if (to <= from) return;
        var full = from / perBar;
        Tween.Run(this, (bar, part) =>
        {
            var points = from + (int)((to - from) * part);
            bar.Show(points);
            bar.Filling.Tick();
            for (; points / perBar > full; full++)
            {
                bar.leap?.Kill(complete: true); // the next one starts from the original size
                bar.leap = bar.Shard.Transform.PunchScale(new(0.25f), 0.2f, 1).While(bar);
                bar.OnFull.Raise(bar);
            }
        }, Math.Min(LongestSeconds, (to - from) / (float)perBar)).With(Ease.Linear).While(this);
    }

    private void Show(int points)
    {
        var perBar = way.PerBar;
        Fill.FillAmount = points % perBar / (float)perBar;
        Progress.Text = $"{points % perBar}/{perBar}";
    }
}
