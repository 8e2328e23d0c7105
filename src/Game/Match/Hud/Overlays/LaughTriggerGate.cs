namespace Farshot.Game.Match.Hud.Overlays;

/// <summary>Lets somebody laugh now and then, but never twice within a while.</summary>
public sealed class LaughTriggerGate
{
    private double lastTriggerTime = double.NegativeInfinity;

    /// <param name="roll">A drawn number from 0 to 1: he laughs when it lies below the chance.</param>
    public bool ShouldTrigger(double now, float chance, float cooldownSeconds, float roll)
    {
        if (roll >= chance || now - lastTriggerTime < cooldownSeconds) return false;
        lastTriggerTime = now;
        return true;
    }
}
