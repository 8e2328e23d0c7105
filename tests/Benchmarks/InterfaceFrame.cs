/*
 * Builds one screen with a grid of reward cards and a money counter in a headless game, then
 * measures the canvas on it in four situations: unchanged, with a changing text, with a changing
 * height, and when asked for a hit. Drawing goes to a canvas that discards everything, so the cost
 * of pixels stays out of the figures.
 */
using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.Core;
using Farshot.Game.Items.Views;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Icons;
using SkiaSharp;

namespace Farshot.Benchmarks;

/// <summary>Benchmark of an interface frame without the drawing: a full screen of cards, buttons and counters.</summary>
internal static class InterfaceFrame
{
    public static void Run(Table table)
    {
        using HeadlessGame game = new();
        game.Host.Install();
        var canvas = game.Host.Canvas;
        var clock = Counters.Wallet(CurrencyIcons.Money, "0");
        SceneObject grid = new("Grid")
        {
            Components = { Placement.Fill(), new GridGroup { CellSize = new(250, 330), Spacing = new(10) } },
            Children = { clock },
        };
        // With the counter this makes twenty cells.
        for (var i = 0; i < 19; i++) grid.Children.Add(RewardCard.Build(new(WeaponIcons.Bow, "Ash Bow", RarityType.Rare, i), 250));
        game.World.Open(new("Screen") { Components = { Placement.Fill(), new CanvasLayer() }, Children = { grid } });
        game.Step();
        var elements = grid.GetAllInTree<Placement>().Count;
        using SKNoDrawCanvas nowhere = new(1080, 1920);
        // Draws before the measuring, so that work done once on the first frames does not count.
        for (var i = 0; i < 30; i++) canvas.Draw(nowhere);

        table.Measure($"Interface of {elements} elements, nothing changes", 2000, () => canvas.Draw(nowhere));
        var number = 0;
        var text = clock.Label;
        table.Measure("  and a counter counts", 2000, () =>
        {
            // A new number each time, so the text differs on every draw.
            text.Text = $"{++number}";
            canvas.Draw(nowhere);
        });
        table.Measure("  in a window of another height", 500, () =>
        {
            // Heights run through 1900 to 1919 and two neighbouring calls always differ, so no
            // call finds the size it already has: 39 gives 1919, 40 gives 1900.
            canvas.Resize(1080, 1900 + ++number % 20);
            canvas.Arrange();
        });
        table.Measure("  asked what lies under a finger", 2000, () => canvas.HitTest(new(500, 900)));
    }
}
