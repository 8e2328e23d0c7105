using System.Numerics;
using Farshot.Engine.Canvas;
using Farshot.Engine.Tweens;
using Xunit;

namespace Farshot.Engine.Tests.Tweens;

public class CanvasTweenTests
{
    [Fact]
    public void Coin_flies_to_its_counter()
    {
        using HeadlessGame game = new();
        game.Host.Install();
        var (coin, counter) = (Placement.At(0, 0, 100, 100, 60, 60), Placement.At(1, 1, -50, -50, 200, 80));
        Surface shine = new();
        game.Open(new("Screen")
        {
            Components = { Placement.Fill(), new CanvasLayer() },
            Children = { new("Coin") { Components = { coin, shine } }, new("Counter") { Components = { counter } } },
        });
        game.Play(async () =>
        {
            await Task.WhenAll(coin.Transform.MoveTo(counter.Transform.WorldPosition, 0.2f).Completion(), shine.FadeTo(0.5f, 0.1f).Completion());
            Assert.Equal((new Vector2(1030, 1870), 0.5f), (coin.Position, shine.Alpha));
            await coin.MoveTo(Vector2.Zero, 0.2f).Completion();
            Assert.Equal(Vector3.Zero, coin.Transform.WorldPosition);
        });
    }
}
