using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.Core.Texts;
using Farshot.Game.UI.Effects;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Skins;

namespace Farshot.Game.Items.Views;

/// <summary>
/// Card of a piece of equipment with its picture, rarity, level and strength. Its contents can be replaced. <see
/// cref="GearCards"/> builds it in several sizes.
/// </summary>
public sealed class GearCard : Component
{
    [Inject] private readonly ItemCardDataProvider items = null!;

    private int wishes;

    public required Surface Surface { get; set; }
    public required Image Icon { get; set; }
    public required Translator Level { get; set; }
    public required SimpleTextAnim Power { get; set; }
    public required SceneObject Stars { get; set; }

    /// <summary>The label of the best item class; null on cards without it.</summary>
    public SceneObject? SClass { get; set; }

    /// <summary>Only on cards that show the progress towards the next star.</summary>
    public CardCount? Cards { get; set; }

    /// <summary>Only on cards that show available upgrades.</summary>
    public SceneObject? Mark { get; set; }

    /// <summary>Only on cards of lists that contain new items.</summary>
    public SceneObject? News { get; set; }

    /// <summary>The shown contents; null before the first call of Show.</summary>
    public GearLook? Look { get; private set; }

    public void Show(GearLook look)
    {
        wishes++;
        if (look == Look) return;
        var isSame = look.ItemId == Look?.ItemId;
        Look = look;
        Surface.Skin = new CardSkin(look.Rarity);
        Icon.Picture = look.Picture;
        Level.Values = [look.Level];
        Power.Object.Active = look.Power > 0;
        Power.SetValue(look.Power, animate: isSame, static power => $"{InlineIcons.CombatPower}{power}");
        GearCards.ShowStars(Stars, look.Stars);
        Stars.Active = true;
        SClass?.Active = look.IsSClass;
        Cards?.Object.Active = true;
        Cards?.Show(look.Cards, look.NeededCards);
        Mark?.Active = look.CanImprove;
        News?.Active = look.IsNew;
        if (News is not null) Level.Object.Active = !look.IsNew; // the sticker covers it
    }

    /// <summary>Shows an item in the player's state of it.</summary>
    public Task Show(string itemId) => Show(items.GetGear(itemId));

    /// <summary>Shows a piece of equipment of a fighter, or hides the card when there is none.</summary>
    public Task Show(EquipmentData? gear, int power)
    {
        Object.Active = gear is not null;
        return gear is null ? Task.CompletedTask : Show(items.GetGear(gear, power));
    }

    private async Task Show(Task<GearLook> loading)
    {
        var wish = ++wishes;
        var look = await loading;
        if (!IsDestroyed && wish == wishes) Show(look); // a later call may have requested something else
    }
}
