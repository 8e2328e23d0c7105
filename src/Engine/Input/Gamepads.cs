namespace Farshot.Engine.Input;

/// <summary>Gamepad rumble: plays short pulses on the motors of a connected gamepad.</summary>
public sealed class Gamepads(FrameTime time, Lifecycle lifecycle)
{
    private readonly List<(float Strong, float Weak, double Start, double End)> pulses = [];

    /// <summary>The rumble back end; null without a gamepad.</summary>
    public IRumbleOutput? Output { get; set; }

    /// <summary>The present strength of the motors: that of the strongest pulse.</summary>
    public (float Strong, float Weak) Rumble { get; private set; }

    /// <summary>Starts a pulse on the strong, low motor and the weak, high one; both from 0 to 1.</summary>
    /// <param name="delay">Seconds until it starts: several pulses after each other make a pattern.</param>
    public void Pulse(float strong, float weak, float seconds, float delay = 0)
    {
        if (lifecycle.IsPaused) return; // no frame may follow that would end it
        var start = time.Unscaled + delay;
        pulses.Add((Math.Clamp(strong, 0, 1), Math.Clamp(weak, 0, 1), start, start + seconds));
        Show();
    }

    public void Stop()
    {
        pulses.Clear();
        Show();
    }

    public void Update()
    {
        for (var i = pulses.Count - 1; i >= 0; i--)
            if (time.Unscaled >= pulses[i].End) pulses.RemoveAt(i);
        Show();
    }

    private void Show()
    {
        var (strong, weak) = (0f, 0f);
        foreach (var pulse in pulses)
            if (time.Unscaled >= pulse.Start) (strong, weak) = (Math.Max(strong, pulse.Strong), Math.Max(weak, pulse.Weak));
        if ((strong, weak) == Rumble) return;
        Rumble = (strong, weak);
        Output?.Set(strong, weak);
    }
}
