using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.Core;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Icons;

namespace Farshot.Gallery;

/// <summary>The style kit: every part that screens are made of.</summary>
internal static class KitSheet
{
    public static SceneObject Buttons() => Column(
        Row(Game.UI.Kit.Buttons.Text("DUEL!", Tone.Gold, 420), Pressed(Game.UI.Kit.Buttons.Text("DUEL!", Tone.Gold, 420))),
        Row(
            Game.UI.Kit.Buttons.Text("Armory", Tone.Blue, 300, 116),
            Game.UI.Kit.Buttons.IconText(CurrencyIcons.Money, "1,200", Tone.Green, 320, 116),
            Game.UI.Kit.Buttons.Icon(SignIcons.Close, Tone.Red, 96),
            Game.UI.Kit.Buttons.Icon(PlaceIcons.Settings, Tone.Dusk, 96)),
        Row(Useless(Game.UI.Kit.Buttons.IconText(SignIcons.Lock, "Locked", Tone.Blue, 330, 116)), Game.UI.Kit.Buttons.Text("Kostenlos weiterspielen", Tone.Violet, 330, 116)),
        Row(Counters.Currency(CurrencyIcons.Money, "12,480"), Counters.Currency(CurrencyIcons.Gems, "365", 212), Counters.Pill(SignIcons.Clock, "2d 14h")),
        Row(Bars.Progress(460, 48, Tone.Green, 0.62f, "62 / 100"), Bars.Progress(300, 48, Tone.Gold, 0.05f, "1 / 20")),
        Row(
            Cards.Item(WeaponIcons.Bow, "Ash Bow", RarityType.Uncommon, "Lv 4", 1, 0.4f, "8/20"),
            Cards.Item(WeaponIcons.Axe, "Sky Axe", RarityType.Rare, "Lv 7", 2, 1, "50/50"),
            WithBadge(Cards.Item(WeaponIcons.Spear, "Sunspear", RarityType.Epic, "Lv 12", 3, 0.7f, "14/20"), "NEW")),
        Toasts.Note(PlaceIcons.Trophy, "Win streak: 3 in a row!"),
        Row(Controls.Switch(true), Controls.Switch(false), Controls.Slider(0.4f)),
        Row(Growing(Bars.Growth(460, 44)), Stickers.Multiplier(1.5f), Stickers.Multiplier(2)),
        Choices(
            Game.UI.Kit.Buttons.Choice(WeaponIcons.Bow, "Bow", isSelected: true),
            Game.UI.Kit.Buttons.Choice(WeaponIcons.Axe, "Axe"),
            Game.UI.Kit.Buttons.Choice(WeaponIcons.Spear, "Spear")),
        Controls.Field("Your name"));

    public static SceneObject Lists() => Column(
        Rows.Plain(PlaceIcons.Trophy, "Cliff League II", "Ends in 2d 14h", 900),
        Rows.Plain(SignIcons.Person, "Robin", "1,284 points", 900, isOwn: true),
        Rows.Plain(PlaceIcons.Gift, "A gift for you", width: 900));

    private static SceneObject Column(params ReadOnlySpan<SceneObject> parts) => Group("Sheet", new VerticalGroup { Spacing = 44, Alignment = new(0.5f, 1) }, Placement.Fill(new(40)), parts);

    private static SceneObject Row(params ReadOnlySpan<SceneObject> parts) => Group("Row", new HorizontalGroup { Spacing = 40 }, new() { Fit = Fit.Both }, parts);

    private static SceneObject Group(string name, LayoutGroup group, Placement place, ReadOnlySpan<SceneObject> parts)
    {
        SceneObject made = new(name) { Components = { place, group } };
        foreach (var part in parts) made.Children.Add(part);
        return made;
    }

    private static SceneObject Choices(params ReadOnlySpan<SceneObject> buttons)
    {
        var row = Row(buttons);
        row.Add(new SelectablesHandler { Selectables = [.. row.Children.Select(static button => button.Require<Button>())] });
        return row;
    }

    private static SceneObject WithBadge(SceneObject holder, string text)
    {
        holder.Children.Add(Badges.OnCorner(text));
        return holder;
    }

    private static SceneObject Growing(SceneObject bar)
    {
        var growth = bar.Require<NextStateFloatingMaxProgressBar>();
        growth.SetMaxValue(0.85f);
        growth.SetNextStateLevel(0.5f);
        growth.SetValue(0.35f);
        return bar;
    }

    private static SceneObject Useless(SceneObject button)
    {
        button.Get<ButtonLook>()!.IsUsable = false;
        return button;
    }

    private static SceneObject Pressed(SceneObject button)
    {
        button.Add(new PressOnce());
        return button;
    }

    private sealed class PressOnce : Component
    {
        protected override void OnStart() => Object.Get<ButtonLook>()!.Press(default);
    }
}
