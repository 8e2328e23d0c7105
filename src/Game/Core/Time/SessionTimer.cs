using Farshot.Engine;

namespace Farshot.Game.Core.Time;

/// <summary>Raises an event for every minute that the game has run, in matches, menus and loading screens.</summary>
public sealed class SessionTimer(FrameTime time) : ITick
{
    private const int Minute = 60;
    private const double LongestFrame = 10; // a longer frame: the machine was asleep

    private double last;
    private double counted;

    public event Action? MinutePassed;

    public void Tick()
    {
        var now = time.Real;
        counted += Math.Min(now - last, LongestFrame);
        last = now;
        for (; counted >= Minute; counted -= Minute) MinutePassed.Raise(this);
    }
}
