using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.Core;
using Farshot.Game.Core.Texts;
using Farshot.Game.Items;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Screens;

namespace Farshot.Game.Features.Armory;

/// <summary>Popup that announces a new kind of weapon: the weapon itself, and what changes with it.</summary>
public sealed class UnlockScreen : AwaitableScreen
{
    private const float StageHeight = 620;

    [Inject] private readonly ItemsManager items = null!;

    public required GearStage Stage { get; set; }
    public required Surface Backdrop { get; set; }
    public required Translator Name { get; set; }
    public required Translator Text { get; set; }
    public required Button NextButton { get; set; }

    public static SceneObject Build()
    {
        var window = Panels.Popup("", 900, 1180);
        window.Ribbon.Translate("Unlock.Title");
        GearStage gear = new();
        Surface backdrop = new() { Skin = new GearStageSkin(RarityType.Uncommon), IsHitTarget = false };
        var name = Parts.Label("Name", "", TextStyles.Golden(76), Placement.AlongBottom(100, new(20, 0, 20, 14))).Translate("Unlock.Title");
        SceneObject stage = new("Stage")
        {
            Components = { Placement.AlongTop(StageHeight, new(0, 20, 0, 0)), backdrop },
            Children = { Parts.Film("Gear", gear, Placement.At(0.5f, 0.5f, 0, 40, 560, 560)), name },
        };
        var text = Parts.Label("Text", "", TextStyles.Body with { Size = 42 }, Placement.AlongBottom(150, new(20, 0, 20, 190))).Translate("Unlock.Title");
        var next = Buttons.Text("", Tone.Gold, 460, 160).Translate("Match.Next").Hang(0.5f, 0, 0, 10);
        next.Button.IsBackButton = true;
        foreach (var part in (SceneObject[])[stage, text, next]) window.Content.Children.Add(part);
        return Panels.Screen(window, new UnlockScreen
        {
            Stage = gear,
            Backdrop = backdrop,
            Name = name.Translator,
            Text = text.Translator,
            NextButton = next.Button,
        });
    }

    public void Initialize(string unlockedId)
    {
        if (items.GetItem(unlockedId) is not { } weapon) return;
        Backdrop.Skin = new GearStageSkin(weapon.Rarity);
        (Name.Key, Text.Key) = ($"Item.{unlockedId}", $"Unlock.{weapon.SlotType}");
        Stage.Show(weapon).Forget();
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        NextButton.OnPointerClick += Close;
    }
}
