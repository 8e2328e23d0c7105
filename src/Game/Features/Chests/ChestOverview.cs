using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Tweens;
using Farshot.Game.Feedback.Audio;
using Farshot.Game.Items.Views;
using Farshot.Game.Menu.Rewards;

namespace Farshot.Game.Features.Chests;

/// <summary>Grid of all cards of an opened chest, as large as fits between the ribbon and the button.</summary>
public sealed class ChestOverview : Component
{
    private const float Top = 316;
    private const float Footer = 280;
    private const float Width = 1040;

    // Fractions of a card's width.
    private const float ColumnGap = 0.082f;
    private const float RowGap = 0.176f;

    [Inject] private readonly SoundManager sounds = null!;

    public static SceneObject Build() => new("Cards") { Components = { Placement.At(0.5f, 1, 0, -Top, Width, 900), new ChestOverview() } };

    /// <summary>Moves all cards to their places, one after the other, from the place of the drawn card. That card is the last one.</summary>
    public void Deal(IReadOnlyList<RewardLook> rewards, Vector3 from)
    {
        var (columns, width) = Arrange(rewards.Count);
        for (var i = 0; i < rewards.Count; i++)
        {
            var card = RewardCard.Build(rewards[i], width);
            var (row, column) = Math.DivRem(i, columns);
            var inRow = Math.Min(columns, rewards.Count - row * columns);
            Put(card.Require<Placement>(), column - (inRow - 1) / 2f, row);
            Object.Children.Add(card);
            var isDrawn = i == rewards.Count - 1;
            Fly(card.Transform, from, isDrawn ? DrawnCard.Width / width : 0, isDrawn ? DrawnCard.Tilt : 20 - 14 * column)
                .After(0.07f * (rewards.Count - 1 - i)); // the drawn card makes room for the others
        }
    }

    /// <summary>The fewest columns with which all cards fit.</summary>
    private (int Columns, float Width) Arrange(int count)
    {
        var height = Object.Parent!.Require<Placement>().Size.Y - Top - Footer;
        for (var columns = count is 1 or 2 or 4 ? Math.Min(count, 2) : 3; ; columns++)
        {
            var width = Math.Min(columns < 3 ? 360 : 318, Width / (columns + (columns - 1) * ColumnGap));
            var rows = (count + columns - 1) / columns;
            if (columns >= count || rows * width * (RewardCard.Shape + RowGap) <= height) return (columns, width);
        }
    }

    /// <param name="column">Counted from the middle of the row.</param>
    private static void Put(Placement card, float column, int row)
    {
        var (width, height) = (card.SizeDelta.X, card.SizeDelta.Y);
        card.AnchorMin = card.AnchorMax = new(0.5f, 1);
        card.Position = new(column * (width + width * ColumnGap), -height / 2 - row * (height + width * RowGap));
    }

    /// <param name="angle">In degrees, at the start.</param>
    private Sequence Fly(Transform card, Vector3 from, float scale, float angle)
    {
        var end = card.Position;
        card.WorldPosition = from;
        card.Scale = new(scale);
        card.Rotation = Turn.ByAngles(0, 0, angle);
        return new Sequence().For(card)
            .Append(card.MoveLocalTo(end, 0.32f).With(Ease.OutCubic))
            .Join(card.ScaleTo(1.08f, 0.26f).With(Ease.OutQuad))
            .Join(card.TurnLocalTo(default, 0.32f).With(Ease.OutBack))
            .Call(() => sounds.Play("reward_appear"))
            .Append(card.ScaleTo(1, 0.16f).With(Ease.OutBack));
    }
}
