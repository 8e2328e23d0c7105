using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Text;
using Farshot.Game.Combat.Previews;
using Farshot.Game.Core;
using Farshot.Game.Items.Views;
using Farshot.Game.Menu.Lobby;
using Farshot.Game.Menu.Pages;
using Farshot.Game.UI;
using Farshot.Game.UI.Effects;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Icons;
using SkiaSharp;

namespace Farshot.Game.Features.Armory;

/// <summary>Layout of the equipment page: the fighter on a podium with clothes on the left and weapons on the right, all other items below.</summary>
public static class ArmoryTemplate
{
    private const float WornScale = 0.75f;
    internal const float HallHeight = 900;
    internal const float ListTopInset = 122; // from the edge of the list to its first cards: a heading with the spacing round it
    internal const float Top = 164; // below the header
    private const float Edge = 24;
    private const float Gap = 18;

    private static readonly Vector2 SlotSize = new Vector2(GearCards.Width, GearCards.Height) * WornScale;
    private static readonly TextStyle Heading = TextStyles.Number with { Size = 42, Side = TextSide.Left };

    private static readonly (EquipmentSlotType Kind, Picture Icon)[] Weapons =
        [(EquipmentSlotType.Bow, WeaponIcons.Bow), (EquipmentSlotType.Spear, WeaponIcons.Spear), (EquipmentSlotType.Axe, WeaponIcons.Axe)];
    private static readonly (EquipmentSlotType Kind, Picture Icon)[] Clothes =
        [(EquipmentSlotType.Uniform, SlotIcons.Uniform), (EquipmentSlotType.Glasses, SlotIcons.Glasses)];

    public static SceneObject Build()
    {
        PlayerInteractableRotator rotator = new() { PreviewTransformKey = ArmoryPreview.TransformId, RestAngleY = -14 };
        SceneObject fighter = new("Fighter") { Components = { Placement.At(0.5f, 1, 0, -Top, 600, HallHeight - Top), new HitArea(), rotator } };
        Dictionary<EquipmentSlotType, GearCard> cards = [];
        var power = Power();
        SceneObject worn = new("Worn")
        {
            Components = { new Placement { AnchorMin = new(0.5f, 0), AnchorMax = new(0.5f, 1), SizeDelta = new(Canvas.Width, 0) } },
        };
        var (clothes, weapons) = (AddColumn(worn, side: 0), AddColumn(worn, side: 1));
        AddSlots(clothes.Object, Clothes, cards);
        AddSlots(weapons.Object, Weapons, cards);
        clothes.Object.Children.Add(power);
        var chosen = ChosenCardTemplate.Build();
        var name = NameField();
        var list = Columns.Build("List", 14, new(0, 38, 0, Tabs.Height + 80));
        var shelf = AddShelf(list, "Armory.Shelf");
        var window = Columns.Window(list, Placement.Fill(new(0, 8, 0, 0)));
        return new("Armory")
        {
            Components =
            {
                Placement.Fill(),
                new Surface { Skin = new ShelfSkin() },
                new ArmoryTabView(),
                new ArmoryPage
                {
                    PlayerName = name.Require<InputField>(),
                    TotalPower = power.Require<SimpleTextAnim>(),
                    Fighter = rotator,
                    Worn = cards,
                    WornColumns = [clothes, weapons],
                    Shelf = shelf,
                    List = window.Require<ScrollView>(),
                    ChosenCard = chosen.Require<ChosenCard>(),
                },
            },
            Children =
            {
                Hall(), Wall(WeaponIcons.Bow, isLeft: true), Wall(WeaponIcons.Axe, isLeft: false), fighter, worn,
                new("Gear")
                {
                    Components = { Placement.Fill(new(0, HallHeight, 0, 0)), new Surface { Skin = new ShelfSkin() } },
                    Children = { window },
                },
                name,
                chosen,
            },
        };
    }

    /// <summary>The 3D scene with the fighter.</summary>
    private static SceneObject Hall() => new("Hall")
    {
        Components =
        {
            Placement.At(0.5f, 1, 0, 0, ArmoryPreview.MostWidth, ArmoryPreview.Height),
            new Image { KeepsShape = true, IsHitTarget = false },
            new PreviewPicture { Id = ArmoryPreview.PictureId },
        },
    };

    /// <summary>What a wide window shows beside the picture of the hall; the right side is mirrored.</summary>
    private static SceneObject Wall(Picture emblem, bool isLeft)
    {
        const float Width = 1600;
        var wall = Parts.Surface("Wall", new HallWallSkin(emblem), new()
        {
            AnchorMin = new(0.5f, 1),
            AnchorMax = new(0.5f, 1),
            Pivot = new(1),
            SizeDelta = new(Width, ArmoryPreview.Height),
            Position = new((isLeft ? -1 : 1) * ArmoryPreview.MostWidth / 2f, 0),
        });
        if (!isLeft) wall.Transform.Scale = new(-1, 1, 1);
        return wall;
    }

    /// <summary>Adds a column beside the fighter.</summary>
    /// <param name="side">0 for the left edge, 1 for the right one.</param>
    private static VerticalGroup AddColumn(SceneObject worn, float side)
    {
        VerticalGroup column = new() { Spacing = Gap };
        worn.Children.Add(new("Column")
        {
            Components = { Placement.At(side, 1, side == 0 ? Edge : -Edge, -Top, SlotSize.X, 0, Fit.Height), column },
        });
        return column;
    }

    /// <summary>Adds slots for worn items.</summary>
    /// <param name="cards">Receives the card of each slot.</param>
    private static void AddSlots(SceneObject column, (EquipmentSlotType, Picture)[] kinds, Dictionary<EquipmentSlotType, GearCard> cards)
    {
        foreach (var (kind, icon) in kinds)
        {
            var sign = Parts.Icon("Kind", icon, Placement.Sized(96, 96));
            sign.Image.Alpha = 0.35f;
            var card = GearCards.Build();
            card.Transform.Scale = new(WornScale);
            var press = card.Require<PressedUIElement>();
            (press.DefaultScale, press.PressedScale) = (press.DefaultScale * WornScale, press.PressedScale * WornScale);
            card.Require<GearCard>().News!.Require<Placement>().Position = new(6, -8); // inside the card, since the header ends right above the first one
            cards.Add(kind, card.Require<GearCard>());
            if (kind is EquipmentSlotType.Bow) card.Add(new Landmark { Name = "Armory.Item" });
            column.Children.Add(new($"{kind}")
            {
                Components = { Placement.Sized(SlotSize.X, SlotSize.Y), new Surface { Skin = new EmptySkin() }, new Button() },
                Children = { sign, card },
            });
        }
    }

    /// <summary>The total power of the worn items.</summary>
    private static SceneObject Power()
    {
        var number = Parts.Label("Number", "0", TextStyles.Golden(56), Placement.At(0.5f, 0, 0, 54, 148, 66));
        return new("Power")
        {
            Components =
            {
                Placement.Sized(SlotSize.X, SlotSize.Y),
                new Surface { Skin = new PowerSkin(), IsHitTarget = false },
                new SimpleTextAnim { Text = number.Label },
            },
            Children =
            {
                Parts.Icon("Icon", StatIcons.CombatPower, Placement.At(0.5f, 1, 0, -20, 104, 104)),
                number,
                Parts.Label("Text", "", TextStyles.Number with { Size = 32 }, Placement.At(0.5f, 0, 0, 16, 150, 40)).Translate("Armory.Power"),
            },
        };
    }

    /// <summary>Input field for the player's name, on the podium.</summary>
    private static SceneObject NameField()
    {
        var field = Controls.Field("", 400, 16, SignIcons.Pen).Hang(0.5f, 1, 0, -HallHeight + 46);
        field.Require<InputField>().Accepts = static letter => !char.IsControl(letter) && letter is not '<'; // labels would parse it as a tag
        field.Require<InputField>().Hint!.Translate("Armory.Name");
        return field;
    }

    private static GearGrid AddShelf(SceneObject list, string title)
    {
        var heading = Parts.Label("Title", "", Heading, Placement.Sized(0, 52)).Translate(title);
        var shelf = GearGrid.Build(heading);
        list.Children.Add(heading);
        list.Children.Add(shelf);
        return shelf.Require<GearGrid>();
    }

    private sealed record ShelfSkin : Skin
    {
        public override bool IsUncached => true; // covers the whole screen

        public override void Draw(Painter painter, float width, float height)
        {
            painter.Shadow(-40, -6, width + 80, 60, 0, 40, KitColors.Shade.WithAlpha(0.75f));
            painter.Box(0, 0, width, height, 0, Color.Parse("#5c4f9c"), Color.Parse("#2f2659"));
            painter.Box(0, 0, width, 8, 0, Tone.Gold.Top, Tone.Gold.Bottom);
            painter.Box(0, 8, width, 4, 0, KitColors.Ink);
        }
    }

    /// <summary>The background of an empty slot.</summary>
    private sealed record EmptySkin : Skin
    {
        public override void Draw(Painter painter, float width, float height)
        {
            painter.Box(0, 0, width, height, 26, KitColors.Shade.WithAlpha(0.45f));
            painter.Frame(3, 3, width - 6, height - 6, 24, 5, KitColors.White.WithAlpha(0.3f));
        }
    }

    private sealed record PowerSkin : Skin
    {
        public override float Ends => float.PositiveInfinity;

        public override void Draw(Painter painter, float width, float height)
        {
            painter.Shadow(4, 12, width - 8, height, 30, 20, KitColors.Shade.WithAlpha(0.4f));
            painter.Box(-4, -4, width + 8, height + 8, 32, KitColors.Ink);
            painter.Box(0, 0, width, height, 28, Tone.Gold.Top, Tone.Gold.Lip);
            painter.Box(8, 8, width - 16, height - 16, 22, KitColors.Ink);
            painter.ClipTo(10, 10, width - 20, height - 20, 20);
            painter.Box(0, 0, width, height, 0, KitColors.WellTop, KitColors.WellBottom);
            painter.Rays(width / 2, 72, height, Tone.Gold.Top.WithAlpha(0.16f));
            painter.Glow(width / 2, 72, width * 0.62f, Tone.Gold.Top.WithAlpha(0.65f));
            painter.Canvas.Restore();
        }
    }
}
