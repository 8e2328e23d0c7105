using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Tweens;
using Farshot.Game.Combat.Portraits;
using Farshot.Game.Feedback.Audio;
using Farshot.Game.UI.Effects;
using Farshot.Game.UI.Kit;

namespace Farshot.Game.Features.DailyTasks;

/// <summary>View of the daily tasks page.</summary>
public sealed class TasksView : Component
{
    [Inject] private readonly SoundManager sounds = null!;

    public required FighterPortrait Hero { get; set; }
    public required Label Time { get; set; }
    public required ProgressBar Bar { get; set; }

    /// <summary>The icon of the points at the start of the bar, with their number.</summary>
    public required SceneObject Stamp { get; set; }
    public required SimpleTextAnim Points { get; set; }
    public required SceneObject Tasks { get; set; }
    public required ScrollView List { get; set; }

    public void ShowPoints(int points, int most)
    {
        Points.SetValue(points, animate: false);
        Bar.Fill.FillAmount = (float)points / most;
    }

    /// <summary>Adds points: their icon swells, and the bar grows.</summary>
    public Sequence AddPoints(int points, int most)
    {
        Points.SetValue(points, animate: true);
        sounds.Play(SoundConstants.Leagues.ExpParticle);
        return new Sequence().Append(Stamp.Transform.ScaleTo(1.2f, 0.25f)).Join(Bar.Fill.FillTo((float)points / most, 0.3f).With(Ease.Linear))
            .Append(Stamp.Transform.ScaleTo(1, 0.15f).With(Ease.Linear)).For(this);
    }

    /// <param name="threshold">The points needed.</param>
    public RewardBubble AddReward(int threshold, int most)
    {
        var reward = RewardBubble.Build((float)threshold / most, "DailyTask.Claim", isNarrow: true);
        reward.Children.Add(Parts.Label("Threshold", $"{threshold}", TextStyles.Number with { Size = 34 }, Placement.At(0.5f, 0, 0, -122, 110, 44)));
        Bar.Children.Add(reward);
        return reward.Require<RewardBubble>();
    }

    public DailyTaskView AddTask()
    {
        var row = DailyTaskView.Build();
        Tasks.Children.Add(row);
        var flight = row.Require<DailyTaskView>().Flight;
        (flight.MoveTarget, flight.NewParent) = (Stamp.Transform, Object);
        return row.Require<DailyTaskView>();
    }
}
