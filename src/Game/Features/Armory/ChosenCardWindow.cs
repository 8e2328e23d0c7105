using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core;
using Farshot.Game.Core.Texts;
using Farshot.Game.Items;
using Farshot.Game.Items.Views;
using Farshot.Game.Match.Hud;
using Farshot.Game.UI.Effects;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Skins;
using Farshot.Game.UI.Tweening;

namespace Farshot.Game.Features.Armory;

/// <summary>View of the item window: stats, the gains of the next level and star, and their costs.</summary>
public sealed class ChosenCardWindow : Component
{
    private const float BurstSize = 900;

    [Inject] private readonly Localization texts = null!;
    [Inject] private readonly RemoteConfigsManager configs = null!;

    private string? shown; // the item
    private bool isSame; // its numbers count to their new values

    public required GearStage Stage { get; set; }
    public required Surface Backdrop { get; set; }
    public required Surface Ribbon { get; set; }
    public required Label Name { get; set; }
    public required Label Level { get; set; }
    public required SceneObject SClass { get; set; }
    public required SimpleTextAnim Power { get; set; }
    public required UpgradeValuePunch PowerPunch { get; set; }
    public required SceneObject Stars { get; set; }
    public required CardCount Cards { get; set; }

    public required ChosenCardTab LevelTab { get; set; }
    public required ChosenCardTab StarTab { get; set; }

    /// <summary>A row for each stat.</summary>
    public required IReadOnlyList<GearStatRow> Rows { get; set; }

    public required Button UpgradeButton { get; set; }

    /// <summary>A pill for each cost of the next level or star.</summary>
    public required SceneObject Prices { get; set; }

    /// <summary>Replaces the button when the maximum is reached.</summary>
    public required SceneObject Max { get; set; }

    public required Button EquipButton { get; set; }
    public required Label EquipText { get; set; }
    public required Button RefundButton { get; set; }
    public required Button CloseButton { get; set; }

    /// <param name="canLevel">The player can pay for the next level.</param>
    /// <param name="canStar">The tab of the stars is marked.</param>
    /// <param name="level">The level as text.</param>
    public void Show(Item item, GearLook look, string level, bool isWorn, bool canLevel, bool canStar)
    {
        (LevelTab.Mark.Active, StarTab.Mark.Active) = (canLevel, canStar);
        Stage.Show(item).Forget();
        Backdrop.Skin = new GearStageSkin(look.Rarity);
        Ribbon.Skin = new RibbonSkin(look.Rarity switch { RarityType.Epic => Tone.Violet, RarityType.Rare => Tone.Blue, _ => Tone.Dusk });
        Name.Text = texts.GetTranslation(look.Name);
        Level.Text = level;
        SClass.Active = look.IsSClass;
        isSame = item.Id == shown;
        shown = item.Id;
        Power.SetValue(look.Power, isSame, static power => $"{InlineIcons.CombatPower}{power}");
        GearCards.ShowStars(Stars, look.Stars);
        Cards.Show(look.Cards, look.NeededCards);
        EquipText.Text = texts.GetTranslation(isWorn ? "Armory.Worn" : "Armory.Equip");
        EquipButton.Object.Require<ButtonLook>().IsUsable = !isWorn;
    }

    protected override void OnDisable() => shown = null;

    /// <summary>Plays the effect of an upgrade or a refund.</summary>
    /// <param name="isUpgrade">Highlights the power, which a refund lowers.</param>
    public void Celebrate(bool isUpgrade)
    {
        StarSparks.Burst(Stage.Object, BurstSize);
        Stage.Object.PlayMotion("card_swell");
        if (isUpgrade && configs.Get<FtueVisualPolishRemoteConfig>().IsEnabled) PowerPunch.Play();
        for (var i = 0; i < Rows.Count; i++) Rows[i].Value.Object.PlayMotion("number_leap", 0.12f * (i + 1));
    }

    /// <summary>Opens one of the two tabs.</summary>
    /// <param name="hasChoice">The other tab is available, too.</param>
    public void ShowGrowth(GearGrowth growth, bool isStar, bool hasChoice)
    {
        (LevelTab.IsOpen, StarTab.IsOpen) = (!isStar, isStar);
        foreach (var tab in new[] { LevelTab, StarTab }) tab.Object.Active = hasChoice || tab.IsOpen;
        for (var i = 0; i < Rows.Count; i++) Rows[i].Show(growth.Stats[i], texts.GetTranslation(growth.Stats[i].Name), growth.IsLast, isSame);
        (UpgradeButton.Object.Active, Max.Active) = (!growth.IsLast, growth.IsLast);
        UpgradeButton.Object.Require<ButtonLook>().IsUsable = growth.CanPay;
        Prices.Clear();
        foreach (var cost in growth.Costs)
        {
            var pill = Counters.Pill(cost.Icon, $"{cost.Amount}", 64); // gold on gold would be invisible
            if (!cost.IsThere) pill.Label.Color = Tone.Red.Top;
            Prices.Children.Add(pill);
        }
    }
}
