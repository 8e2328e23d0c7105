using System.Numerics;

namespace Farshot.Game.Combat.Controls;

/// <summary>Input filter with a short history of the aim: finds the intended aim when the finger flicked at the release.</summary>
public sealed class ReleaseJitterFilter
{
    private const double ShortestStep = 1 / 120.0; // seconds
    private const double Rest = 0.1; // seconds without movement after which an aim is meant, however quickly it was reached

    private readonly List<(double Time, Vector3 Angles)> samples = [];

    public void Clear() => samples.Clear();

    public void Record(double now, Vector3 angles, float window)
    {
        if (samples.Count > 0 && samples[^1].Time == now) samples.RemoveAt(samples.Count - 1);
        samples.Add((now, angles));
        while (samples.Count > 2 && samples[1].Time < now - window) samples.RemoveAt(0);
    }

    /// <summary>The last steady aim before a burst of fast movement up to now; null when there was no such burst.</summary>
    public Vector3? FindSteadyAim(double now, Vector3 released, ReleaseJitterFilterRemoteConfig settings)
    {
        if (samples.Count > 0 && now - samples[^1].Time >= Rest) return null;
        for (var i = samples.Count - 1; i > 0; i--)
        {
            var isFast = IsFast(i, settings.SpeedThreshold);
            if (isFast && samples[i].Time >= now - settings.Window) continue;
            if (isFast || i == samples.Count - 1) return null; // too long ago, or no flick
            return Distance(samples[i].Angles, released) >= settings.MinAngle ? samples[i].Angles : null;
        }
        return null; // no steady aim
    }

    private bool IsFast(int sample, float threshold)
    {
        var seconds = Math.Max(samples[sample].Time - samples[sample - 1].Time, ShortestStep);
        return Distance(samples[sample - 1].Angles, samples[sample].Angles) / seconds >= threshold;
    }

    /// <summary>Angular distance in degrees, over pitch and yaw.</summary>
    private static float Distance(Vector3 from, Vector3 to) =>
        new Vector2(MathF.IEEERemainder(to.X - from.X, 360), MathF.IEEERemainder(to.Y - from.Y, 360)).Length();
}
