namespace Farshot.Game.Combat.Controls;

/// <summary>Input filter that reduces the gain of slow drags, for precise aiming.</summary>
public sealed class SlowPrecision
{
    private (float Raw, float Filtered, float Speed)? state;

    public void Reset() => state = null;

    /// <param name="travel">Distance of the finger from the start of the touch, in screen heights.</param>
    /// <param name="most">Limit of the result.</param>
    public float Filter(float travel, float most, float delta, AimingSlowPrecisionRemoteConfig settings)
    {
        var (raw, filtered, speed) = state ?? (travel, travel, settings.FastSpeed);
        delta = MathF.Max(delta, 0.0001f);
        var share = Math.Clamp(1 - MathF.Exp(-delta / MathF.Max(settings.SpeedSmoothing, 0.0001f)), 0, 1);
        speed += (MathF.Abs(travel - raw) / delta - speed) * share;
        var fast = MathF.Max(settings.FastSpeed, settings.SlowSpeed + 0.0001f);
        var haste = Math.Clamp((speed - settings.SlowSpeed) / (fast - settings.SlowSpeed), 0, 1);
        var gain = settings.SlowGain + (1 - settings.SlowGain) * haste;
        filtered = Math.Clamp(filtered + (travel - raw) * gain, -most, most);
        state = (travel, filtered, speed);
        return filtered;
    }
}
