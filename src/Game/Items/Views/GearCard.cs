using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.Core.Texts;
using Farshot.Game.UI.Kit;

namespace Farshot.Game.Items.Views;

/// <summary>
/// The card of a piece of equipment, wherever one is shown: what it is, how rare, on which level, how strong. A card can show one
/// thing after the other. <see cref="GearCards"/> builds them in several sizes.
/// </summary>
public sealed class GearCard : Component
{
    [Inject] private readonly ItemCardDataProvider items = null!;

    private int wishes;

    public required Surface Surface { get; set; }
    public required Image Icon { get; set; }
    public required Translator Level { get; set; }
    public required Label Power { get; set; }
    public required SceneObject Stars { get; set; }

    /// <summary>The letter of the best class; null on cards that do not tell it.</summary>
    public SceneObject? SClass { get; set; }

    /// <summary>Only on cards that also tell how near the next star is.</summary>
    public CardCount? Cards { get; set; }

    /// <summary>Only on cards that tell what can be improved.</summary>
    public SceneObject? Mark { get; set; }

    /// <summary>Only on cards of lists, where some things are new and others still missing.</summary>
    public SceneObject? News { get; set; }
    public MissingCover? Cover { get; set; }

    /// <summary>What is on the card; null before the first time.</summary>
    public GearLook? Look { get; private set; }

    public void Show(GearLook look)
    {
        wishes++;
        if (look == Look) return;
        Look = look;
        Surface.Skin = new CardSkin(look.Rarity);
        Icon.Picture = look.Picture;
        Level.Values = [look.Level];
        Power.Object.Active = look is { Power: > 0, IsMissing: false };
        Power.Text = $"{InlineIcons.CombatPower}{look.Power:N0}";
        GearCards.ShowStars(Stars, look.Stars);
        SClass?.Active = look.IsSClass;
        Cards?.Show(look.Cards, look.NeededCards);
        Mark?.Active = look.CanImprove;
        News?.Active = look.IsNew;
        Cover?.Show(look);
        if (News is not null) Level.Object.Active = look is { IsNew: false, IsMissing: false }; // the sticker lies there
    }

    /// <summary>Shows an item as the player has it.</summary>
    public Task Show(string itemId) => Show(items.GetGear(itemId));

    /// <summary>Shows what somebody brings to a duel, or hides the card when it is nothing.</summary>
    public Task Show(EquipmentData? gear, int power)
    {
        Object.Active = gear is not null;
        return gear is null ? Task.CompletedTask : Show(items.GetGear(gear, power));
    }

    private async Task Show(Task<GearLook> loading)
    {
        var wish = ++wishes;
        var look = await loading;
        if (!IsDestroyed && wish == wishes) Show(look); // or something else is wanted by now
    }
}
