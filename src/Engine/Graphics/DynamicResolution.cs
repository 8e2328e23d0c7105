namespace Farshot.Engine.Graphics;

/// <summary>
/// Dynamic resolution scaling: the world is drawn with fewer pixels while frames take too long, and with more again when there is
/// time. The scale changes in small steps, which are hardly visible.
/// </summary>
public sealed class DynamicResolution
{
    private const float Least = 0.5f;
    private const float StepSize = 0.1f;
    private const double LongestFrame = 0.5; // seconds; a longer one is a pause, not a slow frame
    private const double JudgedSeconds = 0.2;
    private const int JudgedFrames = 4;
    private const int FramesToSettle = 2; // after a step: new render targets are more expensive at first
    private const double LatePace = 0.85, FullPace = 0.95; // of the wanted rate
    private const double ShortestPatience = 2, LongestPatience = 60; // seconds at the full rate before more pixels are tried
    private const double WorthwhileGain = 1.15;

    private double seconds, longest;
    private int frames;
    private double calm; // seconds at the full rate since the last step
    private double patience = ShortestPatience;
    private double paceAtFullSize;
    private bool hasJustRisen;
    private bool isFutile; // the frame rate is not limited by the number of pixels

    /// <summary>
    /// Set for software rendering, where fewer pixels always help: a suitable scale is reached in one step, and kept. With a graphics card
    /// frames are often slow for other reasons.
    /// </summary>
    public bool IsLimitedByPixels { get; set; }

    /// <summary>The share of the normal width and height that is drawn, from a half to 1.</summary>
    public float Scale { get; private set; } = 1;

    /// <summary>Draws at full size again, as after a change of the quality tier.</summary>
    public void Reset()
    {
        Scale = 1;
        calm = 0;
        patience = ShortestPatience;
        hasJustRisen = false;
        isFutile = false;
        Begin();
    }

    /// <summary>Adds the length of a frame that showed the world.</summary>
    /// <param name="length">Seconds since the frame before.</param>
    /// <param name="wantedRate">Frames per second that the game and the display allow.</param>
    public void Count(double length, double wantedRate)
    {
        if (length > LongestFrame)
        {
            Begin();
            return;
        }
        if (++frames <= 0) return;
        seconds += length;
        longest = Math.Max(longest, length);
        if (frames < JudgedFrames || seconds < JudgedSeconds) return;
        var judged = seconds;
        var pace = (frames - 1) / (seconds - longest) / wantedRate; // a single hitch is ignored
        Begin();
        Judge(pace, judged);
    }

    private void Judge(double pace, double judged)
    {
        if (Scale == 1) paceAtFullSize = pace;
        calm = pace >= FullPace || isFutile ? calm + judged : 0;
        if (isFutile)
        {
            if (Scale < 1) MoveTo(Scale + StepSize);
            else if (calm > LongestPatience) isFutile = false;
        }
        else if (pace < LatePace)
        {
            if (hasJustRisen) patience = Math.Min(patience * 2, LongestPatience);
            if (Scale > Least) MoveTo(IsLimitedByPixels ? MathF.Min(Scale - StepSize, Scale * MathF.Sqrt((float)pace)) : Scale - StepSize);
            else isFutile = !IsLimitedByPixels && pace < paceAtFullSize * WorthwhileGain;
            hasJustRisen = false;
        }
        else if (Scale < 1 && calm > patience)
        {
            MoveTo(Scale + StepSize);
            hasJustRisen = true;
        }
        else if (hasJustRisen && calm > patience / 2) (hasJustRisen, patience) = (false, ShortestPatience);
    }

    private void MoveTo(float scale)
    {
        Scale = Math.Clamp(MathF.Round(scale, 1), Least, 1);
        calm = 0;
        Begin(-FramesToSettle);
    }

    private void Begin(int first = 0) => (seconds, longest, frames) = (0, 0, first);
}
