using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.Combat.Portraits;
using Farshot.Game.Core;
using Farshot.Game.Items;
using Farshot.Game.Items.Views;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Icons;

namespace Farshot.Game.Match.Matchmaking;

/// <summary>One fighter's half of the matchmaking screen: figure, name, combat power and equipment.</summary>
public sealed record FighterCorner(SceneObject Half, FighterPortrait Figure, SceneObject Info, Label Name, Label Power, IReadOnlyList<GearCard> Gear)
{
    private const float InfoWidth = 450;

    /// <summary>Adds the fighter's figure and data to a half of the screen.</summary>
    public static FighterCorner Build(SceneObject half, FighterPortrait portrait, Placement figurePlace, Placement infoPlace)
    {
        var name = Parts.Label("Name", "", TextStyles.Title with { Size = 84, MinSize = 40 }, Placement.Sized(InfoWidth, 110));
        var power = Counters.Pill(StatIcons.CombatPower, "0", 76);
        SceneObject[] cards = [GearCards.BuildSmall(), GearCards.BuildSmall(), GearCards.BuildSmall()];
        infoPlace.SizeDelta = new(InfoWidth, 460);
        SceneObject info = new("Info")
        {
            Components = { infoPlace, new VerticalGroup { Spacing = 26 } },
            Children = { name, power, new("Gear")
            {
                Components = { Placement.Sized(InfoWidth, GearCards.SmallHeight), new HorizontalGroup { Spacing = 14 } },
                Children = { cards[0], cards[1], cards[2] },
            } },
        };
        portrait.IsCalm = true;
        half.Children.Add(new("Figure") { Components = { figurePlace, new Image { IsHitTarget = false }, portrait } });
        half.Children.Add(info);
        return new(half, portrait, info, name.Label, power.Label,
            [.. cards.Select(static card => card.Require<GearCard>())]);
    }

    /// <summary>Whether a window is wide enough to place the fighters side by side instead of one above the other.</summary>
    public static bool IsWide(Vector2 window) => window.X > 1.25f * window.Y;

    /// <summary>Layout for a wide window: the figure large at its side, the data towards the middle.</summary>
    /// <param name="height">Of the figure, as a share of the window's.</param>
    /// <param name="above">Vertical position of the data, from the middle upwards.</param>
    public void UseWideLayout(Vector2 window, bool isPlayer, float height, float above)
    {
        var side = isPlayer ? -1 : 1;
        var (figure, info, half) = (Figure.Object.Require<Placement>(), Info.Require<Placement>(), Half.Require<Placement>());
        var middle = (half.AnchorMin.X + half.AnchorMax.X) / 2 - 0.5f;
        var growth = height * window.Y / figure.SizeDelta.Y;
        Figure.Size = ((int)(Figure.Size.Width * growth * 0.75f), (int)(Figure.Size.Height * growth * 0.75f));
        figure.SizeDelta *= growth;
        figure.Position = figure.Position with { X = (side * 0.345f - middle) * window.X };
        info.Position = new((side * 0.115f - middle) * window.X, above);
    }

    /// <param name="weapon">The weapon of the match, which determines the pose.</param>
    public void Show(MatchmakingInitializeData.Fighter fighter, EquipmentSlotType weapon, bool isPlayer)
    {
        Name.Text = fighter.Name;
        Power.Text = $"{fighter.Power}";
        EquipmentData?[] items = [fighter.Items.Weapon, fighter.Items.Glasses, fighter.Items.Uniform];
        for (var i = 0; i < items.Length; i++) Gear[i].Show(items[i], items[i] is { } item ? fighter.PowerOf(item) : 0).Forget();
        var movement = weapon switch
        {
            EquipmentSlotType.Axe => "axe_idle",
            EquipmentSlotType.Spear => "spear_idle",
            _ => "bow_idle",
        };
        Figure.IsRival = !isPlayer;
        Figure.Show(fighter.Body, movement, fighter.Items, isPlayer ? "smile" : "aiming").Forget(); // the opponent looks determined
    }
}
