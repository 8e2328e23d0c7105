using Farshot.Engine;
using Farshot.Engine.Storage;
using Farshot.Game.App.Time;
using Farshot.Game.Core.Time;
using Xunit;

namespace Farshot.Game.Tests.App;

public sealed class TimeBackwardTests : IDisposable
{
    private static readonly DateTimeOffset Noon = new(2026, 5, 1, 12, 0, 0, TimeSpan.Zero);

    private readonly DataFolder folder = new(Path.Combine(Path.GetTempPath(), $"clock-{Guid.NewGuid():N}"));

    public void Dispose() => Directory.Delete(folder.Path, recursive: true);

    /// <summary>Runs the game once from this time, and moves the clock while it runs.</summary>
    private bool IsNoticed(DateTimeOffset start, double secondsMoved = 0)
    {
        using HeadlessGame game = new(data: folder);
        game.Clock.SetUtcNow(start);
        game.Host.Install(GameScope.Install);
        game.Step(90);
        game.Clock.SetUtcNow(game.Clock.GetUtcNow().AddSeconds(secondsMoved));
        game.Step(90);
        return game.Get<TimeBackwardMonitor>().TimeBackwardDetected;
    }

    [Fact]
    public void Clock_set_back_is_detected_between_and_during_runs()
    {
        Assert.False(IsNoticed(Noon));
        Assert.False(IsNoticed(Noon)); // restarted within the same second
        Assert.False(IsNoticed(Noon.AddSeconds(1), secondsMoved: -9)); // a correction by the system
        Assert.False(IsNoticed(Noon.AddSeconds(-8)));
        Assert.False(IsNoticed(Noon, secondsMoved: 3600));
        Assert.True(IsNoticed(Noon.AddHours(1), secondsMoved: -3600));
        Assert.True(IsNoticed(Noon.AddHours(1).AddSeconds(-20)));
        Assert.True(IsNoticed(Noon, secondsMoved: -3 * 24 * 3600)); // back beyond the first start, as after an empty battery
    }

    [Fact]
    public void Clock_that_is_put_right_within_ten_minutes_was_not_set_back()
    {
        using HeadlessGame game = new(data: folder);
        game.Host.Install(GameScope.Install);
        Assert.True(IsNoticed(-24 * 3600)); // a computer that was asleep, until the network's time arrives
        Assert.False(IsNoticed(24 * 3600));
        Assert.True(IsNoticed(-90)); // it was a little ahead
        Assert.False(IsNoticed(0, later: 90));
        Assert.True(IsNoticed(-24 * 3600, later: 601));
        Assert.True(IsNoticed(24 * 3600)); // the player has had another evening

        bool IsNoticed(double secondsMoved, double later = 0)
        {
            game.Clock.SetUtcNow(game.Clock.GetUtcNow().AddSeconds(secondsMoved));
            game.Loop.Enter(game.Host.Services.Tick); // at once, since an event may end in the same frame
            game.Clock.Advance(later);
            game.Loop.Enter(game.Host.Services.Tick);
            return game.Get<TimeBackwardMonitor>().TimeBackwardDetected;
        }
    }

    [Fact]
    public void Reset_clock_is_trusted_again_after_half_a_day()
    {
        Assert.False(IsReset(Noon.AddDays(30)));
        Assert.True(IsReset(Noon));
        Assert.True(IsReset(Noon.AddHours(8)));
        Assert.False(IsReset(Noon.AddHours(16)));

        bool IsReset(DateTimeOffset start)
        {
            using HeadlessGame game = new(data: folder);
            game.Clock.SetUtcNow(start);
            game.Host.Install(GameScope.Install);
            game.Step(90);
            return game.Get<TimeService>().IsReset;
        }
    }
}
