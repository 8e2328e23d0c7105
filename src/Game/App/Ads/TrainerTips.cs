using Farshot.Engine.Storage;

namespace Farshot.Game.App.Ads;

/// <summary>Rotating tips of the trainer for rewarded breaks. The position in the list is saved.</summary>
public sealed class TrainerTips(Preferences preferences)
{
    private const string CountKey = "TrainerTips";

    private static readonly Tip[] All =
    [
        new("Tip.Angle", "explains"),
        new("Tip.Feats", "cheers"),
        new("Tip.Miss", "archer"),
        new("Tip.Refund", "explains"),
        new("Tip.Discover", "greets"),
        new("Tip.Armor", "archer"),
        new("Tip.Stars", "cheers"),
        new("Tip.Chest", "greets"),
    ];

    public Tip TakeNext()
    {
        var count = preferences.Get(CountKey, 0);
        preferences.Set(CountKey, count + 1);
        return All[count % All.Length];
    }

    /// <param name="TextKey">Localization key of the sentence.</param>
    /// <param name="Pose">Picture of the trainer.</param>
    public sealed record Tip(string TextKey, string Pose);
}
