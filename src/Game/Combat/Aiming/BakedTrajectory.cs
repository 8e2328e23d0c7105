using Farshot.Engine;
using Farshot.Engine.Assets;

namespace Farshot.Game.Combat.Aiming;

/// <summary>Lookup of launch angles in a precomputed table.</summary>
public sealed class BakedTrajectory(BakedTrajectoryData? data)
{
    public const string DefaultFileName = "BakedTrajectoryData.bytes";

    public BakedTrajectory() : this(Load(AssetFolder.PathOf($"data/{DefaultFileName}"))) { }

    /// <summary>Range of the table at the speed for which it was baked: horizontal distance, and height above the shooter, in metres.</summary>
    public float MinX => data?.Offset ?? 0;
    public float MinY => -MaxY;
    public float MaxY => (data?.SizeY ?? 0) * 0.5f;

    /// <summary>
    /// Launch angle in degrees above the horizon for a horizontal distance and a height difference in metres. Targets outside the table
    /// are clamped to its nearest edge. Null without a table.
    /// </summary>
    /// <param name="speed">
    /// Launch speed in metres a second. Trajectories of one angle have the same shape; their size grows with the square of the speed.
    /// </param>
    public float? GetAngle(float distance, float height, float speed = ShootingConstants.ShootingSpeed)
    {
        if (data is null)
        {
            Log.Error("BakedTrajectoryData is not loaded.");
            return null;
        }
        var angles = data.Angles;
        var scale = ShootingConstants.ShootingSpeed / speed;
        (distance, height) = (distance * scale * scale, height * scale * scale);
        var (x, left, right) = Place((distance - MinX) * data.Resolution, angles.GetLength(0));
        var (y, low, high) = Place((height - MinY) * data.Resolution, angles.GetLength(1));
        return float.Lerp(
            float.Lerp(angles[left, low], angles[right, low], x),
            float.Lerp(angles[left, high], angles[right, high], x), y);
    }

    private static BakedTrajectoryData? Load(string path)
    {
        var loaded = BakedTrajectoryData.LoadFromFile(path);
        if (loaded is null) Log.Error($"Failed to load trajectory data from {path}");
        return loaded;
    }

    /// <summary>The two entries around a position, and the interpolation factor between them.</summary>
    private static (float Between, int Before, int After) Place(float at, int count)
    {
        at = Math.Clamp(at, 0, count - 1);
        var before = (int)at;
        return (at - before, before, Math.Min(before + 1, count - 1));
    }
}
