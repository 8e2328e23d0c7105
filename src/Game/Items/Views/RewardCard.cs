using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Text;
using Farshot.Game.Core;
using Farshot.Game.UI.Kit;

namespace Farshot.Game.Items.Views;

/// <summary>What a card of a reward shows.</summary>
/// <param name="NameKey">The key of its name.</param>
/// <param name="Rarity">Unknown for money, chests and whatever else has none.</param>
/// <param name="IsCurrency">Its amount is a sum instead of a number of things.</param>
/// <param name="IsNew">The player did not have it before.</param>
public sealed record RewardLook(Picture Picture, string NameKey, RarityType Rarity, int Amount, bool IsNew = false, bool IsCurrency = false)
{
    /// <summary>Empty for a card that only illustrates something.</summary>
    public string ItemId { get; init; } = "";

    /// <summary>The player's cards of it, with these, and how many the next star costs: 0 when there is none, and for whatever has no stars.</summary>
    public int Held { get; init; }
    public int Needed { get; init; }
}

/// <summary>
/// A card that was won, in any size: the one in the air, those of the overview, those of the reward screen.
/// Children: "Icon", "Name", "Amount", and "Rarity" or "New" where there is something to say.
/// </summary>
public static class RewardCard
{
    private const float Width = 250;
    private const float Height = 326;

    /// <summary>How much higher than wide a card is.</summary>
    public const float Shape = Height / Width;

    /// <param name="width">Everything on it grows with its width.</param>
    /// <param name="tellsRarity">Also names the rarity, for the card that is looked at alone.</param>
    public static SceneObject Build(RewardLook reward, float width, bool tellsRarity = false)
    {
        var zoom = width / Width;
        var amount = $"{(reward.IsCurrency ? "" : "x")}{reward.Amount:N0}";
        SceneObject card = new("Card")
        {
            Components = { Placement.Sized(width, Height * zoom), new Baked { Margin = 48 * zoom }, new Group(),
                new Surface { Skin = new Enlarged(new CardSkin(reward.Rarity), zoom),
            IsHitTarget = false } },
            Children =
            {
                Parts.Icon("Icon", reward.Picture, Placement.At(0.5f, 1, 0, -(tellsRarity ? 32 : 10) * zoom, 222 * zoom, 222 * zoom)),
                Text("Name", 33, 17, Placement.At(0.5f, 0, 0, 54 * zoom, 232 * zoom, 42 * zoom)).Translate(reward.NameKey),
                Text("Amount", reward.IsCurrency
                    ? 46 : 38, 20, Placement.At(0.5f, 0, 0, 10 * zoom, 210 * zoom, 50 * zoom), amount, reward.IsCurrency ? Panels.Gilt : null),
            },
        };
        if (tellsRarity && reward.Rarity is not RarityType.Unknown)
            card.Children.Add(Text("Rarity", 25, 14, Placement.At(0.5f, 1, 0, -10 * zoom, 200 * zoom, 34 * zoom)).Translate($"Rarity.{reward.Rarity}"));
        if (reward.IsNew) card.Children.Add(New(zoom));
        return card;

        SceneObject Text(string name, float size, float least, Placement place, string text = "", TextGradient? gradient = null) =>
            Parts.Label(name, text, TextStyles.Number with
            {
                Size = size * zoom,
                MinSize = least * zoom,
                Outline = 4 * zoom,
                Drop = 2.5f * zoom,
                Gradient = gradient,
            }, place);
    }

    /// <summary>Hangs a bar on the lower edge of a card that brings a star nearer, and counts the new cards into it.</summary>
    public static void CountTowardsStar(SceneObject card, RewardLook reward, float width)
    {
        if (reward.Needed == 0) return;
        var bar = CardCount.Build(width * 0.74f, width * 0.14f);
        bar.Require<Placement>().Hang(0.5f, 0, 0, -width * 0.12f);
        card.Children.Add(bar);
        bar.Require<CardCount>().Grow(Math.Max(0, reward.Held - reward.Amount), reward.Held, reward.Needed);
    }

    /// <summary>Says that the player did not have it before.</summary>
    internal static SceneObject New(float zoom) => new("New")
    {
        Components =
        {
            Placement.At(1, 1, 16 * zoom, 16 * zoom, 96 * zoom, 42 * zoom),
            new Surface { Skin = new Enlarged(new BadgeSkin(), zoom), IsHitTarget = false },
        },
        Children = { Parts.Label("Text", "", new(26 * zoom) { MinSize = 12 * zoom }, Placement.Fill(new(10 * zoom, 0)), Color.White).Translate("Chest.New") },
        Transform = { Rotation = Turn.ByAngles(0, 0, -8) },
    };

    /// <summary>A skin whose lines and corners grow as well.</summary>
    private sealed record Enlarged(Skin Skin, float Zoom) : Skin
    {
        public override float Ends => float.PositiveInfinity;

        public override void Draw(Painter painter, float width, float height)
        {
            painter.Canvas.Save();
            painter.Canvas.Scale(Zoom);
            Skin.Draw(painter, width / Zoom, height / Zoom);
            painter.Canvas.Restore();
        }
    }
}
