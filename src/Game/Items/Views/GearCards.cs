using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Text;
using Farshot.Game.Core;
using Farshot.Game.Core.Texts;
using Farshot.Game.UI.Effects;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Icons;
using Farshot.Game.UI.Kit.Skins;
using Farshot.Game.UI.Tweening;

namespace Farshot.Game.Items.Views;

/// <summary>Builds the cards of equipment, with strength and progress towards the next star. A hopping green arrow marks available upgrades.</summary>
public static class GearCards
{
    public const float Width = 240;
    public const float Height = 290;
    public const float SmallWidth = 138;
    public const float SmallHeight = 204;
    public const int MostStars = 5;

    private static readonly TextStyle Level = TextStyles.Number with { Size = 30, Side = TextSide.Left };
    private static readonly TextStyle Power = TextStyles.Number with { Size = 46, Outline = 5, Drop = 3 };

    /// <summary>The card for lists of the player's equipment: a button with the progress towards the next star and a mark for available upgrades.</summary>
    public static SceneObject Build()
    {
        var level = Parts.Label("Level", "", Level, Placement.At(0, 1, 16, -8, 130, 42)).Translate("Inventory.Lvl", 1);
        var power = Parts.Label("Power", "", Power, Placement.At(0.5f, 0, 0, 40, 220, 50));
        var stars = Stars(0, 36, 86);
        var cards = CardCount.Build(204, 34).Hang(0.5f, 0, 0, 6);
        var mark = Mark();
        var (face, card) = Face(Placement.Fill(), 146, 24, level, stars, power);
        face.Add(new BitmapCache());
        face.Children.Add(cards);
        var news = RewardCard.New(1).Hang(0.5f, 1, 6, 20);
        (card.Cards, card.Mark, card.News) = (cards.Require<CardCount>(), mark, news);
        foreach (var part in new[] { level, stars, cards, news, mark }) part.Active = false; // the card stays invisible until its picture is loaded
        card.Surface.Skin = null;
        return new("Gear") { Components = { Placement.Sized(Width, Height), new HitArea(), new Button(), new PressedUIElement(), card }, Children = { face, news, mark } };
    }

    /// <summary>The card for a fighter's equipment in a duel, several side by side.</summary>
    public static SceneObject BuildSmall()
    {
        var level = Parts.Label("Level", "", TextStyles.Number with { Size = 30, MinSize = 18 }, Placement.AlongBottom(40, new(8, 0, 8, 42)))
            .Translate("Inventory.Lvl", 1);
        var power = Parts.Label("Power", "", TextStyles.Number with { Size = 34, MinSize = 18 }, Placement.AlongBottom(42, new(6, 0, 6, 6)), Tone.Gold.Top);
        var (face, card) = Face(Placement.Sized(SmallWidth, SmallHeight), 104, 10, level, Stars(0, 24, 82), power);
        face.Add(card);
        return face;
    }

    /// <summary>All possible stars of an item, the missing ones dark.</summary>
    public static SceneObject Stars(int count, float size, float y)
    {
        SceneObject stars = new("Stars")
        {
            Components = { Placement.At(0.5f, 0, 0, y, MostStars * size, size), new HorizontalGroup { Spacing = -size * 0.06f } },
        };
        for (var i = 0; i < MostStars; i++) stars.Children.Add(Parts.Icon("Star", SignIcons.EmptyStar, Placement.Sized(size, size)));
        ShowStars(stars, count);
        return stars;
    }

    public static void ShowStars(SceneObject stars, int count)
    {
        for (var i = 0; i < stars.Children.Count; i++) stars.Children[i].Require<Image>().Picture = i < count ? SignIcons.Star : SignIcons.EmptyStar;
    }

    /// <summary>The label of the best item class. Hidden until it is needed.</summary>
    public static SceneObject SClass(float size)
    {
        var letter = Parts.Label("Class", "S", TextStyles.Golden(size), Placement.Sized(size, size * 1.1f));
        letter.Active = false;
        return letter;
    }

    /// <summary>Badge with an amount that can be won or was won. Its width follows the text in the child "Text".</summary>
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

    /// <summary>Replaces the price when there is no further level or star. Not a button, and not styled like one.</summary>
    public static SceneObject Max(Placement place) => new("Max")
    {
        Components = { place, new Surface { Skin = new MaxSkin(), IsHitTarget = false } },
        Children = { Parts.Label("Text", "", TextStyles.Golden(place.SizeDelta.Y * 0.46f), Placement.Fill(new(16, 0))).Translate("Upgrade.Max") },
    };

    /// <summary>Hopping mark on the upper right corner.</summary>
    public static SceneObject Mark()
    {
        var mark = Parts.Icon("Mark", SignIcons.Up, Placement.Around(1, 1, -22, -18, 80));
        mark.Add(new SequenceTweener { Motion = "hop" });
        return mark;
    }

    /// <summary>The common parts of all cards in the sizes of one type, and the component that fills them.</summary>
    private static (SceneObject Face, GearCard Card) Face(Placement place, float iconSize, float iconTop, SceneObject level, SceneObject stars,
        SceneObject power)
    {
        Surface surface = new() { Skin = new CardSkin(RarityType.Uncommon), IsHitTarget = false };
        Image icon = new() { KeepsShape = true, IsHitTarget = false };
        var sClass = SClass(iconSize * 0.42f).Hang(0, 1, 10, -iconTop - iconSize * 0.18f);
        SceneObject face = new("Card")
        {
            Components = { place, surface },
            Children = { new("Icon") { Components = { Placement.At(0.5f, 1, 0, -iconTop, iconSize, iconSize), icon } }, sClass, level, stars, power },
        };
        return (face, new()
        {
            Surface = surface,
            Icon = icon,
            SClass = sClass,
            Level = level.Require<Translator>(),
            Power = power.Add(new SimpleTextAnim { Text = power.Require<Label>() }),
            Stars = stars,
        });
    }

    /// <summary>Skin of the "Max" label: light, in a dark golden frame.</summary>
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
