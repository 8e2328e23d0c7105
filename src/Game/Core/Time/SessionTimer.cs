using Farshot.Engine;

namespace Farshot.Game.Core.Time;

/// <summary>Tells of every second and every minute that the game has run, whether in a match, in a menu or while it loads.</summary>
public sealed class SessionTimer(FrameTime time) : ITick
{
    private const int Minute = 60;
    private const double LongestFrame = 10; // a frame that took longer slept with the machine

    private double last;
    private double counted;
    private int seconds;

    public event Action? MinutePassed;
    public event Action? SecondPassed;

    public void Tick()
    {
        var now = time.Real;
        counted += Math.Min(now - last, LongestFrame);
        last = now;
        for (; counted >= 1; counted--)
        {
            if (++seconds % Minute == 0) MinutePassed.Raise(this);
            SecondPassed.Raise(this);
        }
    }
}
