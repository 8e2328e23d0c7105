using System.Buffers.Binary;
using System.IO.MemoryMappedFiles;
using System.Runtime.InteropServices;

namespace Farshot.Engine.Audio;

/// <summary>An Ogg Vorbis file that is not decoded yet. Large files, such as music, are memory-mapped: only the parts that are played use memory.</summary>
public sealed class Sound : IDisposable
{
    /// <summary>Placeholder for sounds that fail to load.</summary>
    public static readonly Sound Silence = new();

    private const int LargestRead = 150_000; // bytes; music and ambience are larger

    private readonly byte[] content = [];
    private readonly SafeBuffer? mapped;

    private Sound() => (Name, Length) = ("silence", 0.1);

    private Sound(string path)
    {
        using var file = File.OpenRead(path);
        if (file.Length > LargestRead) mapped = Map(file);
        else file.ReadExactly(content = GC.AllocateUninitializedArray<byte>((int)file.Length, pinned: true));
        Name = Path.GetFileNameWithoutExtension(path);
        Length = LengthOf(Data) ?? throw new InvalidDataException($"The sound {path} is no Ogg Vorbis file.");
    }

    public string Name { get; }

    /// <summary>Pinned or mapped: the address is valid as long as the sound is referenced.</summary>
    public unsafe ReadOnlySpan<byte> Data => mapped is null ? content : new ReadOnlySpan<byte>((void*)mapped.DangerousGetHandle(), (int)mapped.ByteLength);

    /// <summary>Whether it is too large to stay in memory after its end.</summary>
    public bool IsLarge => mapped is not null;

    /// <summary>In seconds.</summary>
    public double Length { get; }

    /// <summary>Released by the asset cache: it can no longer be played.</summary>
    public bool IsDisposed { get; private set; }

    /// <summary>Throws an <see cref="InvalidDataException"/> with the file's name if it is invalid.</summary>
    public static Sound Load(string path) => new(path);

    public void Dispose() => IsDisposed = true;

    public override string ToString() => Name;

    private static SafeBuffer Map(FileStream file)
    {
        using var map = MemoryMappedFile.CreateFromFile(file, null, 0, MemoryMappedFileAccess.Read, HandleInheritability.None, leaveOpen: true);
        return map.CreateViewAccessor(0, file.Length, MemoryMappedFileAccess.Read).SafeMemoryMappedViewHandle; // unmapped by its finalizer
    }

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
