using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Text;
using Farshot.Game.Core;
using Farshot.Game.Items.Views;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Icons;
using Farshot.Game.UI.Kit.Skins;

namespace Farshot.Gallery;

/// <summary>A window over a menu, made of the kit's widgets.</summary>
internal static class PopupSheet
{
    public static SceneObject Build() => new("Popup over menu")
    {
        Components = { Placement.Fill() },
        Children =
        {
            MenuSheet.Build(),
            Panels.Dim(),
            Window(),
        },
    };

    private static SceneObject Window()
    {
        var popup = Panels.Popup("New weapon!", 880, 1170);
        popup.AddClose();
        var content = popup.Content;
        content.Add(new VerticalGroup { Spacing = 40, Alignment = new(0.5f, 1), FillsAcross = true });
        var card = RewardCard.Build(new(WeaponIcons.Spear, "Item.LifeguardSpear", RarityType.Epic, 1), 250);
        card.Transform.Scale = new(1.22f);
        card.Transform.Rotation = Turn.ByAngles(0, 0, 3);
        content.Children.Add(new("Stage") { Components = { Placement.Sized(780, 520), new Surface { Skin = new StageSkin() } }, Children = { card } });
        content.Children.Add(Stat(StatIcons.Damage, "Power", 0.78f, "+42", Tone.Gold));
        content.Children.Add(Stat(PlaceIcons.Duel, "Precision", 0.56f, "+18", Tone.Blue));
        content.Children.Add(Stat(StatIcons.Health, "Health", 0.34f, "+6", Tone.Green));
        content.Children.Add(new("Choice")
        {
            Components = { Placement.Sized(780, 160), new HorizontalGroup { Spacing = 28, Alignment = new(0.5f, 0) } },
            Children = { Buttons.Text("Later", Tone.Blue, 300), Buttons.Text("EQUIP", Tone.Gold, 440, style: TextStyles.Title) },
        });
        return popup;
    }

    private static SceneObject Stat(Picture icon, string name, float value, string more, Tone tone)
    {
        TextStyle style = new(38) { Side = TextSide.Left };
        var bar = Bars.Progress(320, 36, tone, value);
        return new(name)
        {
            Components = { Placement.Sized(720, 56), new HorizontalGroup { Spacing = 18, Padding = new(26, 0) } },
            Children =
            {
                Parts.Icon("Icon", icon, Placement.Sized(60, 60)),
                Parts.Label("Name", name, style, Placement.Sized(190, 56)),
                bar,
                Parts.Label("More", more, style with { Side = TextSide.Right }, new() { SizeDelta = new(60, 56), Share = 1 }, KitColors.Gain),
            },
        };
    }
}
