using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Text;
using Farshot.Game.Combat.Portraits;
using Farshot.Game.Menu.Pages;
using Farshot.Game.UI.Effects;
using Farshot.Game.UI.Kit;

namespace Farshot.Game.Features.Store;

/// <summary>A shop to stroll through: a costume in the window, then shelf below shelf, all passing under the awning.</summary>
public static class StoreTabTemplate
{
    private const float AwningHeight = 214;
    private const float AboveTabs = 186;
    private const float WindowHeight = 566;

    private static readonly Tone Paper = new(KitColors.PaperTop, KitColors.PaperBottom, KitColors.PaperEdge);

    /// <summary>What is sold. The window is left out without a costume, and a shelf without wares.</summary>
    public sealed record Goods(Costume? Costume, IReadOnlyList<Ware> Free, IReadOnlyList<Ware> Chests, IReadOnlyList<Ware> Money, IReadOnlyList<Ware> Gems);

    public static SceneObject Build(Goods goods)
    {
        var (free, chests) = (Shelves.Shelf("Store.FreeShelf", goods.Free), Shelves.Shelf("Store.Chests", goods.Chests));
        var (money, gems) = (Shelves.Shelf("Item.Money", goods.Money), Shelves.Shelf("Item.Gems", goods.Gems));
        var content = Columns.Build("Content", 20, new(0, AwningHeight + 18, 0, 40));
        if (goods.Costume is { } costume) content.Children.Add(ShowWindow(costume));
        foreach (var shelf in new[] { free, chests, money, gems }) content.Children.Add(shelf);
        var window = Columns.Window(content, Placement.Fill(new(0, 0, 0, AboveTabs)));
        StoreScreen screen = new()
        {
            Scroll = window.Require<ScrollView>(),
            FreeShelf = free.Require<Placement>(),
            GemShelf = gems.Require<Placement>(),
            ChestShelf = chests.Require<Placement>(),
        };
        return new("Store")
        {
            Components = { Placement.Fill(), new Surface { Skin = new WallSkin() }, new StoreTabView { LegacyView = screen }, screen },
            Children =
            {
                window,
                Parts.Surface("Awning", new AwningSkin(), Placement.AlongTop(AwningHeight)),
            },
        };
    }

    /// <summary>The costume of these days on the player's own fighter. "Try" leads to the preview.</summary>
    private static SceneObject ShowWindow(Costume costume)
    {
        SceneObject pieces = new("Pieces") { Components = { Placement.At(1, 1, -46, -190, 500, 90), new HorizontalGroup { Spacing = 12.5f } } };
        foreach (var piece in costume.Pieces)
            pieces.Children.Add(new("Piece")
            {
                Components = { Placement.Sized(90, 90), new Surface { Skin = new WellSkin(24), IsHitTarget = false } },
                Children = { Parts.Icon("Picture", piece.Picture, Placement.Sized(90, 90)) },
            });
        var price = Tags.Paper(costume.Price.Text, 62, costume.Price.Icon);
        price.Require<Placement>().Hang(1, 1, -30, -44);
        var attempt = Buttons.Text("", Tone.Gold, 500, 150, TextStyles.Title with { Gradient = Panels.Gilt }).Translate("Costume.Try");
        attempt.Name = "Try";
        attempt.Require<Placement>().Hang(1, 0, -46, 58);
        return new("Show window")
        {
            Components = { Placement.Sized(1016, WindowHeight), new Surface { Skin = new ShowWindowSkin() } },
            Children =
            {
                Parts.Surface("Podium", new PodiumSkin(Paper), Placement.At(0, 0, 30, -16, 390, 132)),
                new("Fighter")
                {
                    Components =
                    {
                        Placement.At(0, 0, -44, 8, 540, 600), new Image { IsHitTarget = false },
                        new FighterPortrait { Size = (1080, 1200), Eye = new(0.2f, 1.2f, 3.75f), Target = new(0, 0.92f, 0) }, new CostumeFigure { Costume = costume },
                    },
                },
                Parts.Label("Name", "", TextStyles.Golden(78) with { Side = TextSide.Left }, Placement.At(1, 1, -196, -30, 350, 92)).Translate(costume.Name),
                Parts.Label("Text", "", TextStyles.Number with { Size = 36, Side = TextSide.Left }, Placement.At(1, 1, -46, -124, 500, 52)).Translate("Store.CostumePieces", costume.Pieces.Count),
                pieces,
                price,
                attempt,
                new("Shine") { Components = { Placement.At(1, 0, -46, 73, 500, 135) }, Children = { FlashAnimation.Build(37) } },
            },
        };
    }
}
