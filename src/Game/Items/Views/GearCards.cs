using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Text;
using Farshot.Game.UI.Effects;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Icons;

namespace Farshot.Game.Items.Views;

/// <summary>Cards of equipment: how strong a piece is, and how near to its next star. A green arrow hops on those that can be improved.</summary>
public static class GearCards
{
    public const float Width = 240;
    public const float Height = 290;
    public const int MostStars = 5;

    private static readonly TextStyle Level = TextStyles.Number with { Size = 30, Side = TextSide.Left };
    private static readonly TextStyle Power = TextStyles.Number with { Size = 46, Outline = 5, Drop = 3 };

    /// <summary>A button. Children: "Card", which is kept as one picture, and "Mark" where something can be improved.</summary>
    public static SceneObject Build(GearLook look)
    {
        SceneObject card = new("Card")
        {
            Components = { Placement.Fill(), new Baked(), new Surface { Skin = new CardSkin(look.Rarity), IsHitTarget = false } },
            Children = { Parts.Icon("Icon", look.Picture, Placement.At(0.5f, 1, 10, -24, 146, 146)) },
        };
        SceneObject whole = new("Gear") { Components = { Placement.Sized(Width, Height), new HitArea(), new Button() }, Children = { card } };
        card.Children.Add(Parts.Label("Level", "", Level, Placement.At(0, 1, 16, -8, 130, 42)).Translate("Inventory.Lvl", look.Level));
        card.Children.Add(Stars(look.Stars, 36, 86));
        card.Children.Add(Parts.Label("Power", $"<sprite=11>{look.Power:N0}", Power,
            Placement.At(0.5f, 0, 0, 40, 220, 50)));
        card.Children.Add(Cards(look, 204, 34));
        if (look.CanImprove) whole.Children.Add(Mark());
        return whole;
    }

    /// <summary>All the stars that an item can have, the missing ones dark.</summary>
    public static SceneObject Stars(int count, float size, float y)
    {
        SceneObject stars = new("Stars") { Components = { Placement.At(0.5f, 0, 0, y, MostStars * size, size), new HorizontalGroup { Spacing = -size * 0.06f } } };
        for (var i = 0; i < MostStars; i++) stars.Children.Add(Parts.Icon("Star", SignIcons.EmptyStar, Placement.Sized(size, size)));
        ShowStars(stars, count);
        return stars;
    }

    public static void ShowStars(SceneObject stars, int count)
    {
        for (var i = 0; i < stars.Children.Count; i++) stars.Children[i].Require<Image>().Picture = i < count ? SignIcons.Star : SignIcons.EmptyStar;
    }

    /// <summary>The player's cards on their way to the next star. It stands on the lower edge.</summary>
    public static SceneObject Cards(GearLook look, float width, float height)
    {
        var isLast = look.NeededCards == 0;
        var bar = Bars.Progress(width, height, look.HasCardsForStar ? Tone.Green : isLast ? Tone.Gold : Tone.Blue, isLast ? 1 : Math.Clamp(look.Cards / (float)look.NeededCards, 0, 1),
            isLast ? "" : $"{look.Cards}/{look.NeededCards}");
        bar.Require<Placement>().Hang(0.5f, 0, 0, 6);
        if (isLast) bar.Translate("Upgrade.Max");
        bar.Children.Add(Parts.Icon("Sign", look.HasCardsForStar ? SignIcons.Star : CurrencyIcons.Card, Placement.Around(0, 0.5f, 10, 2, height * 1.5f)));
        return bar;
    }

    /// <summary>How much there is to be won, or was. As wide as the text in the child "Text".</summary>
    public static SceneObject Gain(string text, float height) => new("Gain")
    {
        Components =
        {
            new Placement { SizeDelta = new(0, height), Fit = Fit.Width },
            new Surface { Skin = new GainSkin(), IsHitTarget = false },
            new HorizontalGroup { Padding = new(height * 0.34f, 0) },
        },
        Children = { Parts.Label("Text", text, TextStyles.Number with { Size = height * 0.76f }, new() { Fit = Fit.Both }) },
    };

    /// <summary>Stands where the price of the next level or star stood, once there is none. It is no button, and does not look like one.</summary>
    public static SceneObject Max(Placement place) => new("Max")
    {
        Components = { place, new Surface { Skin = new MaxSkin(), IsHitTarget = false } },
        Children = { Parts.Label("Text", "", TextStyles.Golden(place.SizeDelta.Y * 0.46f), Placement.Fill(new(16, 0))).Translate("Upgrade.Max") },
    };

    /// <summary>Hops on the upper right corner.</summary>
    public static SceneObject Mark()
    {
        var mark = Parts.Icon("Mark", SignIcons.Up, Placement.Around(1, 1, -22, -18, 80));
        mark.Add(new Hopping());
        return mark;
    }

    /// <summary>Light in a dark, golden frame.</summary>
    private sealed record MaxSkin : Skin
    {
        private const float Radius = 34;

        public override float Ends => float.PositiveInfinity;

        public override void Draw(Painter painter, float width, float height)
        {
            new GlassSkin(Tone.Gold, Radius).Draw(painter, width, height);
            painter.ClipTo(8, 8, width - 16, height - 16, Radius - 8);
            painter.Rays(width / 2, height / 2, width, Tone.Gold.Top.WithAlpha(0.16f));
            painter.Glow(width / 2, height / 2, width * 0.42f, Tone.Gold.Bottom.WithAlpha(0.55f));
            painter.Canvas.Restore();
        }
    }

    private sealed record GainSkin : Skin
    {
        public override void Draw(Painter painter, float width, float height)
        {
            painter.Box(-4, -4, width + 8, height + 8, height / 2 + 4, KitColors.Ink);
            painter.Box(0, 0, width, height, height / 2, Tone.Green.Top, Tone.Green.Bottom);
            painter.Rim(0, 0, width, height, height / 2, 4, KitColors.White.WithAlpha(0.5f));
        }
    }
}
