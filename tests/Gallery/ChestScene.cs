using Farshot.Engine;
using Farshot.Engine.Assets;
using Farshot.Engine.Canvas;
using Farshot.Game.Core;
using Farshot.Game.Features.Chests;
using Farshot.Game.Features.Headshot;
using Farshot.Game.Items;
using Farshot.Game.Items.Views;
using Farshot.Game.Menu.Rewards;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Icons;
using Farshot.Game.UI.Kit.Skins;

namespace Farshot.Gallery;

/// <summary>A gold chest before the tap, with its best card in the air, and empty.</summary>
internal sealed class ChestScene(Action<ChestScene> play) : Component
{
    [Inject] private readonly ItemsManager items = null!;

    public static readonly RewardLook[] Rewards =
    [
        Item("OrdinaryAxeUncommon", RarityType.Uncommon), Item("StormchaserBow_Rare", RarityType.Rare, isNew: true),
        Item("RegularUniformUncommon", RarityType.Uncommon),
        Item("SunKeeperAxe", RarityType.Epic, isNew: true), Money(3_900),
    ];

    public static SceneObject Waiting(string chest, int cards = 5) => Build((stage, show) =>
    {
        show.Present(chest.Replace('_', '.'), cards);
        stage.Drop();
    }, chest);

    /// <summary>From the fall of the chest to its last card.</summary>
    public static readonly FilmEntry Film = new("chest-film", static game =>
    {
        var scene = Waiting("Chest_Gold", cards: 4);
        game.World.Open(scene);
        PlayOn(scene.GetInTree<ChestShow>()!).Forget();
        return Task.CompletedTask;
    }, [0.35, 0.42, 0.55, 1.62, 1.95, 2.13, 2.2, 2.28, 2.36, 2.46, 2.54, 2.7, 3.35, 3.5, 3.9, 5.35, 5.8, 6.02, 6.12, 6.4, 7.05, 7.15, 7.3, 7.9], 8);

    public static SceneObject Card() => Build(static (stage, show) =>
    {
        show.Present("Chest.Gold", Rewards.Length);
        stage.Chest.Angle = 112;
        show.Reveal(Rewards[1], Rewards.Length - 2);
    });

    public static SceneObject All() => Overview(Rewards);

    /// <summary>More cards than three columns can hold.</summary>
    public static SceneObject Many() => Overview([.. Rewards, .. Rewards, .. Rewards[1..4]]);

    private static SceneObject Overview(RewardLook[] rewards) => Build((stage, show) =>
    {
        show.Present("Chest.Gold", 0);
        stage.Chest.Angle = 112;
        show.ShowAll(rewards);
        show.ShowClose(rewards);
    });

    public static SceneObject Reward(params RewardLook[] more)
    {
        var (stage, screen) = (RewardScreenView.BuildStage(Cast.Fighter("robin", "victory", true, "RegularUniformUncommon"), Cast.Load, Cast.Wardrobe),
            RewardScreenView.Build());
        return Build(stage, screen, scene => scene.Object.GetInTree<RewardScreenView>()!.ShowRewards(
            [Money(2_500), Item("ValkyrieBow", RarityType.Epic, isNew: true),
                new(Chest("Chest_Super"), "Chest.Super", RarityType.Unknown, 1), .. more]));
    }

    /// <summary>The end of a headshot climb that the player finishes first.</summary>
    public static SceneObject HeadshotReward()
    {
        var winner = Cast.Fighter("robin", "victory", true, "RegularUniformUncommon", "SunKeeperAxe");
        var stage = RewardScreenView.BuildStage(winner, Cast.Load, Cast.Wardrobe);
        return Build(stage, RewardScreenView.Build(HeadshotFlow.BuildTitle(place: 1)), static scene => scene.Object.GetInTree<RewardScreenView>()!.ShowRewards(
            [Money(48_000), Item("SunKeeperAxe", RarityType.Epic, isNew: true)]));
    }

    public static SceneObject Info() =>
        Build(MenuBehind(), ChestInfoPopup.Build(), static scene => scene.ShowInfo("Chest.Super", "Chest_Super", "10 890 – 12 310", (RarityType.Rare, 80), (RarityType.Epic, 20)));

    public static SceneObject GoldInfo() =>
        Build(MenuBehind(), ChestInfoPopup.Build(),
        static scene => scene.ShowInfo("Chest.Gold", "Chest_Gold", "680 – 890", (RarityType.Uncommon, 78), (RarityType.Rare, 20), (RarityType.Epic, 2)));

    private static async Task PlayOn(ChestShow show)
    {
        await Wait.Seconds(1.6);
        show.Take(Rewards[0], 3);
        await Wait.Seconds(1.6);
        show.Take(Rewards[1], 2);
        await Wait.Seconds(1.2);
        show.Take(Rewards[2], 1);
        await Wait.Seconds(0.8);
        show.Take(Rewards[3], 0);
        await Wait.Seconds(1.8);
        show.ShowAll(Rewards[..4]);
        await Wait.Seconds(0.6);
        show.ShowClose(Rewards[..4]);
    }

    private static SceneObject MenuBehind() =>
        new("Menu") { Components = { Placement.Fill(), new CanvasLayer(), new Surface { Skin = new CliffsSkin() } }, Children = { MenuSheet.Build() } };

    private void ShowInfo(string name, string chest, string money, params IReadOnlyList<(RarityType Rarity, int Chance)> odds) =>
        Object.GetInTree<ChestInfoPopup>()!.Initialize(name, PictureOf(chest), 4, money,
        [
            .. odds.Select(row => new ChestInfoPopup.Odds(row.Rarity, row.Chance,
                [.. items.GetItems().Where(item => item.Rarity == row.Rarity && item.SlotType != EquipmentSlotType.Unset).Select(static item => item.Id)])),
        ], chestsToBest: 3);

    private static string PictureOf(string chest) => $"pictures/chests/{chest}.webp";

    private static PhotoPicture Chest(string name) => PhotoPicture.Load(AssetFolder.PathOf(PictureOf(name)));

    public static RewardLook Item(string id, RarityType rarity, int amount = 1, bool isNew = false) =>
        new(PhotoPicture.Load(AssetFolder.PathOf(ItemPicture.PathOf(id))), $"Item.{id}", rarity, amount, isNew) { Held = 5, Needed = 10 };

    private static RewardLook Money(int amount) =>
        new(CurrencyIcons.Money, "Item.Money", RarityType.Unknown, amount, IsCurrency: true) { ItemId = Constants.Currencies.Money };

    protected override void OnStart() => play(this);

    private static SceneObject Build(Action<ChestStage, ChestShow> play, string chest = "Chest_Gold")
    {
        var (stage, show) = (ChestStage.Build(chest, Cast.Load, Cast.Wardrobe), ChestShow.Build());
        show.Require<ChestShow>().Stage = stage.Require<ChestStage>();
        return Build(stage, show, _ => play(stage.Require<ChestStage>(), show.Require<ChestShow>()));
    }

    private static SceneObject Build(SceneObject stage, SceneObject screen, Action<ChestScene> play) => new("Scene")
    {
        Components = { new ChestScene(play) },
        Children = { stage, new("Canvas") { Components = { Placement.Fill(), new CanvasLayer { Order = 1 } }, Children = { screen } } },
    };
}
