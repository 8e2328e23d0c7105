using System.Security.Cryptography;
using System.Text;
using Farshot.Engine.Storage;

namespace Farshot.Game.Core.Saving;

/// <summary>
/// Checksums of all saves, in one file beside them: they reveal damage that is still valid data. A save without a checksum counts as
/// intact.
/// </summary>
internal sealed class SaveChecksums(string path)
{
    private const int Bytes = 8;

    // For each key the checksum of its file and of the older copy.
    private readonly Dictionary<string, string[]> written = Read(path);

    /// <summary>Whether the data matches a checksum of its key.</summary>
    public bool IsIntact(string key, byte[] data) => !written.TryGetValue(key, out var sums) || sums.Contains(SumOf(data));

    /// <summary>Accepts the data of a file as valid.</summary>
    public void Confirm(string key, byte[] data)
    {
        var sum = SumOf(data);
        if (!written.TryGetValue(key, out var sums)) written[key] = [sum];
        else if (sums[0] != sum) written[key] = [sum, sums[0]];
    }

    /// <summary>
    /// Writes the checksums of saves that are about to be written. Those of the present files stay valid, because a game that is killed now
    /// leaves a mixture of both.
    /// </summary>
    public void Announce(IEnumerable<KeyValuePair<string, byte[]>> saves)
    {
        Dictionary<string, string[]> all = new(written);
        foreach (var (key, data) in saves) all[key] = [.. written.GetValueOrDefault(key, []).Prepend(SumOf(data)).Distinct()];
        var rows = Encoding.UTF8.GetBytes(string.Join('\n', all.Select(static row => $"{string.Join(',', row.Value)} {row.Key}")));
        AtomicFile.Write(path, [.. Encoding.UTF8.GetBytes(SumOf(rows) + "\n"), .. rows]);
    }

    private static Dictionary<string, string[]> Read(string path)
    {
        try
        {
            if (AtomicFile.Read(path) is not { } bytes) return [];
            var start = 2 * Bytes + 1;
            if (bytes.Length < start || Encoding.UTF8.GetString(bytes, 0, start - 1) != SumOf(bytes.AsSpan(start))) return []; // damaged itself
            return Encoding.UTF8.GetString(bytes.AsSpan(start)).Split('\n', StringSplitOptions.RemoveEmptyEntries)
                .Select(static row => row.Split(' ', 2)).ToDictionary(static row => row[1], static row => row[0].Split(','));
        }
        catch (Exception) { return []; } // a forged list can cause any exception
    }

    private static string SumOf(ReadOnlySpan<byte> data) => Convert.ToHexString(SHA256.HashData(data).AsSpan(0, Bytes));
}
