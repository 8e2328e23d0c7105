using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Text;
using Farshot.Game.Core;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Skins;

namespace Farshot.Game.Items.Views;

/// <summary>Contents of a reward card.</summary>
/// <param name="NameKey">Localization key of the name.</param>
/// <param name="Rarity">Unknown for money, chests and everything else without a rarity.</param>
/// <param name="IsCurrency">Whether the amount is a sum of money instead of a number of items.</param>
/// <param name="IsNew">Whether the player did not own it before.</param>
public sealed record RewardLook(Picture Picture, string NameKey, RarityType Rarity, int Amount, bool IsNew = false, bool IsCurrency = false)
{
    /// <summary>Empty for a card that is only an illustration.</summary>
    public string ItemId { get; init; } = "";

    /// <summary>
    /// The number of the player's cards of this item, including these, and of those for the next star; 0 for an item with all its
    /// stars.
    /// </summary>
    public int Held { get; init; }
    public int Needed { get; init; }
}

/// <summary>
/// Card of a reward in any size: in the chest animation, the overview and the reward screen.
/// </summary>
public sealed class RewardCard() : SceneObject("Card")
{
    private const float Width = 250;
    private const float Height = 326;

    /// <summary>Aspect ratio: height divided by width.</summary>
    public const float Shape = Height / Width;

    public required Label Amount { get; init; }

    /// <summary>Badge of an item that the player did not own before.</summary>
    public SceneObject? News { get; private set; }

    /// <param name="width">All parts scale with the width.</param>
    /// <param name="tellsRarity">Also shows the rarity, for a card that is shown alone.</param>
    public static RewardCard Build(RewardLook reward, float width, bool tellsRarity = false)
    {
        var zoom = width / Width;
        var amount = reward.IsCurrency ? Write(46, $"{reward.Amount}", Panels.Gilt) : Write(38, $"x{reward.Amount}");
        RewardCard card = new()
        {
            Components =
            {
                Placement.Sized(width, Height * zoom),
                new BitmapCache { Margin = 48 * zoom },
                new Group(),
                new Surface { Skin = new Enlarged(new CardSkin(reward.Rarity), zoom), IsHitTarget = false },
            },
            Children =
            {
                Parts.Icon("Icon", reward.Picture, Placement.At(0.5f, 1, 0, -(tellsRarity ? 32 : 10) * zoom, 222 * zoom, 222 * zoom)),
                Text("Name", 33, 17, Placement.At(0.5f, 0, 0, 54 * zoom, 232 * zoom, 42 * zoom)).Translate(reward.NameKey),
                amount,
            },
            Amount = amount.Label,
        };
        if (tellsRarity && reward.Rarity is not RarityType.Unknown)
            card.Children.Add(Text("Rarity", 25, 14, Placement.At(0.5f, 1, 0, -10 * zoom, 200 * zoom, 34 * zoom)).Translate($"Rarity.{reward.Rarity}"));
        if (reward.IsNew) card.Children.Add(card.News = New(zoom));
        return card;

        TextPart Write(float size, string text, TextGradient? gradient = null) =>
            Text("Amount", size, 20, Placement.At(0.5f, 0, 0, 10 * zoom, 210 * zoom, 50 * zoom), text, gradient);

        TextPart Text(string name, float size, float least, Placement place, string text = "", TextGradient? gradient = null) =>
            Parts.Label(name, text, TextStyles.Number with
            {
                Size = size * zoom,
                MinSize = least * zoom,
                Outline = 4 * zoom,
                Drop = 2.5f * zoom,
                Gradient = gradient,
            }, place);
    }

    /// <summary>Attaches a progress bar towards the next star to the card's lower edge, and animates the new cards. Only equipment has one.</summary>
    public static void CountTowardsStar(SceneObject card, RewardLook reward, float width)
    {
        if (reward.Rarity is RarityType.Unknown || reward.ItemId.Length == 0) return;
        var bar = CardCount.Build(width * 0.74f, width * 0.14f).Hang(0.5f, 0, 0, -width * 0.12f);
        card.Children.Add(bar);
        bar.Require<CardCount>().Grow(Math.Max(0, reward.Held - reward.Amount), reward.Held, reward.Needed);
    }

    /// <summary>Badge for an item that the player did not own before.</summary>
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

    /// <summary>Skin with scaled lines and corners.</summary>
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
