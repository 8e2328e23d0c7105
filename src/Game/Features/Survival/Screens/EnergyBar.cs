using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Tweens;
using Farshot.Game.Core;
using Farshot.Game.Feedback.Audio;
using Farshot.Game.Items.Views;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Icons;
using Farshot.Game.UI.Kit.Skins;

namespace Farshot.Game.Features.Survival.Screens;

/// <summary>
/// Energy bar with one cell for each unit, the time of the next ones, and a button for buying more. With a high limit, a cell is several units.
/// </summary>
public sealed class EnergyBar : Component
{
    private const float Width = 620;
    private const float Height = 74;
    private const float EmptyAlpha = 0.14f;
    private const int MostCells = 20; // more would be too narrow

    [Inject] private readonly SoundManager sounds = null!;

    private readonly List<Graphic> cells = [];
    private int shown;

    public required SceneObject Cells { get; set; }
    public required Label Timer { get; set; }
    public required Button MoreButton { get; set; }

    public static SceneObject Build()
    {
        SceneObject cells = new("Cells") { Components = { Placement.Fill(new(186, 11, 56, 11)), new HorizontalGroup { Spacing = 7, FillsAcross = true } } };
        var more = Buttons.Icon(SignIcons.Plus, Tone.Green, 92).Hang(1, 0.5f, 50, 0);
        var count = Parts.Label("Count", "", TextStyles.Number with { Size = 48 }, Placement.At(0, 0.5f, 68, 0, 112, 60));
        var timer = Parts.Label("Timer", "", TextStyles.Number with { Size = 36 }, Placement.At(0.5f, 1, 0, 50, Width, 46), SurvivalColors.Glow);
        SurvivalMaxEnergyAmountProvider limit = new();
        count.Add(limit);
        count.Add(new AnimatedItemAmountView { ItemId = Constants.Currencies.SurvivalEnergy, AmountText = count.Label, MaxAmountProvider = limit });
        return new("Energy")
        {
            Components =
            {
                Placement.Sized(Width, Height),
                new Surface { Skin = new WellSkin(30, HasShadow: true), IsHitTarget = false },
                new EnergyBar { Cells = cells, Timer = timer.Label, MoreButton = more.Button },
            },
            Children = { cells, count, timer, Parts.Icon("Icon", CurrencyIcons.SurvivalEnergy, Placement.At(0, 0.5f, -34, 0, 118, 118)), more },
        };
    }

    /// <summary>Updates the cells; new ones light up one after the other.</summary>
    public void Show(int energy, int most)
    {
        var count = Math.Min(most, MostCells);
        while (cells.Count < count)
        {
            Surface cell = new() { Skin = new CellSkin(), Alpha = EmptyAlpha, IsHitTarget = false };
            cells.Add(cell);
            Cells.Children.Add(new("Cell") { Components = { new Placement { SizeDelta = default, Share = 1 }, cell } });
        }
        var lit = Math.Ceiling((double)energy * count / most);
        for (var i = 0; i < cells.Count; i++)
        {
            var alpha = i < lit ? 1 : EmptyAlpha;
            if (cells[i].Alpha != alpha) cells[i].FadeTo(alpha, 0.2f).After(0.06f * i);
        }
        if (energy > shown + 1) sounds.Play("energy");
        shown = energy;
    }

    private sealed record CellSkin : Skin
    {
        public override void Draw(Painter painter, float width, float height)
        {
            painter.Box(0, 0, width, height, 13, Tone.Green.Lip);
            painter.Box(0, 0, width, height - 5, 13, Tone.Green.Top, Tone.Green.Bottom);
            painter.Rim(0, 0, width, height - 5, 13, 5, KitColors.White.WithAlpha(0.55f));
        }
    }
}
