using Farshot.Engine;

namespace Farshot.Game.Core.Time;

/// <summary>Tells of every minute that the game has run, whether in a match, in a menu or while it loads.</summary>
public sealed class SessionTimer(FrameTime time) : ITick
{
    private const int Minute = 60;
    private const double LongestFrame = 10; // a frame that took longer slept with the machine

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
