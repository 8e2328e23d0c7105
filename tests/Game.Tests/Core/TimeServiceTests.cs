using System.Globalization;
using Farshot.Engine;
using Farshot.Game.Core.Time;
using Xunit;

namespace Farshot.Game.Tests.Core;

public class TimeServiceTests
{
    /// <summary>UTC+1, and UTC+2 from the last Sunday of March to the last of October.</summary>
    internal static readonly TimeZoneInfo Berlin = TimeZoneInfo.CreateCustomTimeZone("Berlin", TimeSpan.FromHours(1), "Berlin", "Berlin", "Berlin",
        [TimeZoneInfo.AdjustmentRule.CreateAdjustmentRule(DateTime.MinValue.Date, DateTime.MaxValue.Date, TimeSpan.FromHours(1),
            LastSunday(3, 2), LastSunday(10, 3))]);

    [Fact]
    public void Overridden_time_continues_from_the_chosen_moment()
    {
        using HeadlessGame game = new();
        game.Clock.Zone = Berlin;
        game.Host.Install(GameScope.Install);
        var time = game.Get<TimeService>();
        Assert.Equal((Stamp("2026-01-01T12:00:00Z"), 13), (time.CurrentTimeStamp, time.CurrentTime.Hour));

        time.GetConfig().OverrideTime = true;
        time.GetConfig().OverridenTime = new(2026, 7, 1, 20, 0, 0);
        game.Step(90);
        Assert.Equal((Stamp("2026-07-01T18:00:01Z"), 20), (time.CurrentTimeStamp, time.CurrentTime.Hour));
        time.GetConfig().UseUtcOverride = true;
        time.GetConfig().OverridenTime = new(2026, 7, 2, 20, 0, 0);
        Assert.Equal((Stamp("2026-07-02T20:00:00Z"), 22), (time.CurrentTimeStamp, time.CurrentTime.Hour));
    }

    [Fact]
    public void Session_minutes_count_slow_frames_but_not_sleep_mode()
    {
        using HeadlessGame game = new();
        game.Host.Install(GameScope.Install);
        var minutes = 0;
        game.Get<SessionTimer>().MinutePassed += () => minutes++;
        for (var slow = 0; slow < 11; slow++) Sleep(5);
        Assert.Equal(0, minutes);
        Sleep(5);
        Assert.Equal(1, minutes);
        Sleep(8 * 3600);
        Assert.Equal(1, minutes);

        void Sleep(double seconds)
        {
            game.Clock.Advance(seconds);
            game.Step();
        }
    }

    private static long Stamp(string time) => DateTimeOffset.Parse(time, CultureInfo.InvariantCulture).ToUnixTimeSeconds();

    private static TimeZoneInfo.TransitionTime LastSunday(int month, int hour) =>
        TimeZoneInfo.TransitionTime.CreateFloatingDateRule(new(1, 1, 1, hour, 0, 0), month, 5, DayOfWeek.Sunday);
}
