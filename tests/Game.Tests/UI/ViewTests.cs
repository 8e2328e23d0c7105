/*
 * Checks how views show a piece of data, and how a card built from them passes that data on. The
 * first test opens a screen with a card and its views, fills the card through the game loop, then
 * reads labels, pictures and the blocker, and finally taps the card. The second fills an amount
 * view directly, with no screen or loop, from a table of items, a reward and null. Both build
 * items whose attributes, stored under a tag type, supply what the views display.
 */
using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.Core;
using Farshot.Game.Core.Attributes;
using Farshot.Game.Items;
using Farshot.Game.Items.Rewards;
using Farshot.Game.Items.Views;
using Farshot.Game.UI.Kit.Icons;
using Farshot.Game.UI.Views;
using Xunit;

namespace Farshot.Game.Tests.UI;

public class ViewTests
{
    [Fact]
    public void One_thing_fills_every_view_of_its_card_and_the_card_hands_it_on()
    {
        using Interface ui = new();
        var (name, token, amount) = (new Label(), new Label(), new Label());
        // The background starts with a picture because the item's BackgroundAttribute is created
        // without one; the later assertion expects Glasses to still be there.
        var (picture, background) = (new Image(), new Image { Picture = SlotIcons.Glasses });
        SceneObject blocker = new("Blocker");
        BaseDataView[] views =
        [
            new DataLocalizedNameView { Text = name }, new DataNameView { NameText = token }, new DataSpriteView { Image = picture, BackgroundImage = background },
            new DataConditionView { Blocker = blocker }, new DataAmountView { AmountLabel = amount },
        ];
        DatableButton card = new() { Views = [.. views] };
        object? handedOn = null;
        card.OnDataProvided += data => handedOn = data;
        SceneObject screen = new("Card") { Components = { Placement.Fill(), new CanvasLayer(), new HitArea(), card }, Children = { blocker } };
        foreach (var component in (Component[])[name, token, amount, picture, background, .. views]) screen.Children.Add(new("Part") { Components = { component } });
        ui.Game.Open(screen);

        Item item = new("Ash Bow", 3);
        item.AddAttribute<StaticsTag>(new LocalizedNameAttribute("Settings.Music"));
        item.AddAttribute<StaticsTag>(new NameAttribute("AB-1"));
        item.AddAttribute<StaticsTag>(new BackgroundAttribute());
        item.AddAttribute<StaticsTag>(new SpriteAttribute(WeaponIcons.Bow));
        // Never is not satisfied, so the blocker is expected to be active once the card is filled.
        item.AddAttribute<StaticsTag>(new ConditionAttribute(new Never()));
        ui.Game.Loop.Enter(() => card.Initialize(item));
        // The language changes after the card is filled, so "Musik" proves that a name already on
        // display follows the switch.
        ui.Game.Loop.Enter(() => ui.Game.Host.Services.Get<Game.Core.Texts.Localization>().SetLanguage("DE"));
        Assert.Equal(("Musik", "AB-1", "x3", true), (name.Text, token.Text, amount.Text, blocker.Active));
        Assert.Equal((WeaponIcons.Bow, SlotIcons.Glasses), (picture.Picture, background.Picture));

        // A plain string is no item: the amount label must keep "x3" from the previous fill.
        ui.Game.Loop.Enter(() => card.Initialize("no thing of the game"));
        Assert.Equal("x3", amount.Text);
        // The item is given again because the string was the last data the card received, and the
        // tap must hand on this same instance.
        ui.Game.Loop.Enter(() => card.Initialize(item));
        ui.Tap(screen);
        Assert.Same(item, handedOn);
    }

    /// <summary>
    /// An item without the attribute shows its own count, 3; with a count of 0 and an
    /// AmountAttribute of 4 it shows 4. A reward shows its 25, and null gives "x0" instead of
    /// failing.
    /// </summary>
    public static TheoryData<object?, string> Amounts => new()
    {
        { Thing(3, null), "x3" },
        { Thing(0, 4), "x4" },
        { new ItemReward(Constants.Currencies.Gems, 25), "x25" },
        { null, "x0" },
    };

    /// <summary>
    /// With discovery enumeration disabled, xUnit builds the rows when the test runs, so their
    /// objects need not be serialized for discovery.
    /// </summary>
    [Theory]
    [MemberData(nameof(Amounts), DisableDiscoveryEnumeration = true)]
    public void Items_and_rewards_tell_how_many_there_are(object? thing, string text)
    {
        UniversalDataAmountView view = new() { AmountLabel = new() };
        view.Initialize(thing);
        Assert.Equal(text, view.AmountLabel.Text);
    }

    private static Item Thing(int amount, int? usual)
    {
        Item item = new("Arrow", amount);
        if (usual is { } known) item.AddAttribute<StaticsTag>(new AmountAttribute(known));
        return item;
    }

    private sealed class Never : ICondition
    {
        public bool IsSatisfying => false;
    }
}
