using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.Core;
using Farshot.Game.Items.Views;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Icons;
using Farshot.Game.UI.Kit.Skins;

namespace Farshot.Gallery;

/// <summary>Style kit: all widgets of the interface.</summary>
internal static class KitSheet
{
    public static SceneObject Buttons() => Column(
        Row(Game.UI.Kit.Buttons.Text("DUEL!", Tone.Gold, 420), Pressed(Game.UI.Kit.Buttons.Text("DUEL!", Tone.Gold, 420))),
        Row(
            Game.UI.Kit.Buttons.Text("Armory", Tone.Blue, 300, 116),
            Game.UI.Kit.Buttons.IconText(CurrencyIcons.Money, "1 200", Tone.Green, 320, 116),
            Game.UI.Kit.Buttons.Icon(SignIcons.Close, Tone.Red, 96),
            Game.UI.Kit.Buttons.Icon(PlaceIcons.Settings, Tone.Dusk, 96)),
        Row(Useless(Game.UI.Kit.Buttons.IconText(SignIcons.Lock, "Locked", Tone.Blue, 330, 116)),
            Game.UI.Kit.Buttons.Text("Kostenlos weiterspielen", Tone.Violet, 330, 116)),
        Row(Counters.Wallet(CurrencyIcons.Money, "12 480"), Counters.Wallet(CurrencyIcons.Gems, "365", 212), Counters.Pill(SignIcons.Clock, "2d 14h")),
        Row(Bars.Progress(460, 48, Tone.Green, 0.62f, "62 / 100"), Bars.Progress(300, 48, Tone.Gold, 0.05f, "1 / 20")),
        Row(
            RewardCard.Build(new(WeaponIcons.Bow, "Item.MSBowRare", RarityType.Uncommon, 8), 250),
            RewardCard.Build(new(WeaponIcons.Axe, "Item.AcademyStarAxe", RarityType.Rare, 50), 250),
            RewardCard.Build(new(WeaponIcons.Spear, "Item.LifeguardSpear", RarityType.Epic, 1, IsNew: true), 250)),
        Toasts.Note(PlaceIcons.Trophy, "Win streak: 3 in a row!"),
        Row(Controls.Switch(true), Controls.Switch(false), Controls.Slider(0.4f)),
        Row(Growing(Bars.Growth(460, 44)), Stickers.Multiplier(1.5f), Stickers.Multiplier(2)),
        Controls.Field("Your name"));

    public static SceneObject Lists() => Column(
        Rows.Plain(PlaceIcons.Trophy, "Cliff League II", "Ends in 2d 14h", 900),
        Rows.Plain(SignIcons.Person, "Robin", "1 284 points", 900, isOwn: true),
        Rows.Plain(PlaceIcons.Gift, "A gift for you", width: 900),
        Person(1, "Freya", "12 480", isOwn: false, new(CurrencyIcons.Gems, "300"), new(ChestIcons.Super, "1")),
        Person(2, "Old Tom", "11 930"),
        Person(12, "Robin", "8 760", isOwn: true),
        Row(Plates.Fitting("Name", Tone.Gold, 70, "Robin"), Plates.Build("Call", Tone.Red, Placement.Sized(200, 58), "Claim"), Tags.Paper("3 left today"),
            Tags.Paper("900", 62, CurrencyIcons.Gems)),
        Row(Game.UI.Kit.Buttons.Price(Price.Gems(80)), Game.UI.Kit.Buttons.Price(Price.Video), Game.UI.Kit.Buttons.Price(Price.Later("5h 12m"))),
        Way(),
        Row(
            Parts.Surface("Podium", new PodiumSkin(Tone.Violet), Placement.Sized(360, 110)),
            Parts.Surface("Halo", new HaloSkin(), Placement.Sized(150, 150)),
            Parts.Surface("Disc", new DiscSkin(Tone.Green), Placement.Sized(110, 110)),
            Parts.Surface("Glass", new GlassSkin(Tone.Gold), Placement.Sized(220, 150))));

    private static SceneObject Person(int place, string name, string score, bool isOwn = false, params IReadOnlyList<Prize> prizes)
    {
        var row = PersonRow.Build(900, isOwn: isOwn);
        row.Require<PersonRow>().Show(place, name, prizes.Count == 0 ? score : "", null);
        if (prizes.Count == 0) return row;
        row.Require<PersonRow>().AddLine(score, CurrencyIcons.LeaguePoints);
        row.Children.Add(Prizes.Row(prizes, 24));
        return row;
    }

    /// <summary>A progress bar with its rewards, on its own panel.</summary>
    private static SceneObject Way()
    {
        var bar = Bars.Progress(700, 54, Tone.Gold, 0.6f, " ");
        bar.Require<BitmapCache>().Margin = 240;
        foreach (var (share, state) in new[] { (0.25f, RewardBubble.State.Taken), (0.5f, RewardBubble.State.Ready), (0.75f, RewardBubble.State.Ahead) })
        {
            var bubble = RewardBubble.Build(share, "Rewards.Claim", isBelow: state is RewardBubble.State.Ready);
            bubble.Require<RewardBubble>().Show(CurrencyIcons.Money, "900", state);
            bar.Children.Add(bubble);
        }
        return new("Way") { Components = { Placement.Sized(900, 340), new Surface { Skin = new BoardSkin() } }, Children = { bar } };
    }

    private static SceneObject Column(params ReadOnlySpan<SceneObject> parts) =>
        Group("Sheet", new VerticalGroup { Spacing = 44, Alignment = new(0.5f, 1) }, Placement.Fill(new(40)), parts);

    private static SceneObject Row(params ReadOnlySpan<SceneObject> parts) =>
        Group("Row", new HorizontalGroup { Spacing = 40 }, new() { Fit = Fit.Both }, parts);

    private static SceneObject Group(string name, LayoutGroup group, Placement place, ReadOnlySpan<SceneObject> parts)
    {
        SceneObject made = new(name) { Components = { place, group } };
        foreach (var part in parts) made.Children.Add(part);
        return made;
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
        protected override void OnStart() => Object.Get<ButtonLook>()!.ShowPress(true);
    }
}
