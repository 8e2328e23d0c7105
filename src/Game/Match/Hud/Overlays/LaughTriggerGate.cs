namespace Farshot.Game.Match.Hud.Overlays;

/// <summary>Random trigger with a cooldown for a fighter's laugh.</summary>
public sealed class LaughTriggerGate
{
    private double lastTriggerTime = double.NegativeInfinity;

    /// <param name="roll">A random number from 0 to 1; triggers when it is below the chance.</param>
    public bool ShouldTrigger(double now, float chance, float cooldownSeconds, float roll)
    {
        if (roll >= chance || now - lastTriggerTime < cooldownSeconds) return false;
        lastTriggerTime = now;
        return true;
    }
}
