using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Tweens;
using Farshot.Game.UI.Kit;

namespace Farshot.Game.Features.ActionTournament;

/// <summary>Points fill a bar, and each full bar gives a shard.</summary>
public sealed class ShardExchange : Component
{
    private const float LongestSeconds = 3;

    public required BarFill Fill { get; set; }
    public required Label Progress { get; set; }
    public required Placement Shard { get; set; }

    public static SceneObject Build(TournamentLook look, float width)
    {
        var bar = Bars.Progress(width, 58, look.Accent, 0, " ");
        var shard = Parts.Icon("Shard", look.Shard, Placement.Around(1, 0.5f, 4, 2, 104));
        bar.Children.Add(Parts.Icon("Points", look.Points, Placement.Around(0, 0.5f, 0, 0, 100)));
        bar.Children.Add(shard);
        bar.Children.Add(Parts.Label("Gain", "+1", TextStyles.Number with { Size = 42 }, new() { AnchorMin = new(1, 0.5f), AnchorMax = new(1, 0.5f), Position = new(-66, 0), SizeDelta = new(80, 50) }, Tone.Gold.Top));
        bar.Add(new ShardExchange { Fill = bar.Find("Fill")!.Require<BarFill>(), Progress = bar.Find("Text")!.Require<Label>(), Shard = shard.Require<Placement>() });
        return bar;
    }

    /// <param name="perShard">The points that make a shard.</param>
    public void Show(int from, int to, int perShard, bool isMoving = true)
    {
        var full = from / perShard;
        Tween.Run(this, (bar, part) =>
        {
            var points = from + (int)((to - from) * part);
            if (points / perShard > full) bar.Shard.Transform.PunchScale(new(0.25f), 0.2f, 1).While(bar);
            full = points / perShard;
            bar.Fill.FillAmount = points % perShard / (float)perShard;
            bar.Progress.Text = $"{points % perShard} / {perShard}";
        }, isMoving ? Math.Min(LongestSeconds, (to - from) / (float)perShard) : 0).With(Ease.Linear).While(this);
    }
}
