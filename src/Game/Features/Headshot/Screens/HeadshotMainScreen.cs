using Farshot.Engine.Canvas;
using Farshot.Game.Core.Texts;
using Farshot.Game.UI;
using Farshot.Game.UI.Effects;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Screens;

namespace Farshot.Game.Features.Headshot.Screens;

/// <summary>Tower screen: the climbers on their ranks, and the prize pool that grows with every rank reached.</summary>
public sealed class HeadshotMainScreen : AwaitableScreen
{
    /// <summary>The close button and the button that leads back to the duels.</summary>
    public required IReadOnlyList<Button> CloseButtons { get; set; }

    /// <summary>Text of the button back to the duels; it changes when the event is over.</summary>
    public required Translator GoText { get; set; }
    public required Button InfoButton { get; set; }
    public required Label Timer { get; set; }
    public required SimpleTextAnim Pool { get; set; }
    public required CoinHeap Heap { get; set; }
    public required Image Prize { get; set; }
    public required RankBoard Board { get; set; }
    public required Label Rank { get; set; }
    public required Label NextRank { get; set; }
    public required BarFill Progress { get; set; }
    public required SimpleTextAnim Score { get; set; }
    public required Label Reward { get; set; }
    public required Label Share { get; set; }

    public void ShowPool(int money, float fullness, bool animate)
    {
        Pool.SetValue(money, animate, TextUtility.FormatMoney);
        Heap.FillAmount = fullness;
    }

    public void ShowScore(int score, bool animate) =>
        Score.SetValue(score, animate, static shown => $"{TextUtility.FormatNumberThousands(shown)} {InlineIcons.HeadshotScore}");

    /// <param name="rank">From 0.</param>
    public void ShowRank(int rank, float progress)
    {
        Progress.FillAmount = progress;
        Rank.Text = $"{rank + 1}";
        NextRank.Text = $"{rank + 2}";
        NextRank.Object.Parent!.Active = rank < Board.Tower.Ranks - 1;
    }

    protected override void OnCreate()
    {
        foreach (var button in CloseButtons) button.OnPointerClick += Close;
    }
}
