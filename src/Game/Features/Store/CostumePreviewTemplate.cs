using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Text;
using Farshot.Game.Core;
using Farshot.Game.Items;
using Farshot.Game.Items.Views;
using Farshot.Game.UI.Effects;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Icons;
using Farshot.Game.UI.Kit.Skins;

namespace Farshot.Game.Features.Store;

/// <summary>Layout of the costume preview: the five pieces, and the price if it is for sale. Nothing covers the fighter.</summary>
public static class CostumePreviewTemplate
{
    private const float CardWidth = 192;
    private const float CardHeight = 262;
    private const float Edge = 34;

    private static readonly Color Night = Color.Parse("#2a1573").WithAlpha(0.92f);

    private static readonly TextStyle CardName = TextStyles.Number with { Size = 32, MinSize = 20, Wraps = true, Leading = 1 };

    /// <summary>The cards, the back button, and the name unless the costume is for sale.</summary>
    public static (SceneObject Items, Button Close) BuildItems(Costume costume)
    {
        SceneObject cards = new("Cards")
        {
            Components =
            {
                Placement.AlongBottom(CardHeight, new(0, 0, 0, costume.Price is null ? 90 : 262)),
                new HorizontalGroup { Spacing = 14, Alignment = new(0.5f) },
            },
        };
        foreach (var piece in costume.Pieces) cards.Children.Add(Card(piece, cards.Children.Count));
        SceneObject name = Parts.Label("Name", "", TextStyles.Golden(104), Placement.At(0.5f, 1, 0, -112, 620, 124)).Translate(costume.Name);
        name.Active = costume.Price is null;
        var close = Buttons.Close();
        SceneObject items = new("Costume")
        {
            Components = { Placement.Fill() },
            Children =
            {
                Parts.Surface("Dusk", FadeSkin.To(Night, end: 0.8f), Placement.AlongBottom(700)),
                name,
                Parts.Label("Text", "", TextStyles.Number with { Size = 42 }, Placement.At(0.5f, 1, 0, name.Active ? -234 : -146, 620, 56))
                    .Translate("Store.CostumePieces", costume.Pieces.Count),
                cards,
                close,
            },
        };
        return (items, close.Button);
    }

    /// <summary>The price, and the player's balance.</summary>
    /// <param name="currency">Id of the balance.</param>
    public static (SceneObject Purchase, Button Buy) BuildPurchase(Price price, string? currency)
    {
        var counter = Counters.Currency(price.Icon, "", 230);
        if (currency is not null) counter.Add(new ItemAmountView { ItemId = currency, AmountText = counter.Label });
        counter.Require<Placement>().Hang(0, 1, Edge + 30, -Edge - 26);
        var buy = Buttons.Price(price, 560, 164).Hang(0.5f, 0, 0, 60);
        buy.Add(new PopInEffect { Delay = 0.6f });
        SceneObject purchase = new("Purchase")
        {
            Components = { Placement.Fill() },
            Children = { counter, buy, new("Shine") { Components = { Placement.At(0.5f, 0, 0, 76, 560, 148) }, Children = { FlashAnimation.Build(42) } } },
        };
        return (purchase, buy.Button);
    }

    private static SceneObject Card(Costume.Piece piece, int number)
    {
        var power = Counters.Pill(StatIcons.CombatPower, $"{piece.CombatPower}", 42).Hang(0.5f, 0, 0, 14);
        return new("Card")
        {
            Components = { Placement.Sized(CardWidth, CardHeight), new Surface { Skin = new CardSkin(RarityType.Epic) },
                new PopInEffect { Delay = 0.2f + 0.07f * number, Sound = "card_reveal" } },
            Children =
            {
                FilePicture.Build("Picture", ItemPicture.PathOf(piece.Item), Placement.At(0.5f, 1, 0, -10, 150, 150)),
                Parts.Label("Name", "", CardName, Placement.At(0.5f, 0, 0, 62, CardWidth - 14, 62)).Translate($"Item.{piece.Item}"),
                power,
            },
        };
    }
}
