using Farshot.Engine;
using Farshot.Game.App.Ads;
using Farshot.Game.App.Connection;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core;
using Farshot.Game.Core.Scheduling;
using Farshot.Game.Features.QuickUpgrade;
using Farshot.Game.Items.Inventory;
using Farshot.Game.Match.Hud;
using Farshot.Game.Menu.GetMore;
using Farshot.Game.Menu.Lobby;
using Farshot.Game.Publisher;
using Farshot.Game.Tests.Menu;
using Xunit;

namespace Farshot.Game.Tests.Features;

public sealed class QuickUpgradeTests
{
    [Fact]
    public void Quick_upgrade_buys_one_level_per_tap_and_shows_the_hand()
    {
        using MenuGame game = new(wins: 1);
        Assert.False(Panel(game).Object.Active && Panel(game).Glow.Active); // nothing to pay with
        var inventory = game.Get<InventoryManager>();
        game.Game.Step(150);
        game.Do(() => inventory.AddItem("Money", 5000, TransactionPayload.Default));
        game.Game.Step(150);
        Assert.Empty(game.Game.World.GetAll<LobbyHand>()); // decided at the start of the visit
        foreach (var page in new[] { GameState.Armory, GameState.MainMenu })
        {
            game.Game.Click(game.TabOf(page));
            game.Game.Step(150);
        }
        Assert.True(game.Game.World.GetAll<LobbyHand>().Single().Hand.Active);
        for (var tap = 1; tap <= 3; tap++)
        {
            var (levels, money) = (Levels(game), inventory.MoneyWallet.Balance);
            var price = int.Parse(Panel(game).Price.Text, System.Globalization.NumberStyles.AllowThousands);
            game.Game.Click(Panel(game).UpgradeButton.Object);
            Assert.Equal(levels + 1, Levels(game));
            Assert.Equal(money - price, inventory.MoneyWallet.Balance);
            Assert.False(game.Game.World.GetAll<LobbyHand>().Single().Hand.Active);
            game.Game.Step(10); // shorter than the animation
        }
        Assert.Empty(game.Game.Errors);
    }

    [Fact]
    public void Quick_taps_all_count_and_are_spread_over_the_worn_items()
    {
        using MenuGame game = new(wins: 1);
        var inventory = game.Get<InventoryManager>();
        game.Do(() => inventory.AddItem("Money", 1_000_000, TransactionPayload.Default));
        game.Game.Step(60);
        var first = Levels(game);
        for (var tap = 1; tap <= 2; tap++)
        {
            game.Game.Click(Panel(game).UpgradeButton.Object);
            game.Game.Step(1);
            Assert.Equal(first + tap, Levels(game));
        }
        game.Game.Step(3);
        Assert.Single(Panel(game).Gains.Children); // those of the first tap are gone
        for (var tap = 0; tap < 60; tap++)
        {
            game.Game.Click(Panel(game).UpgradeButton.Object);
            game.Game.Step(tap % 4);
        }
        int[] worn = [.. inventory.GetItems().Where(static item => item.IsEquipped).Select(static item => item.Level)];
        Assert.True(Levels(game) > first + 20);
        Assert.InRange(worn.Max() - worn.Min(), 0, 3);
        Assert.Empty(game.Game.Errors);
    }

    [Theory]
    [InlineData(4, 8)] // quick taps, until half a second after the last
    [InlineData(25, 1)] // calm ones, for a second after the upgrade
    public void Taps_that_continue_after_the_last_affordable_upgrade_start_no_video(int frames, int ignored)
    {
        using MenuGame game = new(wins: 1);
        var inventory = game.Get<InventoryManager>();
        var missing = inventory.GetItemUpgradePrice(Panel(game).Card.Look!.ItemId) - inventory.MoneyWallet.Balance;
        game.Do(() => inventory.AddItem("Money", (int)missing, TransactionPayload.Default));
        game.Game.Step(60);
        var levels = Levels(game);
        for (var tap = 0; tap <= ignored; tap++)
        {
            game.Game.Click(Panel(game).UpgradeButton.Object);
            game.Game.Step(frames);
        }
        Assert.Equal((levels + 1, true), (Levels(game), Panel(game).IsVideoOffered));
        Assert.Empty(game.Game.World.GetAll<VideoScreen>());
        game.Game.Step(Math.Max(0, 15 - frames));
        game.Game.Click(Panel(game).UpgradeButton.Object);
        Watch(game);
        Assert.Equal(levels + 2, Levels(game));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Combat_power_counts_up_with_a_pulse_when_polish_is_enabled(bool isPolished)
    {
        using MenuGame game = new(wins: 1);
        game.Get<RemoteConfigsManager>().Change<FtueVisualPolishRemoteConfig>(config => config with { IsEnabled = isPolished });
        game.Do(() => game.Get<InventoryManager>().AddItem("Money", 5000, TransactionPayload.Default));
        game.Game.Step(60);
        Assert.Equal(isPolished, Panel(game).Glow.Active);
        var power = Panel(game).Card.Power;
        var (before, color) = (power.Shown, power.Text.Color);
        game.Game.Click(Panel(game).UpgradeButton.Object);
        game.Game.Step(8);
        Assert.InRange(power.Shown, before + 1, Panel(game).Card.Look!.Power - 1);
        Assert.Equal(isPolished, power.Text.Color != color);
        game.Game.Step(60);
        Assert.Equal((Panel(game).Card.Look!.Power, color), (power.Shown, power.Text.Color));
        Assert.Empty(game.Game.Errors);
    }

    [Fact]
    public void Five_videos_a_day_pay_for_an_upgrade()
    {
        using MenuGame game = new(wins: 1);
        var inventory = game.Get<InventoryManager>();
        for (var video = 0; video < 5; video++)
        {
            game.Game.Step(60);
            var (levels, shown) = (Levels(game), Panel(game).Card.Look!);
            game.Game.Click(Panel(game).UpgradeButton.Object);
            if (video == 0) Watch(game, isSkipped: true);
            Assert.Equal(levels, Levels(game));
            if (video == 0) game.Game.Click(Panel(game).UpgradeButton.Object); // a skipped video costs nothing
            game.Do(() => inventory.AddItem("Gems", 1, TransactionPayload.Default));
            Watch(game);
            Assert.Equal(shown.Level + 1, inventory.GetItemLevel(shown.ItemId));
            Assert.Equal(levels + 1, Levels(game));
        }
        game.Game.Step(60);
        game.Game.Click(Panel(game).UpgradeButton.Object);
        Assert.Empty(game.Game.World.GetAll<VideoScreen>());
        Assert.Single(game.Game.World.GetAll<GetMorePopupController>()); // there is always an alternative
        game.Game.Clock.SetUtcNow(game.Game.Clock.GetUtcNow().AddDays(1));
        game.Game.Step(2);
        Assert.True(Panel(game).IsVideoOffered); // the lobby stayed open over night
        var tomorrow = game.Get<QuickUpgradeDataStorage>();
        Assert.Equal(5, tomorrow.VideosLeft);
        game.Do(tomorrow.CountVideo);
        Assert.Equal(4, tomorrow.VideosLeft);
        Assert.Empty(game.Game.Errors);
    }

    [Fact]
    public void Without_videos_the_price_is_shown_and_leads_to_more_money()
    {
        using MenuGame game = new(wins: 1);
        game.Get<Network>().IsReachable = false;
        game.Do(() => game.Get<InventoryManager>().AddItem("Gems", 1, TransactionPayload.Default)); // the button is updated
        game.Game.Step(30);
        Assert.True(Panel(game).Price.Object.Active);
        game.Game.Click(Panel(game).UpgradeButton.Object);
        game.Game.Step(2);
        Assert.Single(game.Game.World.GetAll<GetMorePopupController>());
    }

    [Fact]
    public void Video_that_is_gone_is_replaced_by_the_price_until_videos_return()
    {
        using MenuGame game = new(wins: 1);
        game.Game.Step(60);
        Assert.True(Panel(game).IsVideoOffered);
        game.Get<Network>().IsReachable = false;
        game.Game.Click(Panel(game).UpgradeButton.Object);
        game.Game.Step(2);
        Assert.False(Panel(game).IsVideoOffered);
        Assert.Empty(game.Game.World.GetAll<GetMorePopupController>());
        game.Get<Network>().IsReachable = true;
        game.Game.Step(2);
        Assert.True(Panel(game).IsVideoOffered);
    }

    /// <summary>The levels of bow, uniform and headwear; the present slot, and the expected one.</summary>
    [Theory]
    [InlineData(4, 4, 4, null, EquipmentSlotType.Bow)] // a weapon before clothes
    [InlineData(5, 4, 4, null, EquipmentSlotType.Uniform)]
    [InlineData(5, 3, 5, EquipmentSlotType.Bow, EquipmentSlotType.Bow)] // a difference of two levels is not enough for a change
    [InlineData(6, 3, 5, EquipmentSlotType.Bow, EquipmentSlotType.Uniform)]
    [InlineData(60, 5, 5, EquipmentSlotType.Bow, EquipmentSlotType.Uniform)] // there is no higher level
    public void Quick_upgrade_chooses_the_weakest_item(int bow, int uniform, int headwear, EquipmentSlotType? shown, EquipmentSlotType expected)
    {
        using HeadlessGame game = new();
        game.Host.Install(GameScope.Install);
        var inventory = game.Get<InventoryManager>();
        foreach (var (slot, level) in new[] { (EquipmentSlotType.Bow, bow), (EquipmentSlotType.Uniform, uniform), (EquipmentSlotType.Glasses, headwear) })
        {
            var item = inventory.GetEquippedItemByType(slot)!;
            while (item.Level < level && inventory.TryUpgrade(item.Id, force: true)) { }
        }
        inventory.AddItem("Money", 1_000_000, TransactionPayload.Default);
        var current = shown is { } slotShown ? inventory.GetEquippedItemByType(slotShown) : null;
        Assert.Equal(expected, game.Get<QuickUpgradeChoice>().Choose(current)!.SlotType);
    }

    private static QuickUpgradeView Panel(MenuGame game) => game.Game.World.GetAll<LobbyTabView>().Single().Object.GetInTree<QuickUpgradeView>()!;

    private static int Levels(MenuGame game) => game.Get<InventoryManager>().GetItems().Sum(static item => item.Level);

    private static void Watch(MenuGame game, bool isSkipped = false)
    {
        game.StepUntil(() => game.Game.World.GetAll<VideoScreen>().Count == 1);
        if (!isSkipped) game.Game.Step(200);
        var video = game.Game.World.GetAll<VideoScreen>().Single();
        game.Game.Click(isSkipped ? video.Skip : video.Close);
        game.Game.Step(2);
    }
}
