using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.Core;
using Farshot.Game.Core.Texts;
using Farshot.Game.Feedback.Input;
using Farshot.Game.Items;
using Farshot.Game.UI.Effects;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Icons;
using Farshot.Game.UI.Screens;

namespace Farshot.Game.Match.Results;

/// <summary>Presents a weapon that the player may use from now on.</summary>
public sealed class UnlockScreen : AbstractScreen
{
    [Inject] private readonly ItemsManager items = null!;

    public required Button NextButton { get; set; }
    public required Image WeaponImage { get; set; }
    public required Translator WeaponName { get; set; }

    public static SceneObject Build()
    {
        var next = Buttons.Next(Tone.Gold, 560, 170);
        var weapon = Parts.Icon("Weapon", WeaponIcons.Bow, Middle(560, 0));
        var name = Parts.Label("Name", "", TextStyles.Title with { Size = 84, Gradient = Panels.Gilt }, Middle(0, -420)).Translate("FeaturePreview.Unlocked");
        name.Require<Placement>().SizeDelta = new(940, 120);
        Group group = new();
        return new("Unlock")
        {
            Components =
            {
                Placement.Fill(),
                group,
                new Entrance { Group = group, Window = weapon.Require<Placement>() },
                new UnlockScreen { NextButton = next.Require<Button>(), WeaponImage = weapon.Require<Image>(), WeaponName = name.Require<Translator>() },
            },
            Children =
            {
                new("Backdrop") { Components = { Placement.Fill(), new Surface { Skin = new FestiveSkin(Cover: 0.97f) }, new Interactable { IsInteractable = false } } },
                Parts.Sun(Middle(1700, 0)),
                new("Confetti") { Components = { Placement.Fill(), new Confetti() } },
                Ribbons.Title("FeaturePreview.Unlocked", Tone.Red),
                weapon,
                name,
                next,
            },
        };
    }

    /// <param name="unlockedId">The id of the weapon.</param>
    public void Initialize(string unlockedId)
    {
        var weapon = items.GetItem(unlockedId);
        WeaponImage.Picture = weapon?.SlotType switch
        {
            EquipmentSlotType.Axe => WeaponIcons.Axe,
            EquipmentSlotType.Spear => WeaponIcons.Spear,
            _ => WeaponIcons.Bow,
        };
        WeaponName.Object.Active = weapon is { LocalizedName.Length: > 0 };
        if (WeaponName.Object.Active) WeaponName.Key = weapon!.LocalizedName;
    }

    protected override void OnCreate() => NextButton.OnPointerClick += Close;

    private static Placement Middle(float size, float y) => new()
    {
        AnchorMin = new(0.5f, 0.54f),
        AnchorMax = new(0.5f, 0.54f),
        Position = new(0, y),
        SizeDelta = new(size),
    };
}
