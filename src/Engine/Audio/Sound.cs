using System.Buffers.Binary;

namespace Farshot.Engine.Audio;

/// <summary>An Ogg Vorbis file in memory, not decoded yet.</summary>
public sealed class Sound : IDisposable
{
    /// <summary>Placeholder for sounds that fail to load.</summary>
    public static readonly Sound Silence = new("silence", [], 0.1);

    private Sound(string name, byte[] data, double length) => (Name, Data, Length) = (name, data, length);

    public string Name { get; }

    /// <summary>Pinned: a decoder may read from it for as long as it plays.</summary>
    public byte[] Data { get; }

    /// <summary>In seconds.</summary>
    public double Length { get; }

    /// <summary>Released by the asset cache; it cannot be played any more.</summary>
    public bool IsDisposed { get; private set; }

    /// <summary>Throws an InvalidDataException that names the file when it is no sound.</summary>
    public static Sound Load(string path)
    {
        using var file = File.OpenRead(path);
        var data = GC.AllocateUninitializedArray<byte>((int)file.Length, pinned: true);
        file.ReadExactly(data);
        var length = LengthOf(data) ?? throw new InvalidDataException($"The sound {path} is no Ogg Vorbis file.");
        return new(Path.GetFileNameWithoutExtension(path), data, length);
    }

    public void Dispose() => IsDisposed = true;

    public override string ToString() => Name;

    /// <summary>Reads the length from the first and the last page, without decoding.</summary>
    private static double? LengthOf(ReadOnlySpan<byte> data)
    {
        var header = data.IndexOf("\u0001vorbis"u8);
        var lastPage = data.LastIndexOf("OggS"u8);
        if (header < 0 || lastPage < header || lastPage + 14 > data.Length) return null;
        var rate = BinaryPrimitives.ReadUInt32LittleEndian(data[(header + 12)..]);
        var samples = BinaryPrimitives.ReadInt64LittleEndian(data[(lastPage + 6)..]);
        return rate > 0 && samples > 0 ? samples / (double)rate : null;
    }
}
