using Farshot.Engine;
using Farshot.Engine.Assets;
using Farshot.Engine.Canvas;
using Farshot.Game.Core;
using Farshot.Game.Items;
using Farshot.Game.Items.Progression;
using Farshot.Game.Items.Views;

namespace Farshot.Gallery;

/// <summary>All items of one place, on cards, with their combat power on levels 1, 50 and 100.</summary>
internal sealed class ItemSheet : Component
{
    private static readonly int[] Levels = [1, 50, 100];

    private ItemsManager items = null!;
    private StatService stats = null!;

    public EquipmentSlotType Slot { get; set; }

    public static SceneObject Build(EquipmentSlotType slot) => new("Items")
    {
        Components =
        {
            Placement.Fill(),
            new GridGroup { CellSize = new(250, 330), Spacing = new(14, 40), Columns = 4, Alignment = new(0.5f, 1), Padding = new(0, 30) },
            new ItemSheet { Slot = slot },
        },
    };

    [Inject]
    private void Construct(ItemsManager items, StatService stats) => (this.items, this.stats) = (items, stats);

    protected override void OnCreate()
    {
        foreach (var item in items.GetItems().Where(item => item.SlotType == Slot)) Object.Children.Add(Card(item));
    }

    private SceneObject Card(Item item)
    {
        var powers = Levels.Select(level => stats.GetValueAtStarLevel(item, Constants.Characteristics.CombatPower, level, stars: 0));
        var picture = PhotoPicture.Load(AssetFolder.PathOf(ItemPicture.PathOf(item.Id)));
        var card = RewardCard.Build(new(picture, item.LocalizedName, item.Rarity, 0), 250);
        card.Find("Amount")!.Require<Label>().Text = string.Join(" ", powers);
        return card;
    }
}
