using Farshot.Game.Core.Scheduling;
using Farshot.Game.Tests.Combat;
using SkiaSharp;
using Xunit;

namespace Farshot.Game.Tests.Menu;

/// <summary>Allocation test: idle screens must allocate next to nothing, so that the garbage collector does not interrupt the game.</summary>
public sealed class RestTests
{
    private const int Frames = 60; // two seconds, each with the updates that happen once a second
    private const int MostBytes = 20_000; // the texts of two countdowns

    [Fact]
    public void Idle_page_only_allocates_the_texts_of_its_countdowns()
    {
        using MenuGame menu = new(null, wins: 60, hasEvents: true);
        Assert.All([GameState.MainMenu, GameState.Store, GameState.Armory, GameState.DailyTasks, GameState.DiscoveryActions], page =>
        {
            menu.Do(() => menu.States.SetState(page));
            Assert.InRange(LeastBytes(menu.Game), 0, MostBytes);
        });
    }

    [Fact]
    public void Aiming_guide_allocates_nothing()
    {
        using Duel duel = new(isFirstMatch: true);
        duel.Game.Play(() => duel.Draw(new(300, 1300), up: 200));
        Assert.InRange(LeastBytes(duel.Game), 0, 1000);
    }

    /// <summary>Returns the least of several measurements, as the game saves occasionally.</summary>
    private static long LeastBytes(HeadlessGame game)
    {
        using SKNoDrawCanvas nowhere = new(1080, 1920);
        var least = long.MaxValue;
        for (var stretch = 0; stretch < 8; stretch++)
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            for (var frame = 0; frame < Frames; frame++)
            {
                game.Step();
                game.Host.Canvas.Draw(nowhere);
            }
            least = Math.Min(least, GC.GetAllocatedBytesForCurrentThread() - before);
        }
        return least;
    }
}
