using Farshot.Engine;
using Farshot.Engine.Physics;

namespace Farshot.Game.Combat.Aiming;

/// <summary>Table of launch angles by the target's distance and height, and its file format.</summary>
public sealed class BakedTrajectoryData
{
    private const int FileVersion = 1;
    private const int Columns = 124; // 1 to 62.5 metres away
    private const int Rows = 60; // 15 metres below to 14.5 above
    private const float OutOfReach = 45; // degrees: the angle of the longest shot

    /// <param name="offset">The distance of the first column.</param>
    /// <param name="resolution">Entries for each metre, in both directions.</param>
    /// <param name="minValue">Lower end of the value range that the file can store; the next parameter is the upper end.</param>
    /// <param name="angles">By distance, then by height.</param>
    public BakedTrajectoryData(float offset, int resolution, float minValue, float maxValue, float[,] angles)
    {
        if (resolution < 1) throw new ArgumentException($"Invalid resolution: {resolution}.");
        if (!(offset > 0)) throw new ArgumentException($"Invalid offset: {offset}.");
        if (angles.Length == 0) throw new ArgumentException("Values array has size 0.");
        if (!(minValue < maxValue)) throw new ArgumentException("MinValue must be less than MaxValue.");
        Offset = offset;
        Resolution = resolution;
        MinValue = minValue;
        MaxValue = maxValue;
        Angles = angles;
        SizeY = (int)MathF.Round(angles.GetLength(1) / (float)resolution);
    }

    public float Offset { get; }
    public int Resolution { get; }
    public float MinValue { get; }
    public float MaxValue { get; }
    public float[,] Angles { get; }

    /// <summary>Extent in metres, by height.</summary>
    public int SizeY { get; }

    /// <summary>Calculates the table: the flatter of the two shots that reach each place.</summary>
    public static BakedTrajectoryData Bake(float speed)
    {
        const int resolution = 2;
        const float offset = 1;
        var angles = new float[Columns, Rows];
        for (var x = 0; x < Columns; x++)
            for (var y = 0; y < Rows; y++)
                angles[x, y] = Flight.Angles(offset + x / (float)resolution, (y - Rows / 2) / (float)resolution, speed)?.Flat ?? OutOfReach;
        return new(offset, resolution, -75, 75, angles);
    }

    /// <summary>Reads a table. An invalid one is logged, and null is returned.</summary>
    public static BakedTrajectoryData? ReadFromStream(Stream stream)
    {
        using BinaryReader reader = new(stream);
        if (reader.ReadInt32() is not FileVersion and var version)
        {
            Log.Error($"Invalid version: {version}.");
            return null;
        }
        var (offset, resolution) = (reader.ReadSingle(), reader.ReadInt32());
        var (min, max) = (reader.ReadSingle(), reader.ReadSingle());
        var (columns, rows) = (reader.ReadInt32(), reader.ReadInt32());
        if (columns < 1 || rows < 1 || (long)columns * rows * sizeof(ushort) > stream.Length - stream.Position)
        {
            Log.Error($"Loaded file contains invalid dimensions: {columns}x{rows}.");
            return null;
        }
        var angles = new float[columns, rows];
        for (var x = 0; x < columns; x++)
            for (var y = 0; y < rows; y++) angles[x, y] = FromUShort(reader.ReadUInt16(), min, max);
        return new(offset, resolution, min, max, angles);
    }

    public static BakedTrajectoryData? LoadFromFile(string path)
    {
        if (!File.Exists(path))
        {
            Log.Error($"File not found: {path}");
            return null;
        }
        try
        {
            using var file = File.OpenRead(path);
            return ReadFromStream(file);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or ArgumentException)
        {
            Log.Error($"The launch angles in {path} cannot be read", error);
            return null;
        }
    }

    public void SaveAsFile(string path)
    {
        using BinaryWriter writer = new(File.Create(path));
        writer.Write(FileVersion);
        writer.Write(Offset);
        writer.Write(Resolution);
        writer.Write(MinValue);
        writer.Write(MaxValue);
        writer.Write(Angles.GetLength(0));
        writer.Write(Angles.GetLength(1));
        foreach (var angle in Angles) writer.Write(ToUShort(angle, MinValue, MaxValue));
    }

    private static ushort ToUShort(float value, float min, float max) =>
        (ushort)(Math.Clamp((value - min) / (max - min), 0, 1) * ushort.MaxValue);

    private static float FromUShort(ushort value, float min, float max) => min + (max - min) * (value / (float)ushort.MaxValue);
}
