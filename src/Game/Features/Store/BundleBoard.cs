using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Text;
using Farshot.Game.Items;
using Farshot.Game.Items.Rewards;
using Farshot.Game.Shop;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Icons;
using Farshot.Game.UI.Kit.Skins;

namespace Farshot.Game.Features.Store;

/// <summary>Builds a board with all contents of a bundle that is sold for one price.</summary>
public static class BundleBoard
{
    public const float Width = 1016;
    public const float NarrowWidth = 950; // for two columns beside the show window
    public const float Height = 272;

    private const float Tile = 150;

    public static SceneObject Build(Ware ware, float width = Width)
    {
        SceneObject contents = new("Picture")
        {
            Components = { Placement.At(0, 0, 36, 32, 3 * Tile + 2 * 22, Tile), new HorizontalGroup { Spacing = 22, Alignment = new(0, 0.5f) } },
        };
        foreach (var reward in ware.Offer.Rewards) contents.Children.Add(Thing(reward));
        var price = Buttons.Price(ware.Price, 330, 124).Hang(1, 0, -36, 46);
        return new("Bundle")
        {
            Components = { Placement.Sized(width, Height), new Surface { Skin = new PanelSkin() }, new WareView { Ware = ware, Picture = contents, Price = price } },
            Children =
            {
                Parts.Label("Name", "", TextStyles.Title with { Size = 50, MinSize = 30, Side = TextSide.Left }, Placement.At(0, 1, 40, -12, width - 116, 62))
                    .Translate(ware.Name),
                contents,
                price,
            },
        };
    }

    private static SceneObject Thing(IReward reward)
    {
        var (id, amount) = reward switch
        {
            ItemReward item => (item.ItemId, item.Amount),
            CaseReward chest => (chest.CaseId, 1),
            CasesGroupReward chests => (chests.CaseId, chests.Amount),
            _ => ("", 1),
        };
        var where = Placement.At(0.5f, 1, 0, -8, 112, 112);
        SceneObject thing = new("Thing")
        {
            Components = { Placement.Sized(Tile, Tile), new Surface { Skin = new WellSkin(26), IsHitTarget = false } },
            Children = { IconTable.Find(id) is { } icon ? Parts.Icon("Picture", icon, where) : FilePicture.Build("Picture", ItemPicture.PathOf(id), where) },
        };
        if (amount > 1)
            thing.Children.Add(Parts.Label("Amount", $"{amount}", TextStyles.Number with { Size = 38, MinSize = 22 },
                Placement.AlongBottom(46, new(4, 0, 4, 2))));
        return thing;
    }
}
