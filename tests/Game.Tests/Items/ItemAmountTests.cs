using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Storage;
using Farshot.Game.Items.Inventory;
using Farshot.Game.Items.Views;
using Xunit;

namespace Farshot.Game.Tests.Items;

public sealed class ItemAmountTests : IDisposable
{
    private readonly HeadlessGame game = new();
    private readonly Label label = new();

    public ItemAmountTests() => game.Host.Install(GameScope.Install);

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData(999, "999")]
    [InlineData(1000, "1K")]
    [InlineData(1099, "1K")]
    [InlineData(1500, "1.5K")]
    [InlineData(999999, "999.9K")]
    public void Large_amounts_are_cut_to_hundreds(int amount, string expected)
    {
        Open(new() { ItemId = "Money", AmountText = label, RoundToK = true }, 0);
        Set(amount);
        Assert.Equal(expected, label.Text);
    }

    [Fact]
    public void Amount_has_a_prefix_a_postfix_and_a_maximum()
    {
        Open(new() { ItemId = "Money", AmountText = label, Prefix = "x", Postfix = "!", MaxAmountProvider = new Five(), UpdateOnValueChange = false }, 1500);
        Set(3);
        Assert.Equal("x1500!/5", label.Text);
    }

    [Fact]
    public void Animated_amount_counts_to_a_new_value()
    {
        Open(new AnimatedItemAmountView { ItemId = "Money", AmountText = label }, 100);
        Assert.Equal("100", label.Text);
        Set(300);
        game.Step(20);
        Assert.InRange(int.Parse(label.Text), 101, 299);
        game.Step(30);
        Assert.Equal("300", label.Text);
        Assert.Equal(300, game.Get<Preferences>().Get("Money_currentAmount", 0));
    }

    private void Open(ItemAmountView view, int amount)
    {
        Set(amount);
        game.Open(new("Amount") { Components = { label, view } });
    }

    private void Set(int amount) => game.Loop.Enter(() => game.Get<InventoryManager>().MoneyWallet.Set(amount));

    private sealed class Five : ItemAmountProvider
    {
        public override int Provide() => 5;
    }
}
